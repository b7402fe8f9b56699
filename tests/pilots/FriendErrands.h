#pragma once

#include "engine/data/Json.h"
#include "tests/pilots/Newcomer.h"

/// What friends do together in an evening. Each public method is an errand, which the Evening asks for by its
/// name. All begin and end in the hangar.
class FriendErrands : public engine::Shared {
public:
    explicit FriendErrands(Newcomer& player) : _player(player) {}

    void FoundTeam(engine::Text name);
    void JoinTeam(engine::Text name);
    void Say(engine::Text text);

    /// Searches for others: "Duel", "Pairs" or "Teams". Fights, and tells how it went.
    engine::Json Fight(engine::Text way);

    /// What this device says of the player and his team.
    engine::Json Tell();

private:
    void OpenTeam();
    void Write(std::string_view page, std::string_view field, const engine::Text& text);
    engine::Json SeeBattle();
    void GoHome();

    Newcomer& _player;
};
