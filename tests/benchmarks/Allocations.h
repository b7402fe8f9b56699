#pragma once

#include <cstddef>

/// How often memory was taken since the start.
size_t Allocations();
