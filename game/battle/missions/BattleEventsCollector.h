#pragma once

#include "game/battle/missions/BattleStatus.h"
#include "game/battle/missions/GameResult.h"
#include "game/common/Singleton.h"

/// Collects what a battle's result depends on, and what the server is told of it.
class BattleEventsCollector : public Singleton<BattleEventsCollector> {
public:
    /// Forgets the last battle and begins to collect.
    void StartBattle(GameMode gameMode, TerrainName terrain, int missionID, const engine::Text& planeCode,
                     const engine::Text& mapPosID);

    void AddEvent_UnitDestroy_AIPlane(int grade) { AddEvent(UnitDestroy_AIPlane, grade); }
    void AddEvent_UnitDestroy_RadarUnit(int grade) { AddEvent(UnitDestroy_RadarUnit, grade); }
    void AddEvent_UnitDestroy_BalloonBomb(int grade) { AddEvent(UnitDestroy_BalloonBomb, grade); }
    void AddEvent_UnitDestroy_AAGun(int grade) { AddEvent(UnitDestroy_AAGun, grade); }
    void AddEvent_UnitDestroy_AAMissile(int grade) { AddEvent(UnitDestroy_AAMissile, grade); }
    void AddEvent_UnitDestroy_Pilotless(int grade) { AddEvent(UnitDestroy_Pilotless, grade); }
    void AddEvent_PassWave(int wave) { AddEvent(PassWave, wave); }
    void AddEvent_MissionResult(GameResult result);

    void ConsumeWeapon(const engine::Text& weaponName, int count);
    void CritHit() { ++_status.CritHits; }
    void PlayerPlaneDestroy() { ++_status.Losses; }

    /// Seconds since the battle began, rounded up.
    int GetTime() const;
    /// All that was collected, as the dictionary of a BattleStatus.
    engine::Json CollectEvents() const;

private:
    void AddEvent(BattleEventsCode code, int value);

    BattleStatus _status;
};
