#pragma once

#include "engine/core/Shared.h"
#include "engine/core/Text.h"

namespace Messegers {
template <class... Payload>
class Listener;
}

/// The name of an event, and the types of what it carries:
///
///     inline constexpr GameEvent<engine::Text, int> MSG_PlaneSold{"PlaneSold"};
template <class... Payload>
struct GameEvent {
    const char* name;

    // With these, components `Listen` to it as to any other event. They need Messenger.h.
    void Add(const Messegers::Listener<Payload...>& listener) const;
    void Remove(const Messegers::Listener<Payload...>& listener) const;
};
