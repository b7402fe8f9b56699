#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the pages with daily tasks, in all their states.
std::vector<Sample> TaskPages();
