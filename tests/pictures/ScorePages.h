#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the page that compares players during a battle.
std::vector<Sample> ScorePages();
