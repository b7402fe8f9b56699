#pragma once

#include "engine/scene/Time.h"

/// The server's clock, in seconds since 1970.
inline double Now() { return static_cast<double>(engine::Time::UtcMilliseconds()) / 1000; }
