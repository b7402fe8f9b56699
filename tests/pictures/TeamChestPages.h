#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the team's weekly chest, and of the best teams.
std::vector<Sample> TeamChestPages();
