#pragma once

#include "engine/core/Shared.h"
#include "engine/core/Text.h"

/// A conversation, as the messaging service has told this player of it.
class AVConversation : public engine::Shared {
public:
    explicit AVConversation(engine::Text id) : Id(std::move(id)) {}

    const engine::Text Id;
    bool IsJoined = false;
    /// How many messages of others the player has not read, and the newest of them.
    int UnreadCount = 0;
    engine::Text LastUnreadMessageId;
};
