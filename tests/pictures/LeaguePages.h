#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the pages about leagues, seasons and the best players.
std::vector<Sample> LeaguePages();
