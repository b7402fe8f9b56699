#include "game/battle/missions/BattleEventsCollector.h"

#include <cmath>

#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/battle/missions/FightTimeMgr.h"
#include "game/chests/RndBonusPkgRecordMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"

using namespace engine;

void BattleEventsCollector::StartBattle(GameMode gameMode, TerrainName terrain, int missionID,
                                        const Text& planeCode, const Text& mapPosID) {
    *this = {};
    _gameMode = gameMode;
    _terrainName = terrain;
    _missionID = missionID;
    _planeCode = planeCode;
    _mapPosID = mapPosID;
    _randomSeed = Random::Shared().Range(0, 1'000'000);
    _serverTimestamp = TimeManager::InstAC()->ServerTimestamp_MS();
    _localStartTime = Time::Now();
}

void BattleEventsCollector::AddEvent_MissionResult(GameResult result) {
    AddEvent(MissionResult, result == GameResult::Win ? 1 : result == GameResult::Lose ? -1 : 0);
}

void BattleEventsCollector::AddEvent(BattleEventsCode code, int value) {
    _events.push_back(Json::Object{{"e", int{code}}, {"t", GetTime()}, {"m", value}});
}

void BattleEventsCollector::ConsumeWeapon(const Text& weaponName, int count) {
    if (!weaponName.IsEmpty()) _consumeWeaponAmount[weaponName] += std::max(count, 0);
}

int BattleEventsCollector::GetTime() const {
    return static_cast<int>(std::ceil(Time::Now() - _localStartTime));
}

Json BattleEventsCollector::CollectEvents() const {
    Json weapons = Json::Object();
    for (const auto& [name, count] : _consumeWeaponAmount) weapons.Set(name, count);
    const float fightTime = FightTimeMgr::Exist() ? FightTimeMgr::Inst()->TotalFightTime() : 0;
    return Json::Object{{"GameMode", ToText(_gameMode)},
                        {"Terrain", ToText(_terrainName)},
                        {"Timestamp", _serverTimestamp},
                        {"Time", _localStartTime},
                        {"MissionID", _missionID},
                        {"Seed", _randomSeed},
                        {"Weapon", std::move(weapons)},
                        {"Plane", _planeCode},
                        {"Events", _events},
                        {"PosID", _mapPosID},
                        {"Crit", _critHit},
                        {"GT", static_cast<int>(std::ceil(fightTime))},
                        {"Med", UserProfile::Inst()->Medal()},
                        {"DC", _playerPlaneDestroyCnt},
                        {"TGRB", RndBonusPkgRecordMgr::Inst()->IsNeedTryToGenerate() ? "1" : "0"}};
}
