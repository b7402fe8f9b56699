#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/system/Files.h"

namespace engine {

std::string Gzip(std::string_view bytes);
/// Damaged bytes are an error, and so is a result larger than the limit.
std::string Gunzip(std::string_view bytes, size_t limit);
std::string Bunzip(std::string_view bytes, size_t limit);

struct ZipEntry {
    std::string name;
    bool isFolder;
    Files::NextPart next;  // reads the content, which may be too large for the memory
};
/// Takes a ZIP archive apart, entry by entry in their order. An error for a name that leads out of the
/// folder, and while reading for damage, for a wrong password, and for more than the limit in all.
void ReadZip(const std::string& path, const std::string& password, size_t limit,
             const std::function<void(const ZipEntry&)>& each);

}  // namespace engine
