#pragma once

#include "engine/data/Json.h"
#include "tests/pilots/Newcomer.h"

/// What friends do together in an evening. Each public method is an errand, which the Evening asks for by its
/// name. All begin and end in the hangar.
class FriendErrands : public engine::Shared {
public:
    explicit FriendErrands(Newcomer& player) : _player(player) {}

    /// Leaves all pages over the hangar.
    void GoHome();
    void FoundTeam(engine::Text name);
    void JoinTeam(engine::Text name);
    void Say(engine::Text text);
    void AskForBlueprints();
    /// Gives blueprints to all who have asked for those that he has.
    void GiveBlueprints();
    /// Buys diamonds for himself and for the others of his team.
    void BuyTeamGift();
    void TakeTeamGift();

    // These tell how the battle and its rematch went; nothing when none came about, or when he had lost the
    // way back.

    /// Searches for others, in a way that a page offers: "Duel", "Pairs" or "Teams".
    engine::Json Fight(engine::Text way, bool wantsRematch);
    /// Invites his team to such a battle.
    engine::Json Invite(engine::Text way, bool wantsRematch);
    engine::Json AcceptInvitation(bool wantsRematch);
    /// Fights the next battle of the map's event that has this page.
    engine::Json FightEvent(engine::Text page);

    /// Checks that device and server agree on what he has, and tells what he sees of himself and his team.
    engine::Json Tell();

private:
    void OpenTeam();
    engine::Json SeeBattle(bool wantsRematch);
    void AwaitEnd();
    void AskForRematch();
    static engine::Json SeeResult();

    Newcomer& _player;
};
