#pragma once

#include "tests/pictures/Samples.h"

/// Samples of the way to another device, step by step.
std::vector<Sample> DeviceLinkPages();
