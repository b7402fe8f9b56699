#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <vector>

/// A folder with new versions of asset files, and the patches that make them from the installed ones.
class AssetUpdates {
public:
    struct File {
        std::string path;
        int64_t size = 0;
        std::string md5, sha1;  // in lower case
    };
    struct Update {
        /// The path among the assets, with "_" in place of "/".
        std::string key;
        File whole, installed;
        /// Only where it saves much.
        std::optional<File> patch;
    };

    AssetUpdates(std::string folder, std::string installedAssets)
        : _folder(std::move(folder)), _installedAssets(std::move(installedAssets)) {}

    /// Only what has changed since the last call takes time.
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
