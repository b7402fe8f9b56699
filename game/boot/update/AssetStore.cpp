/*
 * Keeps the assets that updates can replace in the player's persistent folder, and swaps updates
 * in. A download goes from the temporary folder through Gather into "Update.part", CheckGathered
 * tests it there, and Install renames that folder to "Update" and moves its files to their places.
 * BeginInstall has to come first. The class has no fields: what must outlast a killed game is kept
 * as files and folder names, which FinishInstall and DropFatalArchives look at in a later start.
 */
#include "game/boot/update/AssetStore.h"

#include <algorithm>
#include <filesystem>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/system/BinaryPatch.h"
#include "engine/system/Files.h"
#include "engine/system/System.h"
#include "game/boot/update/FileHashUtils.h"
#include "game/boot/update/PathUtils.h"
#include "game/boot/update/ZipUnpacker.h"
#include "game/common/Utility.h"
#include "game/common/assets/ABManager.h"
#include "game/common/assets/BundleFile.h"

using namespace engine;

namespace GameFramework {
namespace {

constexpr std::string_view DirectorySeparatorCharReplace = "_";
constexpr size_t LargestFile = 1 << 28;

std::string InStore(std::string_view path) { return PathUtils::PathCombine(Files::PersistentFolder(), path); }

// PathCombine returns the first path alone when the second is empty. PlatformFolder would then be
// the whole persistent folder, and Clear would delete all of it.
static_assert(*System::PlatformName, "without a name all of the player's data would count as assets");
std::string PlatformFolder() { return InStore(Common::Utility::GetPlatformName()); }

// For example "Linux/audio/a" becomes "Linux_audio_a". PathOf goes the other way.
Text KeyOf(std::string_view path) { return Replace(path, "/", DirectorySeparatorCharReplace); }

std::string NameOf(const std::string& path) { return std::filesystem::path(path).filename(); }

// The folder in which an update's files are gathered. It lies in the store, since files can be moved at once
// only within one disk.
std::string GatheringFolder() { return InStore("Update.part"); }
std::string CompleteFolder() { return InStore("Update"); }

/// A file with a letter for each start that has begun to unpack the archive. It is gone once that has ended.
std::string LostStarts(const std::string& archive) { return InStore("Unpacking" + NameOf(archive)); }

/// The digest in the list of bundles; empty for a bundle that is not there.
Text KnownSha1(std::string_view bundleName) {
    // Without a manifest the digest is empty too, and FileMap then computes it from the file.
    const BundleManifest* manifest = ABManager::Manifest();
    const auto* build = manifest ? manifest->Find(bundleName) : nullptr;
    return build ? ToUpper(build->Sha1) : "";
}

// A missing file has an empty digest and so differs from a listed one. A bundle without a listed
// digest would match a missing file, which is why FindDamaged leaves such bundles out.
bool IsWhole(const std::string& folder, const BundleManifest::BundleBuild& bundle) {
    const Text file = PathUtils::PathCombine(folder, bundle.AssetBundleName);
    return FileHashUtils::IsSame(FileHashUtils::SHA1File(file), bundle.Sha1);
}

std::string ReadFile(const std::string& path) {
    auto content = Files::Read(path);
    if (!content) throw Error(path + " cannot be read");
    return std::move(*content);
}

std::string ApplyPatch(const AssetChange& change, std::string_view patch) {
    const auto sha1 = [](std::string_view data) {
        return FileHashUtils::HashData(data, FileHashUtils::HashMethod::SHA1);
    };
    // PathOf must know the key, or there is nothing to dereference. ReadChange in UpdateProtocol
    // refuses entries for which it does not.
    const std::string old = ReadFile(*AssetStore::PathOf(change.Key));
    std::string result = engine::ApplyPatch(old, patch, LargestFile);
    if (!FileHashUtils::IsSame(sha1(result), change.NewSha1))
        throw Error(
            Format("pathed result dont match the orginal, patchedSha1 : {0}, newSha1 : {1}, "
                   "oldSha1 : {2}, sourceSha1: {3}",
                   sha1(result), change.NewSha1, sha1(old), sha1(patch)));
    return result;
}

}  // namespace

std::optional<std::string> AssetStore::PathOf(std::string_view key) {
    // The two archives lie directly in the store, so they would fail the test for the platform
    // folder below.
    if (key == CompressedAssets || key == CompressedTextures) return InStore(key);
    const auto isBad = [](const Text& part) { return part.IsEmpty() || part == "." || part == ".."; };
    // With the platform name "Linux", "Linux_audio_a" gives "Linux/audio/a". "Linux" alone has one
    // part and is refused, and so is "Linux_.._a". Separators and colons are refused as well,
    // since a single part could otherwise contain a whole path such as "../a".
    const auto parts = Split(key, DirectorySeparatorCharReplace[0]);
    const bool isBelowPlatform = parts.size() > 1 && parts[0] == Common::Utility::GetPlatformName();
    if (!isBelowPlatform || std::ranges::any_of(parts, isBad) || key.find_first_of("/\\:") != key.npos)
        return std::nullopt;
    return InStore(Join(parts, "/"));
}

Json AssetStore::FileMap(const std::set<Text>& distrusted) {
    Json map = Json::Object();
    for (const char* archive : {CompressedAssets, CompressedTextures})
        if (Files::Exists(InStore(archive))) map.Set(archive, FileHashUtils::SHA1File(InStore(archive)));
    const std::string folder = PlatformFolder();
    for (const std::string& path : Files::ListAll(folder)) {
        if (NameOf(path).starts_with('.')) continue;
        // The listed path is relative to the platform folder, as bundle names are, while the key
        // begins with the folder's name. Hence the lookup below takes the path and the set takes
        // the key.
        const Text key = KeyOf(PathUtils::PathCombine(NameOf(folder), path));
        const Text known = distrusted.contains(key) ? "" : KnownSha1(path);
        // A listed digest saves reading the file. For a distrusted file the real content is
        // hashed, so that the service sees the difference from its own version.
        map.Set(key, known.IsEmpty() ? FileHashUtils::SHA1File(PathUtils::PathCombine(folder, path)) : known);
    }
    return map;
}

bool AssetStore::HasAll(const std::vector<Text>& paths) {
    return std::ranges::all_of(paths, [](const Text& path) { return Files::Exists(InStore(path)); });
}

void AssetStore::Clear() {
    Files::Delete(InStore(CompressedAssets));
    Files::Delete(PlatformFolder());
    // If a complete update stayed here, the next FinishInstall would move its files back into the
    // emptied store.
    Files::Delete(CompleteFolder());
}

void AssetStore::CopyInstalled(const std::vector<Text>& paths) {
    for (const Text& path : paths)
        Files::Write(InStore(path), ReadFile(Files::InstalledFolder() + "/assets/" + path));
}

std::vector<BundleManifest::BundleBuild> AssetStore::FindDamaged(const BundleManifest& bundles) {
    std::vector<BundleManifest::BundleBuild> damaged;
    std::ranges::copy_if(bundles.Builds, std::back_inserter(damaged), [](const auto& bundle) {
        return !bundle.Sha1.IsEmpty() && !IsWhole(PlatformFolder(), bundle);
    });
    return damaged;
}

std::set<Text> AssetStore::Repair(const std::vector<BundleManifest::BundleBuild>& damaged) {
    const std::string platform = Common::Utility::GetPlatformName();
    std::set<Text> lost;
    for (const auto& bundle : damaged) {
        Log::Warning("the bundle " + bundle.AssetBundleName + " is damaged");
        const std::string path = PathUtils::PathCombine(platform, bundle.AssetBundleName);
        // The installed copy is compared with the current list first, because an update may have
        // replaced the bundle since. Copying a different one would leave it damaged.
        if (IsWhole(Files::InstalledFolder() + "/assets/" + platform, bundle))
            CopyInstalled({path});
        else
            lost.insert(KeyOf(path));
    }
    return lost;
}

std::vector<std::string> AssetStore::Archives() {
    std::vector<std::string> archives;
    for (const std::string& path : Files::ListAll(Files::PersistentFolder()))
        if (IsArchive(NameOf(path))) archives.push_back(InStore(path));
    return archives;
}

void AssetStore::Unpack(const std::string& archive) {
    const std::string lostStarts = LostStarts(archive);
    try {
        // The mark is written before the work, so it remains if the process dies. After one such
        // start it holds "x", after a second "xx", and DropFatalArchives deletes the archive at
        // two letters. An ordinary exception removes both files at once instead.
        Files::Write(lostStarts, Files::Read(lostStarts).value_or("") + "x");
        ZipUnpacker::DecomparessFile(archive, InStore(archive.ends_with("Textures") ? "Textures" : ""));
    } catch (...) {
        Files::Delete(archive);
        Files::Delete(lostStarts);
        throw;
    }
    // A success removes the mark alone; the archive stays, and FileMap goes on reporting its
    // digest.
    Files::Delete(lostStarts);
}

bool AssetStore::DropFatalArchives() {
    bool any = false;
    for (const std::string& archive : Archives()) {
        // A missing mark counts as zero starts. This check has to run before Unpack in a start,
        // since Unpack would add another letter and try the archive again.
        if (Files::Read(LostStarts(archive)).value_or("").size() < 2) continue;
        Log::Error(archive + " has ended two starts while it was unpacked, and is deleted");
        Files::Delete(archive);
        Files::Delete(LostStarts(archive));
        any = true;
    }
    return any;
}

std::string AssetStore::DownloadPath(const Text& key) {
    return PathUtils::PathCombine(Files::TemporaryFolder(), key);
}

// Install renames the whole folder, so files left by an interrupted attempt would otherwise be
// installed along with the new ones.
void AssetStore::BeginInstall() { Files::Delete(GatheringFolder()); }

void AssetStore::Gather(const AssetChange& change) {
    std::string content = ReadFile(DownloadPath(change.Key));
    // An absent digest means that the download is the complete file and no patch.
    if (!change.NewSha1.IsNone()) content = ApplyPatch(change, content);
    Files::Write(PathUtils::PathCombine(GatheringFolder(), change.Key), content);
}

void AssetStore::CheckGathered(const Bundle::Decoder& decode) {
    for (const std::string& key : Files::List(GatheringFolder()))
        if (BundleFile::IsEncrypted(key))
            BundleFile::Check(PathUtils::PathCombine(GatheringFolder(), key), decode);
}

void AssetStore::Install() {
    // This rename decides the outcome. If the game ends before it, FinishInstall finds just
    // "Update.part" and deletes it; if it ends later, FinishInstall completes the moves.
    Files::Rename(GatheringFolder(), CompleteFolder());
    FinishInstall();
}

void AssetStore::FinishInstall() {
    // This can be repeated after an interruption, because a file that has been moved is no longer
    // in the folder. Names that are no keys are skipped and go when the folder is deleted.
    for (const std::string& key : Files::List(CompleteFolder())) {
        const auto path = PathOf(key);
        if (!path) continue;
        // The download goes first. If the game ended after the move instead, the key would no
        // longer be listed here and its download would stay behind.
        Files::Delete(DownloadPath(key));
        Files::Rename(PathUtils::PathCombine(CompleteFolder(), key), *path);
    }
    Files::Delete(CompleteFolder());
    Files::Delete(GatheringFolder());
}

}  // namespace GameFramework
