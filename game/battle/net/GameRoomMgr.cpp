/*
 * Follows a battle from the waiting room to its end, with GameStarted and GameClosed as the shared
 * state. Messages from the room fill _players and the settings; BeforStartLoadBattlefield counts
 * down, and StartLoadBattlefield reads the battle's table and loads the scenes. Once the terrain
 * is there this device reports it to the room, and the unloading of the loading scene leads to
 * BeginBattle. CloseGame ends the battle. Meanwhile the room is noted in the preferences, where
 * HasUnfinishedBattle finds it after a restart.
 */
#include "game/battle/net/GameRoomMgr.h"

#include <limits>

#include "engine/assets/Bundle.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/scene/Time.h"
#include "engine/system/Preferences.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/PhotonClient.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/boot/Level3.h"
#include "game/chat/AV.h"
#include "game/common/Debugger.h"
#include "game/common/Extensions.h"
#include "game/common/Identifys.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/GameModeHelper.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/GameWatchdog.h"

using namespace engine;

namespace Photon {
namespace {

constexpr uint8_t Yes = 1;

Text LastRoomKey() { return Identifys::NameHere("LastPhotonRoom"); }

/// The present time, in units of 100 nanoseconds.
int64_t Ticks() { return (DateTime::FromUnix(Time::UtcMilliseconds()) - DateTime()).Milliseconds() * 10'000; }

/// When a battle ends of which so many milliseconds were left at a time. With 0 nobody knows.
int64_t EndOf(int64_t ticks, int leftTime) {
    // One millisecond is 10,000 units, so 60,000 ms left put the end 600,000,000 units after
    // ticks. The maximum for an unknown end means that the record does not expire by time.
    return leftTime == 0 ? std::numeric_limits<int64_t>::max() : ticks + int64_t{leftTime} * 10'000;
}

/// None when the record is damaged.
std::optional<GameRoomMgr::LastRoom> ReadLastRoom(const Text& record) {
    // SaveLastRoom writes four values, but the server address holds a colon of its own between
    // host and port, which makes five parts. For example "a:1:r:100:2" gives port 1, room r and
    // the end 100 + 2 * 10,000 = 20,100.
    const auto parts = Split(record, ':');
    const auto port = parts.size() == 5 ? ReadNumber<int>(parts[1]) : std::nullopt;
    if (!port) return std::nullopt;
    // An unreadable time of saving counts as 0, which puts any known end far in the past, so the
    // record is then treated as expired.
    const int64_t savedAt = ReadNumber<int64_t>(parts[3]).value_or(0);
    return GameRoomMgr::LastRoom{parts[0], *port, parts[2],
                                 EndOf(savedAt, ReadNumber<int>(parts[4]).value_or(0))};
}

}  // namespace

void GameRoomMgr::Construct() {
    // This object handles the loading and unloading of scenes that replace each other, so it has
    // to outlive them.
    Object()->KeepAcrossScenes();
    Object()->SetName("GameRoomMgr");
    Reset();
    Listen(Scenes::Loaded, &GameRoomMgr::OnSceneLoaded);
    Listen(Scenes::Unloaded, &GameRoomMgr::OnSceneUnloaded);
    Listen(AV::OnReplaced, &GameRoomMgr::GiveWay);
}

void GameRoomMgr::Reset() {
    // Routines stop first: a countdown or a load still waiting would otherwise go on and write
    // into the fields that are cleared here.
    StopRoutines();
    GameStarted = GameClosed = false;
    CanLoadBattlefield = true;
    RoomName = "";
    IsFriendlyBattle = IsInvitational = false;
    BeforStartGameCountDown = -1;
    IsRematch = NeedReloadTerrainScene = false;
    _players.clear();
    UnitActorNrMgr.Reset();
}

// Unlike Reset this keeps the players, the room's name and the settings. NeedReloadTerrainScene
// makes the next start load the terrain afresh even if it is still there.
void GameRoomMgr::Rematch() {
    StopRoutines();
    GameStarted = GameClosed = false;
    NeedReloadTerrainScene = true;
    IsRematch = true;
    BeforStartGameCountDown = -1;
    UnitActorNrMgr.Reset();
}

void GameRoomMgr::StartGame() {
    GameStarted = true;
    GameClosed = false;
}

void GameRoomMgr::ManualClose() {
    GameClosed = true;
    ClearLastPhotonRoom();
}

/// The player can fight on his other device when he has left here for good. That costs him what it costs to
/// go home: otherwise whoever is losing would log in elsewhere.
void GameRoomMgr::GiveWay() {
    if (IsOfflineMode()) return;
    // The battle is closed before the connection is cut, so that GameClosed is already set and the
    // noted room is gone when the disconnection is noticed.
    ManualClose();
    RoomClient::Inst()->Disconnect();
}

PlayerGameData* GameRoomMgr::Myself() const {
    // The map's keys are actor numbers, so the player's own record is found by comparing public
    // ids. There is none before the room has sent it.
    for (const auto& [actorNr, player] : _players)
        if (player->UserId == Identifys::PublicId()) return player;
    return nullptr;
}

bool GameRoomMgr::InRoom() const { return RoomClient::Inst()->IsConnected() && (GameStarted || Myself()); }

bool GameRoomMgr::IsEveryoneHere() const {
    // Once the battle has started this stays true, even if players drop out. Before that, this
    // player's own record must be there too, as InRoom asks for it.
    return GameStarted || (InRoom() && static_cast<int>(_players.size()) >= MaxPlayers);
}

Camp GameRoomMgr::MyCamp() {
    // While waiting, the camp is looked up each time, since it can still change. Later the last
    // known value is returned, so the camp survives the removal of the player's record.
    if (!IsWating()) return _camp;
    const PlayerGameData* me = Myself();
    return _camp = me ? me->Camp : Camp::Null;
}

::ActMode GameRoomMgr::ActMode() {
    return Extensions::TryGet(RoomClient::Inst()->LocalPlayer()->CustomProperties, PlayerPropertyKey::ActMode,
                              ::ActMode::None);
}

Text GameRoomMgr::ChosenPlane() {
    return Extensions::TryGet(RoomClient::Inst()->LocalPlayer()->CustomProperties, PlayerPropertyKey::Plane,
                              PlaneRecordMgr::Inst()->CurrentPlane());
}

bool GameRoomMgr::IsPVPOrCLGMode() const {
    return GameModeHelper::IsPVPMode(GameMode) || GameModeHelper::IsCLGMode(GameMode);
}
bool GameRoomMgr::IsOnlineGame() const {
    return IsPVPOrCLGMode() || GameMode == ::GameMode::Test ||
           (GameModeHelper::IsOfficerMode(GameMode) && !IsOfflineMode());
}
bool GameRoomMgr::IsOfflineMode() { return RoomClient::Inst()->IsOffline(); }
bool GameRoomMgr::RoomVisible() {
    const Room* room = RoomClient::Inst()->Room();
    return room && room->IsVisible;
}
bool GameRoomMgr::RoomOpen() {
    const Room* room = RoomClient::Inst()->Room();
    return room && room->IsOpen;
}

std::vector<PlayerGameData*> GameRoomMgr::PlayerGameDatas() const {
    std::vector<PlayerGameData*> all;
    for (const auto& [actorNr, player] : _players) all.push_back(player);
    return all;
}
PlayerGameData* GameRoomMgr::GetPlayerGameData(int actorNr) const {
    const auto found = _players.find(actorNr);
    return found != _players.end() ? found->second.Get() : nullptr;
}

void GameRoomMgr::UpdateRoomProperty() {
    const Room* room = RoomClient::Inst()->Room();
    if (!room) return;
    const RoomProperties& properties = room->CustomProperties;
    MaxPlayers = room->MaxPlayers;
    RoomName = room->Name;
    // The mode is read without a fallback, while the optional properties below return to plain
    // defaults. That way nothing from an earlier room lingers when this one leaves them out.
    GameMode = Extensions::Get<::GameMode>(properties, RoomSearchKey::GameModeKey);
    IsFriendlyBattle = Extensions::TryGet(properties, RoomPropertyKey::FriendlyBattle, false);
    IsInvitational = Extensions::TryGet(properties, RoomPropertyKey::Invitational, false);
    MissionID = Extensions::TryGet(properties, RoomPropertyKey::MissionID, 0);
    MapPosId = Extensions::TryGet(properties, RoomPropertyKey::MapPosId, Text());
}

void GameRoomMgr::UpdatePlayerGameStates(const std::vector<Ref<PlayerGameData>>& players) {
    // Listeners are told once, after the whole list is stored, so they don't see a half-updated
    // room.
    for (const auto& player : players) UpdatePlayerGameState(player);
    Messenger::Broadcast(MessengerName::MSG_PlayerGameStateChanged);
}

void GameRoomMgr::UpdatePlayerGameState(PlayerGameData* data) {
    // A record with the same actor number is replaced. The camp is copied as well, because MyCamp
    // no longer looks at the records after the start.
    _players[data->ActorNr] = data;
    if (data->UserId == Identifys::PublicId()) _camp = data->Camp;
}

void GameRoomMgr::OnLeaveGameBeforStart(int actorNr) {
    // The record goes first, so listeners that count the players find the room without this one.
    RemoveGameData(actorNr);
    Messenger::Broadcast(MessengerName::MSG_PlayerLeaveGameBeforStart, actorNr);
}

void GameRoomMgr::UpdatePlayerSceneState(int actorNr, uint8_t isAllLoaded) {
    if (PlayerGameData* player = GetPlayerGameData(actorNr)) player->IsAllLoaded = isAllLoaded;
}

/// The game may be killed before it hears that the battle begins. So it notes the room now, for as long as
/// that one waits for players who load the battlefield.
Routine GameRoomMgr::BeforStartLoadBattlefield(int countDown) {
    constexpr int LongestLoading = 60'000;
    SaveLastRoom(LongestLoading);
    BeforStartGameCountDown = static_cast<float>(countDown);
    while (BeforStartGameCountDown > 0) {
        // This is checked every frame, because a player may leave during the countdown. Then the
        // noted room is dropped and -1 marks the countdown as called off, whereas 0 below means
        // that it ran to its end.
        if (!IsEveryoneHere()) {
            ClearLastPhotonRoom();
            BeforStartGameCountDown = -1;
            co_return;
        }
        co_await NextFrame();
        BeforStartGameCountDown -= Time::Delta();
    }
    BeforStartGameCountDown = 0;
}

Routine GameRoomMgr::StartLoadBattlefield(RoomTable battle) {
    // Reading comes first because saving needs its results: MaxGameTime for the end, and the list
    // of players for HasOthers.
    ReadBattle(battle);
    SaveLastRoom(MaxGameTime);
    StartGame();
    const Text terrain = ToText(TerrainName);
    // The exchange uses up the request for a reload, so it applies to this start alone. A terrain
    // that is loaded and not outdated is used again.
    const bool isOutdated = std::exchange(NeedReloadTerrainScene, false);
    const bool isLoaded = Scenes::IsLoaded(terrain) && !isOutdated;
    if (!isLoaded) RoomClient::Inst()->PauseEvents();  // units of the last battle must not hear them
    // Events are already paused during this wait if scenes must be loaded. They resume in
    // OnSceneLoaded, when the terrain has arrived.
    co_await Until([this] { return CanLoadBattlefield; });
    Debugger::Log("StartLoadBattlefield : " + terrain);
    FinishLoadBattlefield = false;
    if (isLoaded) {
        FinishLoadBattlefield = true;
        // No scene will load in this case, so OnSceneLoaded won't run and the report has to be
        // sent from here.
        PhotonClient::RaiseEvent(PlaneEventCode::ChangeSceneState, Yes);
    } else {
        // "Level3" is the loading scene, which UnloadLoadingScene removes later.
        // FinishLoadBattlefield stays false until BeginBattle has run to its end.
        LoadingSceneUnloaded = false;
        Level3::SetNextLevel("Level4");
        Scenes::Load("Level3");
    }
}

void GameRoomMgr::ReadBattle(const RoomTable& battle) {
    const auto terrain = Extensions::Get<uint8_t>(battle, CloudMsgKey::terrainName);
    // The check precedes every assignment, so an unknown terrain leaves the settings and players
    // as they were.
    if (!TerrainNameHelper::IsDefinedTerrain(terrain))
        throw Error(Format("there is no terrain {0}", terrain));
    TerrainName = TerrainNameHelper::GetTerrain(terrain);
    if (battle.contains(CloudMsgKey::gameDatas))
        UpdatePlayerGameStates(
            Extensions::Get<std::vector<Ref<PlayerGameData>>>(battle, CloudMsgKey::gameDatas));
    // From here on, a value missing in the table keeps what is already set, for instance by
    // UpdateRoomProperty, instead of falling back to a fixed default.
    GameMode = Extensions::TryGet(battle, CloudMsgKey::gameMode, GameMode);
    MaxGameTime = Extensions::TryGet(battle, CloudMsgKey::maxGameTime, MaxGameTime);
    OvertimeTime = Extensions::TryGet(battle, CloudMsgKey::overTime, OvertimeTime);
    IsFriendlyBattle = Extensions::TryGet(battle, CloudMsgKey::isFriendlyBattle, IsFriendlyBattle);
    IsInvitational = Extensions::TryGet(battle, CloudMsgKey::isInvitational, IsInvitational);
    MissionID = Extensions::TryGet(battle, CloudMsgKey::missionId, MissionID);
}

/// The battle has loaded when its own scene is there and the terrain, which that scene loads.
void GameRoomMgr::OnSceneLoaded(const Text& name, LoadMode mode) const {
    // Other scenes, such as the loading scene, arrive here too and are ignored. The terrain's
    // scene bears the name of TerrainName.
    if (name != ToText(TerrainName)) return;
    RoomClient::Inst()->ResumeEvents();
    PhotonClient::RaiseEvent(PlaneEventCode::ChangeSceneState, Yes);
}

/// However he has come here, the loading scene must not cover the battle.
void GameRoomMgr::OnJoinedBattlefield() { LeaveLoadingScene(); }

/// Leaves the loading scene once, though the room may ask for it several times.
RoutineRun* GameRoomMgr::LeaveLoadingScene() {
    // While a run is under way all callers share it. A new one after that ends at once if the
    // loading scene is gone.
    if (!_leaving || _leaving->IsFinished()) _leaving = StartRoutine(UnloadLoadingScene());
    return _leaving;
}

Routine GameRoomMgr::UnloadLoadingScene() {
    if (!Scenes::IsLoaded("Level3")) co_return;
    co_await Until([this] { return LoadingScnenDisplyEnd; });
    co_await EndOfFrame();
    co_await Scenes::Unload("Level3");
}

void GameRoomMgr::OnSceneUnloaded(const Text& name) {
    // The loading scene may also go without a battlefield, as when CloseGame removes it early;
    // then no battle begins.
    if (name == "Level3" && BattlefieldMgr::Exist()) StartRoutine(BeginBattle());
}

Routine GameRoomMgr::BeginBattle() {
    LoadingSceneUnloaded = true;
    PhotonClient::RaiseEvent(PlaneEventCode::LoadingSceneUnloaded, Yes);
    auto* battlefield = BattlefieldMgr::Inst();
    // A time that the server has already sent must not be overwritten with 0.
    if (battlefield->GameTimeFromServer == 0) battlefield->SetGameTime(0);
    // Waiting for the release keeps FinishLoadBattlefield false until unused assets are gone.
    co_await Bundle::ReleaseUnused();
    FinishLoadBattlefield = true;
}

Routine GameRoomMgr::CloseGame(Text battleStatus) {
    // The agreement to start is withdrawn even if the game is already closed, so this stands
    // before the check.
    for (const auto& [actorNr, player] : _players) player->IsAgreeStart = 0;
    if (GameClosed) co_return;
    // The Ref keeps this run alive while it is awaited, even if _leaving is given another one
    // meanwhile.
    co_await Ref<RoutineRun>(LeaveLoadingScene());
    ManualClose();  // first, so that leaving the room does not count as a lost connection
    if (BattlefieldMgr::Exist())
        BattlefieldMgr::Inst()->CloseBattlefield(battleStatus);
    else
        GameWatchdog::PutEvent_RequestUpdateUserProfile();  // he has logged in again meanwhile
}

/// The server tells the time every few seconds. Nothing is written while the end stays the same, since the
/// battle would stop for a moment.
void GameRoomMgr::SaveLastRoom(int leftTime) const {
    constexpr int64_t Second = 10'000'000;
    const auto client = RoomClient::Inst();
    const Room* room = client->Room();
    const bool isWatching = BattlefieldMgr::Exist() && BattlefieldMgr::Inst()->IsInWatching();
    // Nothing is noted for a room on this device, without a room, for a player who is alone, or
    // for one who is watching.
    if (client->IsOffline() || !room || !HasOthers() || isWatching) return;
    const int64_t now = Ticks();
    const auto last = ReadLastRoom(Preferences::GetText(LastRoomKey()));
    // The ends are compared, not the times left: 60,000 ms left now and 55,000 ms left five
    // seconds later give the same end, so the second call writes nothing. Deviations below one
    // second are ignored.
    if (last && last->roomName == room->Name && std::abs(last->end - EndOf(now, leftTime)) < Second) return;
    Preferences::SetText(LastRoomKey(),
                         Format("{0}:{1}:{2}:{3}", client->MasterServerAddress(), room->Name, now, leftTime));
    Preferences::Save();
}

void GameRoomMgr::ClearLastPhotonRoom() {
    Preferences::Delete(LastRoomKey());
    Preferences::Save();
    Debugger::Log("ClearLastPhotonRoom");
}

std::optional<GameRoomMgr::LastRoom> GameRoomMgr::HasUnfinishedBattle() {
    const Text record = Preferences::GetText(LastRoomKey());
    if (record.IsEmpty()) return std::nullopt;
    Debugger::LogFormat("LastRoom : [{0}] ", record);
    const auto last = ReadLastRoom(record);
    if (last && Ticks() < last->end) return last;
    // Both a damaged record and an expired one end up here and are deleted, so the next call finds
    // nothing.
    ClearLastPhotonRoom();
    return std::nullopt;
}

}  // namespace Photon
