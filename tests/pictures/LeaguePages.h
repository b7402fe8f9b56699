#pragma once

#include "tests/pictures/Samples.h"

/// Leagues, seasons and the best players.
std::vector<Sample> LeaguePages();
