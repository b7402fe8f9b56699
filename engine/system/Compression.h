#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

std::string Gzip(std::string_view bytes);
/// An error for damaged bytes, and for more than the limit.
std::string Gunzip(std::string_view bytes, size_t limit);

/// Takes a ZIP archive apart, entry by entry in their order. Names that lead out of the folder are an error.
struct ZipEntry {
    std::string name;
    bool isFolder;
    std::string content;
};
void ReadZip(const std::string& path, const std::string& password,
             const std::function<void(ZipEntry&&)>& each);

/// Makes the new file from the old one and a patch in the BSDIFF40 format. An error for a damaged patch.
std::string ApplyPatch(std::string_view old, std::string_view patch, size_t limit);

}  // namespace engine
