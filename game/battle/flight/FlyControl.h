#pragma once

#include "engine/core/Shared.h"

/// Turns the player's input into motions of the plane. There is none yet.
class FlyControl : public engine::Shared {};
