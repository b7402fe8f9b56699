#pragma once

#include "tests/pictures/Samples.h"

/// What there is to do each day, in all its states.
std::vector<Sample> TaskPages();
