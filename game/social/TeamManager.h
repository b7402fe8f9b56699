#pragma once

#include "engine/data/Json.h"

/// The player's own team. There are no teams yet, so their pages don't open.
class TeamManager {
public:
    /// Opens the page of the player's team. Does nothing when he has none.
    static void ShowMyTeam();

    // These run when the server has done what the player asked for.
    static void LeftTeamSuccess();
    static void DismissTeamSuccess();
    static void ReceiveTeamGiftSuccess(const engine::Json& gift);
    static void ReceiveTeamGiftFailed(const engine::Json& gift);
};
