#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Dictionaries.h"

/// The size in which textures were drawn that are stored smaller.
class TextureOriginalSizeData : public engine::Asset {
public:
    StringVector2Dictionary Data;

    /// Zero when it is not known.
    engine::Vector2 GetSize(std::string_view textureName) const {
        const auto found = Data.find(textureName);
        return found == Data.end() ? engine::Vector2() : found->second;
    }
};
