#pragma once

#include <string>

namespace engine {

/// Lets programs take turns with a folder. A turn ends with this object, or with the program, however that
/// ends.
class FolderLock {
public:
    explicit FolderLock(const std::string& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    /// False while another program has its turn. Folders that can't be locked have no turns.
    bool Take() const;

private:
    int _folder;
};

}  // namespace engine
