#pragma once

#include "game/battle/missions/BaseOnlineMissileController.h"

class UnitManager;

/// A stage against an enemy officer for two players. The room sends his squadron wave after wave, and him
/// with the last one.
class OfficerRoomCtl : public BaseOnlineMissileController {
public:
    void OnCreated() override;
    void MissionStart() override;

    void UpdateBattlefieldInfo(const Info& info) override;
    const char* ScoreIcon() const override { return "Icon_Wave"; }

private:
    void AnnounceWave(bool isLast) const;
    void AIUnitInit(UnitManager* unit);

    int currentWave = 0;
};

class GameCtl_ColSato : public OfficerRoomCtl {};
class GameCtl_LtGenVictor : public OfficerRoomCtl {};
