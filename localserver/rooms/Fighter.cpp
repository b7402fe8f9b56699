/*
 * Fills a fighter from his record and his room properties, sets him up for a battle and marks him
 * as gone. Prepare makes the Unit from the Plane and Data that Read has filled, so for a player
 * with a record Read comes first. Desert also works before there is a Unit.
 */
#include "localserver/rooms/Fighter.h"

#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/Extensions.h"
#include "game/common/Identifys.h"
#include "game/weapons/WeaponProperty.h"

using namespace engine;
using Photon::PlayerPropertyKey;

void Fighter::Read(const Player& record, const Photon::RoomPlayer& player) {
    Id = record.Number("id");
    Plane = BattlePlane::Of(record, player.CustomProperties);
    ActMode = Extensions::TryGet(player.CustomProperties, PlayerPropertyKey::ActMode, ::ActMode::None);
    FormerBattles = record.Number("BattleRecord", "PVP1Count", 0) +
                    record.Number("BattleRecord", "PVP2Count", 0) +
                    record.Number("BattleRecord", "PVP4Count", 0);
    Data->ActorNr = player.ActorNr;
    Data->UserId = Identifys::PublicId(player.UserId);
    Data->Medal = record.Medals();
    Data->Level = record.Level();
    Data->CannonCode = WeaponProperty::CodeToId(Plane.Cannon);
    Data->MissileCode = WeaponProperty::CodeToId(Plane.Missile);
    Data->Plane = Plane.Code;
    Data->NickName = record["UserAlias"].ToText();
    Data->Avatar = record["UserAvatar"].ToText();
    Data->PlayerTag = record["PlayerTag"].ToText();
}

void Fighter::Prepare(int lives, const Coord& place) {
    // HasGone stays as it is, so a new battle does not bring back one who has left.
    IsReady = HasDeserted = false;
    AwayTime = AwayNow = 0;
    Data->RandomSeed = Random::Shared().Range(1, std::numeric_limits<int>::max());
    RoomTable parameters = Plane.Parameters();
    // The grade must be in the table before that is moved into the new Unit.
    parameters[CloudMsgKey::grade] = Grade;
    Unit = Make<BattleUnit>(Data, std::move(parameters), lives);
    Unit->Enter(place);
}

void Fighter::Desert() {
    // Must come before HasGone is set, since it tests it; a second call therefore changes nothing
    // here. Who leaves without a Unit counts as a deserter.
    HasDeserted |= !HasGone && (!Unit || !Unit->IsOut());
    HasGone = true;
    if (Unit) Unit->GiveUp();
}
