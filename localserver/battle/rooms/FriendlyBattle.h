#pragma once

#include "localserver/battle/rooms/BattleLeader.h"

/// A battle among members of a team. Its rules are the usual ones, but it brings and costs nothing. When
/// there are too few, rivals who are in the team join them.
class FriendlyBattle : public BattleLeader {
public:
    using BattleLeader::BattleLeader;

protected:
    /// It is an error when he is not in the team of the others.
    void CheckEntry(const Fighter& fighter, const Players& players) const override;
    engine::Ref<Fighter> DrawRival(const Fighter& person) override;
};
