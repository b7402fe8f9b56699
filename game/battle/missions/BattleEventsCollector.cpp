/*
 * Keeps one BattleStatus for the running battle. StartBattle must come first, since it clears that
 * status and sets the start from which GetTime dates the events; the calls during the battle then
 * append events and raise counters. CollectEvents completes a copy, so it can be called again and
 * leaves the collected status unchanged.
 */
#include "game/battle/missions/BattleEventsCollector.h"

#include <cmath>

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/battle/missions/FightTimeMgr.h"
#include "game/chests/RndBonusPkgRecordMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"

using namespace engine;

void BattleEventsCollector::StartBattle(GameMode gameMode, TerrainName terrain, int missionID,
                                        const Text& planeCode, const Text& mapPosID) {
    _status = {};
    _status.GameMode = gameMode;
    _status.Terrain = terrain;
    _status.MissionID = missionID;
    _status.Plane = planeCode;
    _status.MapPosID = mapPosID;
    _status.Seed = Random::Shared().Range(0, BattleStatus::Seeds);
    _status.ServerTimestamp = TimeManager::InstAC()->ServerTimestamp_MS();
    _status.LocalStartTime = Time::Now();
}

void BattleEventsCollector::AddEvent_MissionResult(GameResult result) {
    AddEvent(MissionResult, result == GameResult::Win ? 1 : result == GameResult::Lose ? -1 : 0);
}

void BattleEventsCollector::AddEvent(BattleEventsCode code, int value) {
    BattleEvent& event = _status.Events.emplace_back();
    event.Code = code;
    // An event 12.1 seconds after the start is stored with 13.
    event.Seconds = GetTime();
    event.Value = value;
}

void BattleEventsCollector::ConsumeWeapon(const Text& weaponName, int count) {
    // An empty name is skipped, and a negative count adds 0 rather than lowering the sum.
    if (!weaponName.IsEmpty()) _status.Weapons[weaponName] += std::max(count, 0);
}

int BattleEventsCollector::GetTime() const {
    return static_cast<int>(std::ceil(Time::Now() - _status.LocalStartTime));
}

Json BattleEventsCollector::CollectEvents() const {
    BattleStatus status = _status;
    // The fight time, medals and bonus flag are read at this moment, not gathered during the
    // battle.
    const float fightTime = FightTimeMgr::Exist() ? FightTimeMgr::Inst()->TotalFightTime() : 0;
    status.FightTime = static_cast<int>(std::ceil(fightTime));
    status.Medals = UserProfile::Inst()->Medal();
    status.NeedsBonusPackage = RndBonusPkgRecordMgr::Inst()->IsNeedTryToGenerate() ? "1" : "0";
    return WriteRecord(std::move(status));
}
