#pragma once

#include "engine/scene/Component.h"

/// Answers for the battle room, on an object of its own as long as the player is logged in.
class PhotonPlugin : public engine::Component {};
