#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the pages that open a chest, with all kinds of content.
std::vector<Sample> ChestPages();
