#pragma once

#include "tests/pictures/Samples.h"

/// The pages of teams, with long names and full lists.
std::vector<Sample> TeamPages();
