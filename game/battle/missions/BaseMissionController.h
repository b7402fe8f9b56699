#pragma once

#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/config/GameMode.h"
#include "game/config/TerrainName.h"
#include "game/tutorial/DialogText.h"
#include "game/tutorial/FigureTextureEnum.h"

/// Runs a battle of one kind: creates its planes, and decides when it is over.
class BaseMissionController : public engine::Component {
public:
    /// Starts the battle. Subclasses call this first.
    virtual void MissionStart();

    int MissionID() const { return _missionID; }

protected:
    /// Shows what a boss says, once he is there.
    engine::Routine Talk(std::vector<DialogText> lines, FigureTextureEnum boss);

    engine::Ref<BattleManager> battleMgr;
    bool isFighting = false;
    engine::Ref<FightStatusDataMgr> fightStatus;
    ::GameMode GameMode = ::GameMode::Null;
    TerrainName terrain = TerrainName::HL;

private:
    int _missionID = 0;
};
