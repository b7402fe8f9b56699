/*
 * Looks up texture sizes in a configuration table and gets interface templates from "ui/prefabs".
 */
#include "game/common/assets/Loader.h"

#include "game/common/TextureOriginalSizeData.h"

engine::Vector2 Loader::TextureSizeLoader(std::string_view textureName) {
    const auto sizes = ScriptableConfigLoader<TextureOriginalSizeData>("TextureOriginalSizeData");
    // Without the table the size is zero, so callers can't tell this from a real zero size.
    return sizes ? sizes->GetSize(textureName) : engine::Vector2::Zero;
}

Loader::Template Loader::UITemplateLoader(std::string_view path) {
    return BundleTemplateLoader("ui/prefabs", path);
}
