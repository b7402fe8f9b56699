#pragma once

#include "tests/pictures/Samples.h"

/// The way into battles against others.
std::vector<Sample> MatchingPages();
