/*
 * Pairs each asset in a folder with the installed file of the same relative path, and with a patch
 * where that saves enough bytes. New files, installed files and patches all go through Look, which
 * keeps sizes and digests by path and reads a file again only when its write time differs.
 */
#include "localserver/update/AssetUpdates.h"

#include <algorithm>

#include "engine/system/Digest.h"
#include "engine/system/Encoding.h"
#include "engine/system/Files.h"
#include "localserver/update/PatchMaker.h"

using namespace engine;

namespace {

/// Whether the path is that of an asset. Bundles are in the folder of their platform, archives beside it.
bool IsAsset(const std::string& path) {
    // This also leaves out the patches themselves, which Patch stores under .patches in the same
    // folder.
    const bool isHidden = path.starts_with('.') || path.find("/.") != path.npos;
    return !isHidden && (path.find('/') != path.npos || path.starts_with("Compressed"));
}

std::string Read(const std::string& path) { return Files::Read(path).value_or(""); }

}  // namespace

std::vector<AssetUpdates::Update> AssetUpdates::All() {
    std::vector<Update> updates;
    for (const auto& path : Files::ListAll(_folder)) {
        if (!IsAsset(path)) continue;
        Update update{path, Look(_folder + "/" + path), Look(_installedAssets + "/" + path), {}};
        std::ranges::replace(update.key, '/', '_');
        update.patch = Patch(update);
        updates.push_back(std::move(update));
    }
    return updates;
}

// A missing file reads as empty, so its size is 0, which Patch takes to mean that there is nothing
// to start from.
const AssetUpdates::File& AssetUpdates::Look(const std::string& path) {
    std::error_code missing;
    const auto time = std::filesystem::last_write_time(path, missing);
    Known& known = _known[path];
    if (known.time != time) {
        const std::string bytes = Read(path);
        known = {time, {path, static_cast<int64_t>(bytes.size()), ToHex(Md5(bytes)), ToHex(Sha1(bytes))}};
    }
    return known.file;
}

std::optional<AssetUpdates::File> AssetUpdates::Patch(const Update& update) {
    const auto& [key, now, old, none] = update;
    if (old.size == 0 || old.sha1 == now.sha1) return std::nullopt;
    const std::string folder = _folder + "/.patches/" + key;
    // The name holds both digests, so a stored patch is reused only for the same pair of files.
    const std::string path = folder + "/" + old.sha1 + "-" + now.sha1;
    if (!Files::Exists(path)) {
        Files::Delete(folder);  // also deletes the patches for an earlier version
        Files::Write(path, MakePatch(Read(old.path), Read(now.path)));
    }
    const File& patch = Look(path);
    // For a file of 1000 bytes, a patch of 499 is offered and one of 500 is not. The refused one
    // stays on disk, so it is not made again.
    return patch.size < now.size / 2 ? std::optional(patch) : std::nullopt;
}
