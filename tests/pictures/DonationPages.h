#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the team's chat, and of what its members do for each other there.
std::vector<Sample> DonationPages();
