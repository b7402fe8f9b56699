#pragma once

#include <string>
#include <string_view>

/// Makes a patch in the BSDIFF40 format that turns the old file into the new one. It is small when they
/// differ in one place.
std::string MakePatch(std::string_view old, std::string_view now);
