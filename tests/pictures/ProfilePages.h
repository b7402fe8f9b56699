#pragma once

#include "tests/pictures/Samples.h"

/// The profiles of players: one who has just begun, and one who has seen it all.
std::vector<Sample> ProfilePages();
