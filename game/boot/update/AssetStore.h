#pragma once

#include <optional>
#include <set>
#include <vector>

#include "engine/data/Json.h"
#include "game/common/assets/BundleManifest.h"

namespace GameFramework {

/// A file of the assets that the update service has anew.
struct AssetChange {
    engine::Text Key;
    engine::Text Url;  // absent once the file is downloaded
    engine::Text Md5;  // of the download
    int64_t Size = 0;
    engine::Text NewSha1;  // what the old file becomes when the download is a patch for it, else absent
};

/// The assets that the game runs with: a copy of the installed ones in the player's folder, which updates
/// change. The update service calls a file by its path there with "_" between the folders: its key.
/// Everything but FileMap may run on other threads.
class AssetStore {
public:
    // Archives of many files.
    static constexpr const char* CompressedAssets = "CompressedAssets";
    static constexpr const char* CompressedTextures = "CompressedTextures";

    /// None for what is no asset: nothing else of the player's is ever replaced.
    static std::optional<std::string> PathOf(std::string_view key);
    /// The SHA-1 of every file by its key. The list of bundles is trusted to know them, but for some files.
    static engine::Json FileMap(const std::set<engine::Text>& distrusted);

    /// By the paths of the installed assets.
    static bool HasAll(const std::vector<engine::Text>& paths);
    static void Clear();
    static void CopyInstalled(const std::vector<engine::Text>& paths);
    /// Copies damaged bundles from the installation where that has the same ones. Answers the keys of the
    /// others: only the update service has them. What did not change since the last time costs nothing.
    static std::set<engine::Text> Repair(const BundleManifest& bundles);

    static bool IsArchive(std::string_view name) { return name.starts_with("Compressed"); }
    static std::vector<std::string> Archives();
    /// One that cannot be unpacked is deleted, so that it does not fail for ever.
    static void Unpack(const std::string& archive);

    // An update becomes the game's assets all at once, whenever the game is killed: its files are gathered in
    // a folder, and renaming that folder says that they are complete. A start that finds the renamed one
    // moves what is left in it to its place before anything is loaded.

    static std::string DownloadPath(const engine::Text& key);
    static void BeginInstall();
    /// Adds a file as it was downloaded, or the old one with its patch. An error when the result is another
    /// one than it should be.
    static void Gather(const AssetChange& change);
    static void Install();
    /// At every start; nothing to do but after a kill.
    static void FinishInstall();
};

}  // namespace GameFramework
