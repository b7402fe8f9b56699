#pragma once

#include "engine/core/Text.h"

/// The short text that tells a team or a player from others of the same name. Ids of rivals are below 0.
engine::Text TagOf(int id);
