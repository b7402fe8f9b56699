#pragma once

#include "tests/pictures/Samples.h"

/// Players compare themselves during a battle.
std::vector<Sample> ScorePages();
