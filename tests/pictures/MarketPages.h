#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the pages that sell gold, goods of the market, and memberships.
std::vector<Sample> MarketPages();
