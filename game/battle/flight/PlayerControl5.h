#pragma once

#include "engine/scene/Component.h"

/// How the player flies the plane. There is none yet.
class PlayerControl5 : public engine::Component {};
