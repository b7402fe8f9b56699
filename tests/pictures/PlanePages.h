#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the pages about the player's planes and weapons.
std::vector<Sample> PlanePages();

/// A sample of a page over the hangar, for a player who has played for some days.
Sample OverHangar(const char* name, std::function<void()> show);
/// The same for one who has played for months, and looks at this plane: all numbers are as large as they get.
Sample OverRichHangar(const char* name, const char* plane, std::function<void()> show);
