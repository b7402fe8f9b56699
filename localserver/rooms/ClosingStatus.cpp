/*
 * Gathers the outcome of a battle as JSON. The constructor sets what is fixed from the start,
 * AddKill and AddFighter append to two lists in the order of their calls, and Write joins these
 * with the final scores. Nothing removes an entry, so a kill or a fighter that is reported twice
 * stands there twice.
 */
#include "localserver/rooms/ClosingStatus.h"

#include "engine/reflect/TextConversion.h"
#include "game/battle/missions/BattleEventsCode.h"

using namespace engine;

// The random number is drawn once here, so repeated calls of Write give the same one.
ClosingStatus::ClosingStatus(GameMode mode, bool isFriendly)
    : _status(Json::Object{{"GameMode", ToText(mode)},
                           {"Random", Random::Shared().Range(1, std::numeric_limits<int>::max())},
                           {"FB", int{isFriendly}}}) {}

/// Counts a kill. A player is worth his medals, a computer's pilot his grade, and units on the ground
/// nothing.
void ClosingStatus::AddKill(const Fighter& shooter, const BattleUnit& victim) {
    const auto* player = dynamic_cast<const PlayerGameData*>(victim.GameData.Get());
    // The comparison relies on the order of PhotonUnitType: what comes after BossPlane adds no
    // event, unless it is a player.
    if (!player && victim.GameData->PhotonUnitType > PhotonUnitType::BossPlane) return;
    _events.push_back(Json::Object{{"e", int{player ? ShootDownPlayerPlane : ShootDownNpcPlane}},
                                   {"p1", shooter.Id},
                                   {"p2", player ? player->Medal : victim.Grade()}});
}

// The fighter needs a Unit, which he lacks before his first battle. Times lose their fractions:
// 92.7 seconds are written as 92.
void ClosingStatus::AddFighter(const Fighter& fighter, float battleTime) {
    constexpr int Faithful = 1, Deserter = -10;
    Json used = Json::Object();
    for (const auto& [weapon, count] : fighter.Unit->Weapons.Used()) used.Set(weapon, count);
    _players.push_back(Json::Object{{"id", fighter.Id},
                                    {"ai", int{fighter.IsVirtual()}},
                                    {"c", static_cast<int>(fighter.Camp())},
                                    {"an", fighter.ActorNr()},
                                    {"md", fighter.Data->Medal},
                                    {"act", ToText(fighter.ActMode)},
                                    {"pln", fighter.Data->Plane},
                                    {"_w", used},
                                    {"_c", fighter.Unit->CritHits},
                                    {"_t", static_cast<int>(battleTime)},
                                    {"rv", fighter.HasDeserted ? Deserter : Faithful},
                                    {"_dc", fighter.Unit->DieCount},
                                    {"ms", fighter.MissionId},
                                    {"left", int{fighter.HasDeserted}},
                                    {"_tit", static_cast<int>(fighter.AwayTime)}});
}

Json ClosingStatus::Write(int blueScore, int redScore) const {
    Json status = _status;
    status.Set("Events", _events);
    status.Set("Battle", Json::Object{{"Blue", blueScore}, {"Red", redScore}});
    status.Set("Players", _players);
    return status;
}
