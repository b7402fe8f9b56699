#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <vector>

/// Knows the new versions of asset files in a folder, and makes patches that turn the installed ones into
/// them.
class AssetUpdates {
public:
    struct File {
        std::string path;
        int64_t size = 0;
        std::string md5, sha1;  // digests in lower case
    };
    struct Update {
        /// The path among the assets, with "_" in place of "/".
        std::string key;
        File whole, installed;
        /// A patch, if it is much smaller than the file.
        std::optional<File> patch;
    };

    AssetUpdates(std::string folder, std::string installedAssets)
        : _folder(std::move(folder)), _installedAssets(std::move(installedAssets)) {}

    /// All updates. Only files that have changed since the last call take time.
    std::vector<Update> All();

private:
    const File& Look(const std::string& path);
    std::optional<File> Patch(const Update& update);

    struct Known {
        std::filesystem::file_time_type time;
        File file;
    };

    std::string _folder;
    std::string _installedAssets;
    std::map<std::string, Known> _known;
};
