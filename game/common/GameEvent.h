#pragma once

#include "engine/core/Shared.h"
#include "engine/core/Text.h"

/// The name of an event, and the types of what it carries:
///
///     inline constexpr GameEvent<engine::Text, int> MSG_PlaneSold{"PlaneSold"};
template <class... Payload>
struct GameEvent {
    const char* name;
};
