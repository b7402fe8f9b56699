#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the pages before a battle against others.
std::vector<Sample> MatchingPages();
