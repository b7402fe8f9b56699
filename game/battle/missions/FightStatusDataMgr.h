#pragma once

#include "engine/data/Json.h"
#include "game/battle/missions/GameResult.h"
#include "game/common/MonoSingleton.h"

/// What the last battle has brought. Nobody computes rewards yet.
class FightStatusDataMgr : public MonoSingletonAC<FightStatusDataMgr> {
public:
    ::GameResult GameResult = ::GameResult::Planish;

    void StartBattle() {}

protected:
    void Construct() override {}
    void Release() override {}
};
