#pragma once

#include "game/battle/net/RoomResult.h"
#include "game/common/MonoSingleton.h"
#include "game/config/GameMode.h"

class BattleTextMessage;

/// The room in which the player waits for his team-mates, to fight them for fun: he has invited them, or has
/// accepted an invitation. As soon as all are there, the battle begins like any other.
class FriendlyRoom : public MonoSingletonAC<FriendlyRoom> {
public:
    void Invite(GameMode mode);
    void Accept(const BattleTextMessage& invitation);
    /// The player doesn't want to wait any longer. When the host leaves, nobody can come any more.
    static void Leave();

protected:
    void Construct() override {}

private:
    void OnOpened(GameMode mode);
    engine::Routine Await();
    static void TellCount();
    static void End();
};
