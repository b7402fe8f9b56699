/*
 * Loads bundles in the background, counts how often each was asked for, and unloads them.
 * Initialize reads the manifest and creates the object whose Update does the second half of each
 * load: LoadBundle puts files in progress, Update moves the finished ones to the loaded bundles,
 * and an operation ends once GetLoadedBundle finds its bundle there with all dependencies. All of
 * this shares one static state, which Unload resets. The installed bundles take another way: they
 * load at once and are neither counted nor kept in that state.
 */
#include "game/common/assets/ABManager.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Files.h"
#include "game/common/Utility.h"
#include "game/common/assets/BundleFile.h"

using namespace engine;

namespace GameFramework {

// Asks anew each time. A damaged file ends the operation too, because Update enters it without a
// bundle.
bool BundleLoadOperation::IsDone() const { return ABManager::GetLoadedBundle(_bundleName) != nullptr; }

void ABManager::Initialize() {
    if (_state->manifest) return;
    // The manifest has the same name as its folder: the platform's name occurs twice at the end of
    // the path.
    const std::string file =
        BundleFile::PlatformFolder(Files::PersistentFolder()) + "/" + Common::Utility::GetPlatformName();
    const auto json = Files::Read(file);
    if (!json) throw Error(file + " cannot be read");
    BundleManifest manifest;
    manifest.FromJson(*json);
    // Stored only after reading has succeeded, so after an error Initialize can be called again.
    _state->manifest = std::move(manifest);
    SceneObject* object = SceneObject::Create("ABManager");
    object->Add<ABManager>();
    // Update must go on running when the scene changes, otherwise loads in progress would never be
    // entered as loaded.
    object->KeepAcrossScenes();
}

const BundleManifest* ABManager::Manifest() { return _state->manifest ? &*_state->manifest : nullptr; }

Routine ABManager::LoadAllBundles() {
    std::vector<Ref<BundleLoadOperation>> bundles;
    if (_state->manifest)
        for (const auto& build : _state->manifest->Builds)
            bundles.push_back(LoadBundle(build.AssetBundleName));
    // All loads have started before the first wait, so they run side by side and the loop lasts as
    // long as the slowest. Without a manifest there is nothing to wait for.
    for (const auto& bundle : bundles) co_await bundle;
    _state->loaded = true;
}

Ref<BundleLoadOperation> ABManager::LoadBundle(std::string_view bundleName) {
    if (!_state->manifest) {
        Log::Error("AssetBundleManifest  is null");
        return nullptr;
    }
    // For a bundle that is loaded already only its own count rises; its dependencies are left as
    // they are.
    const bool isLoaded = _state->bundles.contains(bundleName);
    Load(bundleName);
    // Holds the indirect dependencies too, so Load needn't look for more.
    auto needed = _state->manifest->GetAllDependencies(bundleName);
    if (!isLoaded && !needed.empty()) {
        for (const Text& name : needed) Load(name);
        // Recorded while the files still load: from this list GetLoadedBundle knows what to wait
        // for.
        _state->dependencies[std::string(bundleName)] = std::move(needed);
    }
    return Make<BundleLoadOperation>(bundleName);
}

// Counts a loaded bundle once more, ignores one in progress, and starts a load for any other.
// Update enters a bundle with a count of 1, so three requests during its load count as one.
void ABManager::Load(std::string_view bundleName) {
    const std::string name(bundleName);
    if (const auto known = _state->bundles.find(name); known != _state->bundles.end())
        ++known->second.ReferencedCount;
    else if (!_state->inProgress.contains(name))
        _state->inProgress[name] =
            Bundle::LoadFileLater(name, BundleFile::PlatformFolder(Files::PersistentFolder()) + "/" + name,
                                  BundleFile::DecoderOf(name));
}

void ABManager::Update() {
    std::erase_if(_state->inProgress, [](const auto& each) {
        const auto& [name, loading] = each;
        if (!loading->done) return false;
        // A failed load is entered as well, with no bundle inside; without the entry its operation
        // would wait forever.
        _state->bundles[name] = {loading->result};
        if (loading->result) Log::Info(name + " has been loaded successfully");
        return true;
    });
}

// A bundle whose own file is in stays hidden while a dependency is missing. The pointer leads into
// the map and is valid until the entry is erased by Release or Unload.
LoadedBundle* ABManager::GetLoadedBundle(std::string_view bundleName) {
    auto& bundles = _state->bundles;
    const auto found = bundles.find(bundleName);
    if (found == bundles.end()) return nullptr;
    const auto needed = _state->dependencies.find(bundleName);
    const auto isLoaded = [&](const Text& name) { return bundles.contains(name); };
    const bool isComplete =
        needed == _state->dependencies.end() || std::ranges::all_of(needed->second, isLoaded);
    return isComplete ? &found->second : nullptr;
}

void ABManager::UnloadBundle(std::string_view bundleName) {
    // Goes before the dependencies: Release finds the bundle through GetLoadedBundle, which gives
    // null once a recorded dependency is gone.
    Release(bundleName);
    const auto needed = _state->dependencies.extract(std::string(bundleName));
    if (!needed) return;
    for (const Text& name : needed.mapped()) Release(name);
}

void ABManager::Release(std::string_view bundleName) {
    LoadedBundle* loaded = GetLoadedBundle(bundleName);
    // With a count of 2 the first release leaves 1 and the bundle stays; the second reaches 0 and
    // goes on.
    if (!loaded || --loaded->ReferencedCount > 0) return;
    if (loaded->Bundle) loaded->Bundle->Unload();
    _state->bundles.erase(_state->bundles.find(bundleName));
    Log::Info(std::string(bundleName) + " has been unloaded successfully");
}

Ref<Operation> ABManager::Unload() {
    for (const auto& [name, loaded] : _state->bundles)
        if (loaded.Bundle) loaded.Bundle->Unload(true);
    *_state = {};
    // Initialize creates a new object after the reset, so the old one must go or two would run
    // Update.
    if (auto* manager = Scenes::Find<ABManager>()) manager->Object()->Destroy();
    return Bundle::ReleaseUnused();
}

// Asks the engine's bundles instead of the state here, so it also finds those from LoadInstalled.
Bundle* ABManager::FindBundle(std::string_view bundleName) {
    Bundle* bundle = Bundle::Find(bundleName);
    if (!bundle) Log::Error(std::string(bundleName) + " not loaded");
    return bundle;
}

void ABManager::LoadResources() {
    for (const auto& name : Files::ListAll(Files::InstalledFolder() + "/resources"))
        LoadInstalled({"resources/" + name});
}

void ABManager::LoadAllInstalled() {
    LoadResources();
    const Text manifest = Common::Utility::GetPlatformName();
    // The manifest lies in the same folder but is no bundle, so it is left out.
    for (const auto& name : Files::ListAll(BundleFile::PlatformFolder(Files::InstalledFolder() + "/assets")))
        if (name != manifest) LoadInstalled({name});
}

void ABManager::LoadInstalled(std::initializer_list<std::string_view> bundleNames) {
    for (const std::string_view name : bundleNames) {
        // Skips what is loaded already, so names may repeat between calls.
        if (Bundle::Find(name)) continue;
        // That bundle has the key of the encrypted ones.
        if (!name.starts_with("resources/")) LoadInstalled({"resources/config"});
        // DecoderOf fetches the key right here and not when the bytes are read, so the bundle with
        // the key has to be loaded before this line. For "encrypted/configfile" the nested call
        // loads "resources/config" first; that name has the prefix, which ends the recursion.
        Bundle::LoadFile(name, BundleFile::InstalledPath(name), BundleFile::DecoderOf(name));
    }
}

}  // namespace GameFramework
