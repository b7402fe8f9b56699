/*
 * Keeps the battle's units and clock as the room tells them. Construct loads the terrain and
 * gathers the players' game data first, because a unit that joins later may come without its own.
 * Joining then creates an agent or refreshes a known one, and later updates go to the agents by
 * actor number, to listeners as messages, or to the controller. The unit lists are filled together
 * in AddUnit, and the time left depends on the clock, the room's limits and InOvertime.
 */
#include "game/battle/net/BattlefieldMgr.h"

#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/GameCtl_ScoreChallenge.h"
#include "game/battle/missions/OfficerRoomCtl.h"
#include "game/battle/missions/PvpController.h"
#include "game/battle/missions/RoundChallengeCtl.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/EtcUnitAgent.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/Hit.h"
#include "game/battle/net/NPCPlaneAgent.h"
#include "game/battle/net/RoomClient.h"
#include "game/battle/net/UnitStates.h"
#include "game/common/Extensions.h"
#include "game/common/Messenger.h"
#include "game/config/GameModeHelper.h"

using namespace engine;

namespace Photon {

void BattlefieldMgr::Construct() {
    // The clock starts even without a room; everything below needs one.
    _timeResetTime = Time::SinceStart();
    if (!GameRoomMgr::Exist()) return;
    const auto* room = GameRoomMgr::Inst();
    const Text terrain = ToText(room->TerrainName);
    // Additive loading keeps the scene that is already open, and a terrain that is loaded is not
    // loaded twice.
    if (!Scenes::IsLoaded(terrain)) Scenes::Load(terrain, LoadMode::Additive);
    // AddToBattleFiled falls back on these entries when a player's table brings no game data.
    for (PlayerGameData* player : room->PlayerGameDatas()) _allUnitGameDatas[player->ActorNr] = player;
    // In a room that is not online GameController stays null, so its users have to test it.
    if (room->IsOnlineGame()) GameController = AddController(room->GameMode);
}

// Picks the controller by mode and puts it on this object. Other modes get null, which
// UpdateBattlefieldInfo allows for.
BaseOnlineMissileController* BattlefieldMgr::AddController(GameMode mode) {
    switch (mode) {
        case GameMode::PHOTON_VER_1V1:
        case GameMode::PHOTON_VER_2V2:
        case GameMode::PHOTON_VER_4V4:
            return Object()->Add<PvpController>();
        case GameMode::CLG_SC:
            return Object()->Add<GameCtl_ScoreChallenge>();
        case GameMode::CLG_BB:
            return Object()->Add<GameCtl_BalloonBombChallenge>();
        case GameMode::CLG_SDW:
            return Object()->Add<GameCtl_ShootDownWingmanChallenge>();
        case GameMode::ColSato:
            return Object()->Add<GameCtl_ColSato>();
        case GameMode::LtGenVictor:
            return Object()->Add<GameCtl_LtGenVictor>();
        default:
            return nullptr;
    }
}

int BattlefieldMgr::SinceServerTime() const {
    // The seconds are cut to whole ones before they are multiplied, so the clock moves in steps of
    // 1000: 2.7 seconds give 2000.
    return static_cast<int>(Time::SinceStart() - _timeResetTime) * 1000;
}

void BattlefieldMgr::SetGameTime(int value) {
    GameTimeFromServer = value;
    // The server's time and the moment it came belong together, since GameTime adds the time
    // passed since then. Both must be set before LeftTime is asked below, or the saved room would
    // get a wrong rest.
    _timeResetTime = Time::SinceStart();
    GameRoomMgr::Inst()->SaveLastRoom(LeftTime());
}

int BattlefieldMgr::LeftTime() const {
    const auto* room = GameRoomMgr::Inst();
    // A limit below 1 means none. The -1 cannot be mistaken for a battle whose time is up, as that
    // gives 0.
    if (room->MaxGameTime < 1) return -1;
    // With a limit of 180000, an overtime of 60000 and a game time of 200000, 40000 are left in
    // overtime, and 0 before it.
    return std::max(room->MaxGameTime + (InOvertime ? room->OvertimeTime : 0) - GameTime(), 0);
}

bool BattlefieldMgr::IsGameOver() { return GameRoomMgr::Exist() && GameRoomMgr::Inst()->GameClosed; }

bool BattlefieldMgr::IsInWatching() const {
    const auto* room = GameRoomMgr::Inst();
    const bool isTeamBattle =
        GameModeHelper::IsTeamMode(room->GameMode) || GameModeHelper::IsOfficerMode(room->GameMode);
    // A unit that is down still counts as in while its LifeCount is above 1; down with a LifeCount
    // of 1, it is out.
    const auto isIn = [](const Unit& unit) { return unit.IsAlive() || unit.LifeCount > 1; };
    // Player is null until his own unit has joined, so it is tested before isIn looks at it.
    if (!isTeamBattle || !room->IsInBattle() || !Player || isIn(*Player)) return false;
    // Watching ends when the last unit of his camp is out too. OtherUnits does not hold the player
    // himself.
    return std::any_of(OtherUnits.begin(), OtherUnits.end(),
                       [&](const auto& unit) { return unit->Camp() == Player->Camp() && isIn(*unit); });
}

Unit* BattlefieldMgr::GetUnit(int actorNr) const {
    const auto found = std::find_if(AllUnits.begin(), AllUnits.end(),
                                    [&](const auto& unit) { return unit->ActorNr == actorNr; });
    return found != AllUnits.end() ? found->Get() : nullptr;
}

UnitGameData* BattlefieldMgr::GetGameData(int actorNr) const {
    // Looks the number up with find, since the index operator would add an empty entry for an
    // unknown one.
    const auto found = _allUnitGameDatas.find(actorNr);
    return found != _allUnitGameDatas.end() ? found->second.Get() : nullptr;
}

// Marks only the room's player; his agent stays in the lists, so that AddToBattleFiled finds it
// when he returns. Without a room, or for an unknown number, nothing happens.
void BattlefieldMgr::SetInactive(int actorNr, bool isInactive) {
    const Room* room = RoomClient::Inst()->Room();
    if (RoomPlayer* player = room ? room->FindPlayer(actorNr) : nullptr) player->IsInactive = isInactive;
}

void BattlefieldMgr::UnitJoinedBattlefield(const std::vector<RoomTable>& units) {
    for (const RoomTable& unit : units) Contain([&] { OnJoinedBattlefield(unit); }, this);
}

void BattlefieldMgr::OnJoinedBattlefield(const RoomTable& data) {
    Unit* unit = AddToBattleFiled(Extensions::Get<int>(data, CloudMsgKey::actorNr), data);
    auto* player = dynamic_cast<PlayerAgent*>(unit);
    // Other players' agents are PlayerAgents as well, so the type alone does not tell whose it is.
    if (player && player->IsMyself()) Player = player;
}

// Takes the table by value, because the game data is written into it before the unit reads it.
// Returns the known agent for a number that has joined before, so no number gets two agents.
Unit* BattlefieldMgr::AddToBattleFiled(int actorNr, RoomTable data) {
    if (Unit* known = GetUnit(actorNr)) {
        known->UpdateUnitData(data);
        AddPhotonView(known);  // the player has come back into the room
        return known;
    }
    // A reference into the map: what is assigned below is also kept for GetGameData and for later
    // joins.
    auto& gameData = _allUnitGameDatas[actorNr];
    if (data.contains(CloudMsgKey::gameData))
        gameData = Extensions::Get<Ref<UnitGameData>>(data, CloudMsgKey::gameData);
    // Without game data the unit's type is unknown and no agent can be chosen.
    if (!gameData) throw Error(Format("unit {0} has come without its game data", actorNr));
    // The unit is to find its game data in the table even when the message had none and it came
    // from Construct.
    data[CloudMsgKey::gameData] = gameData;
    const auto* player = dynamic_cast<PlayerGameData*>(gameData.Get());
    // Units without player data have no user id, so they get one from their number: 7 gives "R_7".
    const Text userId = player ? player->UserId : Text("R_" + std::to_string(actorNr));
    Unit* unit = CreateNetAgent(actorNr, userId, gameData->PhotonUnitType);
    // The first update comes before the unit is listed, so GetUnit does not find an agent that has
    // no data yet.
    unit->UpdateUnitData(data);
    AddUnit(unit);
    AddPhotonView(unit);
    return unit;
}

Unit* BattlefieldMgr::CreateNetAgent(int actorNr, const Text& userId, PhotonUnitType unitType) {
    // All agents share one parent object, which is created with the first of them.
    SceneObject* group = Scenes::FindObject("NetAgentGroup");
    if (!group) group = SceneObject::Create("NetAgentGroup");
    SceneObject* object = SceneObject::Create(Format("{0}({1})", ToText(unitType), actorNr), group);
    Unit* unit = AddAgent(object, unitType);
    // The number must be set before the unit is listed and observed, since GetUnit and the view id
    // both go by it.
    unit->ActorNr = actorNr;
    unit->UserId = userId;
    return unit;
}

// Bosses and pilotless planes share the agent of computer planes; types not named here get the
// general one.
Unit* BattlefieldMgr::AddAgent(SceneObject* object, PhotonUnitType unitType) {
    switch (unitType) {
        case PhotonUnitType::Player:
            return object->Add<PlayerAgent>();
        case PhotonUnitType::NPCPlane:
        case PhotonUnitType::BossPlane:
        case PhotonUnitType::Pilotless:
            return object->Add<NPCPlaneAgent>();
        default:
            return object->Add<EtcUnitAgent>();
    }
}

// Called once for each new agent, as known ones return earlier in AddToBattleFiled; otherwise the
// lists would hold it twice.
void BattlefieldMgr::AddUnit(Unit* unit) {
    AllUnits.push_back(unit);
    if (auto* player = dynamic_cast<PlayerAgent*>(unit)) AllPlayers.push_back(player);
    if (!unit->IsMyself()) OtherUnits.push_back(unit);
}

/// Planes also send how they move.
void BattlefieldMgr::AddPhotonView(Unit* unit) {
    // The view id is derived from the actor number. Units that are not PlaneAgents are left out.
    if (auto* plane = dynamic_cast<PlaneAgent*>(unit))
        RoomClient::Inst()->Observe(UnitStates::ViewId(unit->ActorNr), plane);
}

void BattlefieldMgr::UpdateUnitDatas(const std::vector<RoomTable>& units) {
    for (const RoomTable& data : units) {
        const int actorNr = Extensions::Get<int>(data, CloudMsgKey::actorNr);
        // An update never creates a unit; one for a number that has not joined is logged and
        // dropped.
        if (Unit* unit = GetUnit(actorNr))
            Contain([&] { unit->UpdateUnitData(data); }, unit);
        else
            Log::Warning(Format("unit is null : {0}", actorNr));
    }
}

void BattlefieldMgr::UpdateDamageContent(const RoomTable& damage) {
    // Changes no unit here. Listeners get the same message that the offline bridge broadcasts
    // after a hit.
    Messenger::Broadcast(MessengerName::MSG_UnitDecreaseHP, damage);
}

void BattlefieldMgr::UpdateBattlefieldInfo(const Info& info) {
    const auto found = info.find(CloudMsgKey::isInOvertime);
    // A missing key counts as no overtime, so every info has to repeat it while overtime lasts. It
    // is set before the controller is told, as LeftTime depends on it.
    InOvertime = found != info.end() && found->second == 1;
    if (GameController) GameController->UpdateBattlefieldInfo(info);
}

void BattlefieldMgr::CloseBattlefield(const Text& battleStatusJsonContent) {
    // Without a BattleManager the result is dropped.
    if (BattleManager::Exist()) BattleManager::Inst()->CalcGameResult_Online(battleStatusJsonContent);
}

}  // namespace Photon
