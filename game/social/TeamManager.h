#pragma once

#include "engine/data/Json.h"

/// The team that the player is in. There are no teams yet, so their pages do not come.
class TeamManager {
public:
    /// Nothing while he is in none.
    static void ShowMyTeam();

    // What the server says when it has done what he asked.
    static void LeftTeamSuccess();
    static void DismissTeamSuccess();
    static void ReceiveTeamGiftSuccess(const engine::Json& gift);
    static void ReceiveTeamGiftFailed(const engine::Json& gift);
};
