#pragma once

#include "tests/pictures/Samples.h"

/// The opening of a chest, and what can be in it.
std::vector<Sample> ChestPages();
