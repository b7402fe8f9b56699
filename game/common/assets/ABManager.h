#pragma once

#include <functional>
#include <initializer_list>
#include <map>

#include "engine/assets/Bundle.h"
#include "engine/core/PerRun.h"
#include "engine/scene/Component.h"
#include "game/common/assets/BundleManifest.h"

namespace GameFramework {

/// A loaded bundle, and how often it was asked for. `bundle` is none when its file is damaged.
struct LoadedBundle {
    engine::Ref<engine::Bundle> Bundle;
    int ReferencedCount = 1;
};

/// Ends when the bundle and all that it needs are loaded.
class BundleLoadOperation : public engine::Operation {
public:
    explicit BundleLoadOperation(engine::Text bundleName) : _bundleName(std::move(bundleName)) {}
    bool IsDone() const override;

protected:
    engine::Text _bundleName;
};

/// Ends when the bundle of an asset is loaded.
template <class T>
class BundleLoadAssetOperation : public BundleLoadOperation {
public:
    BundleLoadAssetOperation(engine::Text bundleName, engine::Text assetName)
        : BundleLoadOperation(std::move(bundleName)), _assetName(std::move(assetName)) {}
    /// The asset; none until the operation has ended.
    engine::Ref<T> GetAsset() const;

private:
    engine::Text _assetName;
};

/// The bundles that say what there is in the game, and what it costs.
inline constexpr std::initializer_list<std::string_view> DesignTables = {"encrypted/configfile",
                                                                         "encrypted/scriptableconfig"};

/// The game's asset bundles: loads them from the player's folder, where updates replace them, and hands out
/// what is in them. Those with "encrypted" in their names are deciphered. What comes with the application
/// itself is in bundles named "resources/…", which are always there.
class ABManager : public engine::Component {
public:
    /// Reads the list of the bundles; a missing one is an error. After the first call it does nothing until
    /// Unload.
    static void Initialize();
    /// The list of the bundles; none before Initialize.
    static const BundleManifest* Manifest();

    /// Loads all bundles together, while the game continues.
    static engine::Routine LoadAllBundles();
    /// Whether LoadAllBundles has ended.
    static bool Loaded() { return _state->loaded; }

    /// Loads a bundle with all that it needs; none without a list of bundles.
    static engine::Ref<BundleLoadOperation> LoadBundle(std::string_view bundleName);
    /// None until the bundle and all that it needs are loaded.
    static LoadedBundle* GetLoadedBundle(std::string_view bundleName);
    /// Unloads the bundle when it was unloaded as often as it was asked for. Requests while it still loads
    /// don't count. Assets that are in use stay. For scripts.
    static void UnloadBundle(std::string_view bundleName);
    /// Unloads all bundles, even the assets that are in use.
    static engine::Ref<engine::Operation> Unload();

    // These look only in loaded bundles. None when there is no such asset; a missing bundle is logged.
    template <class T>
    static engine::Ref<T> LoadAsset(std::string_view bundleName, std::string_view assetName) {
        engine::Bundle* bundle = FindBundle(bundleName);
        return bundle ? bundle->Get<T>(assetName) : nullptr;
    }
    template <class T>
    static std::vector<engine::Ref<T>> LoadAllAssets(std::string_view bundleName) {
        engine::Bundle* bundle = FindBundle(bundleName);
        return bundle ? bundle->GetAll<T>() : std::vector<engine::Ref<T>>();
    }
    /// Loads the asset's bundle first.
    template <class T>
    static engine::Ref<BundleLoadAssetOperation<T>> LoadAssetAsync(std::string_view bundleName,
                                                                   std::string_view assetName) {
        if (!LoadBundle(bundleName)) return nullptr;
        return engine::Make<BundleLoadAssetOperation<T>>(bundleName, assetName);
    }

    /// Loads the bundles that come with the application.
    static void LoadResources();
    /// Loads bundles immediately, as they were installed, without updates. Tools and tests use it.
    static void LoadInstalled(std::initializer_list<std::string_view> bundleNames);
    static void LoadAllInstalled();

    void Update() override;

private:
    struct State {
        std::optional<BundleManifest> manifest;
        bool loaded = false;
        std::map<std::string, LoadedBundle, std::less<>> bundles;
        std::map<std::string, engine::Ref<engine::LoadingBundle>, std::less<>> inProgress;
        std::map<std::string, std::vector<engine::Text>, std::less<>> dependencies;
    };

    static void Load(std::string_view bundleName);
    static void Release(std::string_view bundleName);
    static engine::Bundle* FindBundle(std::string_view bundleName);

    inline static engine::PerRun<State> _state;
};

template <class T>
engine::Ref<T> BundleLoadAssetOperation<T>::GetAsset() const {
    return IsDone() ? ABManager::LoadAsset<T>(_bundleName, _assetName) : nullptr;
}

}  // namespace GameFramework
