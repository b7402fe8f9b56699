/*
 * Carries a player from his stored record into a battle. Read takes over his run, plane and public
 * data and drops the unit of the battle before; Prepare then builds a new unit from these. HasGone
 * ties Desert to Prepare: who leaves before his unit exists is marked as a deserter, and the unit
 * is given up as soon as it has entered.
 */
#include "localserver/battle/rooms/Fighter.h"

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/Extensions.h"
#include "game/common/Identifys.h"
#include "game/config/GameModeHelper.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/weapons/WeaponProperty.h"
#include "localserver/Now.h"
#include "localserver/activities/OfficerStages.h"
#include "localserver/activities/PaidEvents.h"
#include "localserver/player/Tag.h"

using namespace engine;
using Photon::PlayerPropertyKey;

void Fighter::Read(Player& record, const Photon::RoomPlayer& player, GameMode mode, ::ActMode cup) {
    const auto wish =
        Extensions::TryGet(player.CustomProperties, PlayerPropertyKey::ActMode, ::ActMode::None);
    PaidEvents events(record);
    // The wish for a cup counts only when the room was opened for that same cup; otherwise the
    // event is looked up as if he had wished for none.
    const Text event = PaidEvents::NameOf(mode, wish == cup ? cup : ::ActMode::None);
    const auto run = event.IsNone() ? nullptr : events.RunIn(event, Now());
    if (run && run->IsRunOver()) throw Error("the player has to take his chest of " + event + " first");
    // Without a run he fights for no cup and starts from 0 victories, whatever his device has
    // asked for.
    ActMode = run ? wish : ::ActMode::None;
    MissionId = run ? run->SuccessCnt() : 0;
    PlaneCategory needed = CategoryOf(ActMode);
    if (GameModeHelper::IsOfficerMode(mode)) {
        // Against officers the stage replaces the count of victories, and the mission's own demand
        // replaces the category of planes.
        const OfficerMissionLevelData& mission = OfficerStages::Next(record, mode, Now());
        MissionId = mission.level;
        needed = mission.NeededPlanes();
    }
    Id = record.Id();
    // Until Prepare has run, IsFighting is thus false. An old unit that was out would also keep
    // Desert from counting an early departure as desertion.
    Unit = nullptr;
    Plane = BattlePlane::Of(record, player.CustomProperties, needed);
    // Checks against the room's cup, not his ActMode, so the rule also holds for a player without
    // a run.
    if (cup != ::ActMode::None && PlaneEtcInfoMgr::Inst()->GetPlaneCategory(Plane.Code) != CategoryOf(cup))
        throw Error(Format("plane {0} may not fight for the cup {1}", Plane.Code, cup));
    FormerBattles = record.Counted("PVP1Count") + record.Counted("PVP2Count") + record.Counted("PVP4Count");
    Data->ActorNr = player.ActorNr;
    Data->UserId = Identifys::PublicId(player.UserId);
    Data->Medal = record.Medals();
    Data->Level = record.Level();
    Data->CannonCode = WeaponProperty::CodeToId(Plane.Cannon);
    Data->MissileCode = WeaponProperty::CodeToId(Plane.Missile);
    Data->Plane = Plane.Code;
    Data->NickName = record.Name();
    Data->Avatar = record.Avatar();
    Data->PlayerTag = TagOf(Id);
}

void Fighter::ShowTeam(const Team* team) {
    Data->TeamName = team ? team->name : "";
    Data->TeamAvatar = team ? team->emblem : "";
}

void Fighter::Prepare(int lives, const Coord& place) {
    IsReady = false;
    HasDeserted = HasGone;  // he has left while it was loading
    AwayTime = AwayNow = 0;
    Data->RandomSeed = Random::Shared().Range(1, std::numeric_limits<int>::max());
    RoomTable parameters = Plane.Parameters();
    parameters[CloudMsgKey::grade] = Grade;
    Unit = Make<BattleUnit>(Data, std::move(parameters), lives);
    Unit->Enter(place);
    if (HasGone) Unit->GiveUp();
}

void Fighter::Desert() {
    // Must read HasGone before the next line sets it, so that a second call adds nothing. A
    // missing unit counts as still able to fight, whereas a player who is already out leaves
    // without the mark.
    HasDeserted |= !HasGone && (!Unit || !Unit->IsOut());
    HasGone = true;
    if (Unit) Unit->GiveUp();
}
