#pragma once

#include "tests/pictures/Samples.h"

/// The avatars that players choose and buy.
std::vector<Sample> AvatarPages();
