#pragma once

#include <optional>
#include <string>
#include <vector>

/// Knows which files in a folder have changed, whoever has changed them.
class FolderWatch {
public:
    explicit FolderWatch(std::string folder);
    ~FolderWatch();
    FolderWatch(const FolderWatch&) = delete;

    /// The names of the files that were written, moved or deleted since the last call. None when that is not
    /// known and each file may be another one: at first, and when the folder itself was replaced. It is
    /// created when it is missing.
    std::optional<std::vector<std::string>> Changes();

private:
    std::string _folder;
    int _news;
    bool _isWatching = false;
};
