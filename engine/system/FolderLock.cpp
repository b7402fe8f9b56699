/*
 * Opens a folder and takes a flock on it without waiting, which the kernel drops once the
 * descriptor is closed.
 */
#include "engine/system/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

namespace engine {

FolderLock::FolderLock(const std::string& folder)
    : _folder(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {}

FolderLock::~FolderLock() {
    if (_folder >= 0) close(_folder);
}

bool FolderLock::Take() const {
    // Only EWOULDBLOCK means that another holder has the lock; a folder that couldn't be opened,
    // or any other error, counts as a turn.
    return _folder < 0 || flock(_folder, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

}  // namespace engine
