#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the operations page, with each activity and the bulletins.
std::vector<Sample> ActivityPages();
