/*
 * Holds the units of a battle and decides when the devices hear of them. Before Introduce nothing
 * is sent; after it, new units are told at once and changes are gathered for about a tenth of a
 * second. Players who are coming back are left out of the changes until IntroduceTo gives them the
 * full picture.
 */
#include "localserver/battle/rooms/BattleUnits.h"

#include <algorithm>

#include "game/battle/net/PlaneEventCode.h"

using namespace engine;
using Photon::PlaneEventCode;

void BattleUnits::Add(const std::vector<Ref<BattleUnit>>& units) {
    _units.insert(_units.end(), units.begin(), units.end());
    // Before the introduction nothing is lost by silence, since Introduce describes the whole
    // list.
    if (_isIntroduced) _room.Tell(PlaneEventCode::UnitJoinBattlefield, Introductions(units));
}

BattleUnit* BattleUnits::Find(int actorNr) const {
    const auto found = std::ranges::find(_units, actorNr, [](const auto& unit) { return unit->ActorNr(); });
    return found != _units.end() ? found->Get() : nullptr;
}

std::vector<Vector3> BattleUnits::PlacesOf(Camp camp) const {
    std::vector<Vector3> places;
    for (const auto& unit : _units)
        if (unit->Camp() == camp && unit->IsAlive()) places.push_back(unit->LastSeen);
    return places;
}

std::vector<RoomTable> BattleUnits::Introductions(const std::vector<Ref<BattleUnit>>& units) {
    std::vector<RoomTable> tables;
    for (const auto& unit : units) tables.push_back(unit->Introduction());
    return tables;
}

void BattleUnits::Introduce() {
    _isIntroduced = true;
    // Everybody gets the full description now, so nobody has to be kept waiting for his own.
    _returning.clear();
    _room.Tell(PlaneEventCode::UnitJoinBattlefield, Introductions(_units));
}
void BattleUnits::IntroduceTo(int actorNr) {
    // From here on he receives changes again, based on the description that follows.
    _returning.erase(actorNr);
    _room.TellPlayer(actorNr, PlaneEventCode::UnitJoinBattlefield, Introductions(_units));
}

void BattleUnits::Update(float seconds) {
    constexpr float TellInterval = 0.1f;
    for (const auto& unit : _units) unit->Update(seconds);
    _quietTime += seconds;
    // With steps of 0.04 seconds the third one reaches 0.12 and sends. The clock then restarts at
    // 0, without the extra 0.02.
    if (_quietTime >= TellInterval) TellChanges();
}

void BattleUnits::TellChanges() {
    _quietTime = 0;
    std::vector<RoomTable> changes;
    // Marks are taken even before the introduction, when nothing is sent. The values are not lost,
    // because the introduction contains the current state.
    for (const auto& unit : _units)
        if (unit->TakeChange()) changes.push_back(unit->State());
    if (!_isIntroduced || changes.empty()) return;
    const Boxed news(std::move(changes));
    for (const auto& player : _room.Room().Players)
        if (!_returning.contains(player->ActorNr))
            _room.TellPlayer(player->ActorNr, PlaneEventCode::UpdateBattleState, news);
}

void BattleUnits::Clear() {
    _units.clear();
    // Units added for the next battle stay untold until Introduce runs again.
    _isIntroduced = false;
}
