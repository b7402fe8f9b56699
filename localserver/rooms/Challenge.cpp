/*
 * Brings extra units into a challenge, counts those still alive and credits points to players. The
 * strength of the units follows the average level of the fighters, so the lineup must be filled
 * before units are sent. IsTimeOver compares the length of the fight with the limit in the room's
 * properties.
 */
#include "localserver/rooms/Challenge.h"

#include <algorithm>

#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/Extensions.h"

using namespace engine;

void Challenge::Send(PhotonUnitType kind, Camp camp, const Coord& place) {
    const int level = Level();
    const bool isBalloon = kind == PhotonUnitType::BalloonBomb;
    // At level 10 a balloon gets 1 + 10 / 4 = 3 and another kind 1 + 10 / 2 = 6. The caps are
    // reached at levels 36 and 78.
    UnitPos unit(TypeOf(kind), isBalloon ? std::min(1 + level / 4, 10) : std::min(1 + level / 2, 40));
    unit.actorNr = Units().NextActorNr();
    unit.camp = camp;
    unit.position = place.position;
    unit.angle = place.angle;
    Units().Add({Make<BattleUnit>(unit, kind)});
}

SpecificType Challenge::TypeOf(PhotonUnitType kind) {
    switch (kind) {
        case PhotonUnitType::BalloonBomb:
            return SpecificType::BalloonBomb;
        case PhotonUnitType::Pilotless:
            return SpecificType::Pilotless;
        default:
            return SpecificType::Planes;
    }
}

int Challenge::Level() const {
    int sum = 0;
    for (const auto& fighter : Fighters().All()) sum += fighter->Data->Level;
    // In whole numbers: levels 7 and 10 give 8. There must be at least one fighter to divide by.
    return sum / static_cast<int>(Fighters().All().size());
}

int Challenge::CountLiving(PhotonUnitType kind, Camp camp) {
    return static_cast<int>(std::ranges::count_if(Units().All(), [&](const auto& unit) {
        return unit->IsAlive() && unit->GameData->PhotonUnitType == kind && unit->Camp() == camp;
    }));
}

void Challenge::Earn(BattleUnit* player, int points) {
    if (!player || !player->IsPlayer()) return;
    player->Score += points;
    player->Touch();
}

bool Challenge::IsTimeOver() const {
    // FightTime is in seconds and the limit in milliseconds, hence the factor.
    const RoomProperties& room = Room().Room().CustomProperties;
    return FightTime() * 1000 >= static_cast<float>(Extensions::Get<int>(room, Photon::RoomPropertyKey::MaxGameTime));
}
