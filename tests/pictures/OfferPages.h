#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the store's second tab, with its changing offers.
std::vector<Sample> OfferPages();
