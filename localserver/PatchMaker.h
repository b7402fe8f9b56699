#pragma once

#include <string>
#include <string_view>

/// What turns the old file into the new one, in the BSDIFF40 format. Small when they differ in one place.
std::string MakePatch(std::string_view old, std::string_view now);
