#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Creates the new file from the old one and a patch in the BSDIFF40 format. An error for a damaged patch,
/// and for a new file larger than the limit.
std::string ApplyPatch(std::string_view old, std::string_view patch, size_t limit);

}  // namespace engine
