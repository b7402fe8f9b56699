#pragma once

#include "tests/pictures/Samples.h"

/// Pages about the player's planes and their weapons.
std::vector<Sample> PlanePages();

/// A page of a player who has flown for some days, with his plane on the stand.
Sample OverHangar(const char* name, std::function<void()> show);
