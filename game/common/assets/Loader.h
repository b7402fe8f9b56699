#pragma once

#include "engine/assets/Template.h"
#include "engine/render/Material.h"
#include "engine/render/Sprite.h"
#include "engine/scene/SceneObject.h"
#include "game/common/assets/ABManager.h"

/// Takes assets out of the game's bundles, where each kind of asset has a bundle of its own. None when there
/// is no such asset.
class Loader {
public:
    using Template = engine::Ref<engine::Template>;
    using Texture = engine::Ref<engine::Texture>;
    using File = engine::Ref<engine::TextAsset>;

    // These come from "ui/sprites" and "ui/textures", unless the path names another bundle: "effects:smoke".
    static engine::Ref<engine::Sprite> SpriteLoader(std::string_view path) {
        return LoadAt<engine::Sprite>("ui/sprites", path);
    }
    static Texture TextureLoader(std::string_view path) {
        return LoadAt<engine::Texture>("ui/textures", path);
    }
    /// The size in which a texture was drawn that is stored smaller; zero for others.
    static engine::Vector2 TextureSizeLoader(std::string_view textureName);

    /// Templates of pages, and of parts of pages.
    static Template UITemplateLoader(std::string_view path);

    // The looks and the models of planes.
    static Texture ShadowTextureLoader(std::string_view path) {
        return Load<engine::Texture>("shadow/textures", path);
    }
    static Texture PlaneDisplayTextureLoader(std::string_view path) {
        return Load<engine::Texture>("plane/display/texture", path);
    }
    static engine::Ref<engine::Material> PlaneMaterialLoader(std::string_view path) {
        return Load<engine::Material>("plane/material", path);
    }
    static Template PlayerPlaneTemplateLoader(std::string_view path) {
        return BundleTemplateLoader("plane/playerprefab", path);
    }
    static Template OtherPlaneTemplateLoader(std::string_view path) {
        return BundleTemplateLoader("plane/otherprefab", path);
    }

    // Everything else that appears in battles.
    static Template MissileTemplateLoader(std::string_view path) {
        return BundleTemplateLoader("missile/prefab", path);
    }
    static Template PodTemplateLoader(std::string_view path) {
        return BundleTemplateLoader("pod/prefab", path);
    }
    static Template EtcUnitTemplateLoader(std::string_view path) {
        return BundleTemplateLoader("etcunit/prefab", path);
    }
    static Template GameEctTemplateLoader(std::string_view path) {
        return BundleTemplateLoader("gameetc", path);
    }
    static Template BundleTemplateLoader(std::string_view bundleName, std::string_view path) {
        return Load<engine::Template>(bundleName, path);
    }
    /// The component on the template's root, to be copied. A missing template is an error.
    template <class T>
    static engine::Ref<T> ComponentLoader(std::string_view bundleName, std::string_view assetName) {
        const Template found = BundleTemplateLoader(bundleName, assetName);
        if (!found) throw engine::Error(std::string(bundleName) + " lacks " + std::string(assetName));
        return found->root->Get<T>();
    }

    // Tables, scripts and settings.
    static File ConfigLoader(std::string_view path) {
        return Load<engine::TextAsset>("encrypted/configfile", path);
    }
    static File LuaLoader(std::string_view path) { return Load<engine::TextAsset>("encrypted/script", path); }
    template <class T>
    static engine::Ref<T> ScriptableConfigLoader(std::string_view name) {
        return Load<T>("encrypted/scriptableconfig", name);
    }

private:
    template <class T>
    static engine::Ref<T> Load(std::string_view bundleName, std::string_view assetName) {
        return GameFramework::ABManager::LoadAsset<T>(bundleName, assetName);
    }
    template <class T>
    static engine::Ref<T> LoadAt(std::string_view bundleName, std::string_view path) {
        const size_t colon = path.find(':');
        const bool namesBundle = colon != path.npos && colon > 0 && colon + 1 < path.size();
        if (path.empty()) return nullptr;
        return namesBundle ? Load<T>(path.substr(0, colon), path.substr(colon + 1))
                           : Load<T>(bundleName, path);
    }
};
