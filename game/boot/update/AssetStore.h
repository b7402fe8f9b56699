#pragma once

#include <optional>
#include <set>
#include <vector>

#include "engine/assets/Bundle.h"
#include "engine/data/Json.h"
#include "game/common/assets/BundleManifest.h"

namespace GameFramework {

/// A file of the assets for which the update service has a newer version.
struct AssetChange {
    engine::Text Key;
    engine::Text Url;  // absent when the file is downloaded already
    engine::Text Md5;  // the digest of the download
    int64_t Size = 0;
    engine::Text NewSha1;  // the digest of the patched file, when the download is a patch; otherwise absent
};

/// Manages the assets that the game runs with: a copy of the installed ones in the player's folder, which
/// updates change. The update service calls a file by its path there with "_" between the folders: its key.
/// Everything but FileMap may run on other threads.
class AssetStore {
public:
    // Archives of many files.
    static constexpr const char* CompressedAssets = "CompressedAssets";
    static constexpr const char* CompressedTextures = "CompressedTextures";

    /// The path of a key. None when the key is no asset, so that no other file of the player can be replaced.
    static std::optional<std::string> PathOf(std::string_view key);
    /// The SHA-1 of every file by its key. It is taken from the list of bundles, except for the distrusted
    /// files.
    static engine::Json FileMap(const std::set<engine::Text>& distrusted);

    /// Whether all files exist. The paths are those of the installed assets.
    static bool HasAll(const std::vector<engine::Text>& paths);
    static void Clear();
    static void CopyInstalled(const std::vector<engine::Text>& paths);
    /// The bundles whose files are missing or have other digests than the list says. It reads all of them.
    static std::vector<BundleManifest::BundleBuild> FindDamaged(const BundleManifest& bundles);
    /// Replaces damaged bundles by those of the installation, if these are the same. Returns the keys of the
    /// others, which only the update service has.
    static std::set<engine::Text> Repair(const std::vector<BundleManifest::BundleBuild>& damaged);

    static bool IsArchive(std::string_view name) { return name.starts_with("Compressed"); }
    static std::vector<std::string> Archives();
    /// Unpacks an archive. One that can't be unpacked is deleted, so that it does not fail at every start.
    static void Unpack(const std::string& archive);
    /// Deletes archives whose unpacking has ended the last two starts, and says whether there were any. They
    /// may have replaced some of the other assets.
    static bool DropFatalArchives();

    // These install an update completely or not at all, even if the game is killed meanwhile: its files are
    // gathered in a folder, which is renamed when they are complete. A start that finds the renamed folder
    // moves the files that are left in it to their places before it loads anything.

    static std::string DownloadPath(const engine::Text& key);
    static void BeginInstall();
    /// Adds a downloaded file, or the old file with its patch. A wrong digest of the result is an error.
    static void Gather(const AssetChange& change);
    /// Checks the gathered tables and scripts, which the decoder deciphers. One that the game can't read is
    /// an error.
    static void CheckGathered(const engine::Bundle::Decoder& decode);
    static void Install();
    /// Finishes an installation that was interrupted. Every start calls it.
    static void FinishInstall();
};

}  // namespace GameFramework
