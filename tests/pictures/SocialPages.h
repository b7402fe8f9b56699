#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the page with the chats.
std::vector<Sample> SocialPages();
