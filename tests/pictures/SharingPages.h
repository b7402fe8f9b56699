/*
 * Declares the samples for shared photos and the list of friends.
 */
#pragma once

#include "tests/pictures/Samples.h"

std::vector<Sample> SharingPages();
