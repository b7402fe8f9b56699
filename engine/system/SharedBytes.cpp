/*
 * Pairs a view with a shared owner, which is either a string on the heap or a mapped file that is
 * unmapped with its last reference.
 */
#include "engine/system/SharedBytes.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

namespace engine {

SharedBytes::SharedBytes(std::string bytes) {
    const auto owner = std::make_shared<const std::string>(std::move(bytes));
    // Taken only after the move, since a short string keeps its characters inside the object and
    // they move with it.
    _view = *owner;
    _owner = owner;
}

std::optional<SharedBytes> SharedBytes::OfFile(const std::string& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat about{};
    const bool isFile = file >= 0 && fstat(file, &about) == 0 && S_ISREG(about.st_mode);
    const auto size = static_cast<size_t>(about.st_size);
    // mmap refuses a length of 0, so empty files skip it and are answered below.
    void* bytes = isFile && size > 0 ? mmap(nullptr, size, PROT_READ, MAP_PRIVATE, file, 0) : MAP_FAILED;
    // The mapping outlives its descriptor.
    if (file >= 0) close(file);
    if (isFile && size == 0) return SharedBytes();
    if (bytes == MAP_FAILED) return std::nullopt;
    madvise(bytes, size, MADV_WILLNEED);  // otherwise the first access to each part would wait for the disk
    const std::shared_ptr<const void> owner(bytes, [size](void* start) { munmap(start, size); });
    return SharedBytes(owner, {static_cast<const char*>(bytes), size});
}

}  // namespace engine
