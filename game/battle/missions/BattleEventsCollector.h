#pragma once

#include "engine/data/Json.h"
#include "game/battle/missions/BattleEventsCode.h"
#include "game/battle/missions/GameResult.h"
#include "game/common/Dictionaries.h"
#include "game/common/Singleton.h"
#include "game/config/GameMode.h"
#include "game/config/TerrainName.h"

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
    void CritHit() { ++_critHit; }
    void PlayerPlaneDestroy() { ++_playerPlaneDestroyCnt; }

    /// Seconds since the battle began, rounded up.
    int GetTime() const;
    /// The battle status: all that was collected, by the names that the server knows.
    engine::Json CollectEvents() const;

private:
    void AddEvent(BattleEventsCode code, int value);

    GameMode _gameMode = GameMode::Null;
    TerrainName _terrainName = TerrainName::HL;
    int _missionID = 0;
    engine::Json::List _events;
    StringIntDictionary _consumeWeaponAmount;
    double _serverTimestamp = 0;
    double _localStartTime = 0;
    int _randomSeed = 0;
    engine::Text _planeCode;
    engine::Text _mapPosID;
    int _critHit = 0;
    int _playerPlaneDestroyCnt = 0;
};
