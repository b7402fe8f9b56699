#pragma once

#include "localserver/battle/rooms/BattleLeader.h"

/// A battle among members of a team. Its rules are the usual ones, but it brings and costs nothing. When no
/// friend can come any more, or the invitation is about to end, rivals who are in the team join them.
class FriendlyBattle : public BattleLeader {
public:
    FriendlyBattle(IBattleRoom& room, std::string playersFolder);

protected:
    /// It is an error when he is not in the team of the others.
    void CheckEntry(const Fighter& fighter, const Players& players) const override;
    engine::Ref<Fighter> DrawRival(const Fighter& person) override;
    /// From now on nobody sees the invitation, also before a rematch.
    void OnPrepared() override { _invited.clear(); }

private:
    bool IsHere(int playerId) const;
    bool MayFriendsCome(const Team& team) const;

    /// All who were connected when the room was opened: only they have heard of it.
    std::set<int> _invited;
};
