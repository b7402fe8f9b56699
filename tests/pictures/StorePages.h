#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the store and its pop-ups.
std::vector<Sample> StorePages();
