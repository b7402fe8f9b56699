#pragma once

#include <cstddef>

/// How often memory was allocated since the start.
size_t Allocations();
