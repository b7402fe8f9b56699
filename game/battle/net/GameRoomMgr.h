#pragma once

#include <map>
#include <optional>

#include "engine/scene/Scenes.h"
#include "game/battle/net/PlayerGameData.h"
#include "game/battle/net/RoomTable.h"
#include "game/battle/units/UnitActorNrMgr.h"
#include "game/common/MonoSingleton.h"
#include "game/config/ActMode.h"
#include "game/config/GameMode.h"
#include "game/config/TerrainName.h"

namespace Photon {

/// Knows the battle's room: who fights, how, and where. It brings the player from there into the battle.
class GameRoomMgr : public MonoSingletonAC<GameRoomMgr> {
public:
    /// A battle that the player has left before its end.
    struct LastRoom {
        engine::Text serverAddress;
        int port = 0;
        engine::Text roomName;
        int64_t end = 0;  // when the battle is over, in units of 100 nanoseconds
    };

    // The battle's settings. Times are in milliseconds; a battle without limit has a MaxGameTime below 1.
    ::GameMode GameMode = ::GameMode::Null;
    int MaxGameTime = 0;
    int OvertimeTime = 0;
    int MaxPlayers = 0;
    ::TerrainName TerrainName = ::TerrainName::HL;  // its scene has this name
    engine::Text RoomName = "";
    bool IsFriendlyBattle = false;
    bool IsInvitational = false;
    int MissionID = 0;
    /// The base on the world map that the battle is for; none in other battles.
    engine::Text MapPosId;

    // How far the battle's start is. GameStarted becomes true when its scenes begin to load.
    bool GameStarted = false;
    bool GameClosed = false;
    bool FinishLoadBattlefield = false;
    bool LoadingSceneUnloaded = false;
    /// Seconds until the start; -1 while there is no countdown.
    float BeforStartGameCountDown = -1;
    /// Set to false by a page that still has something to show before the battlefield is loaded.
    bool CanLoadBattlefield = true;
    /// Whether the loading scene has shown all that it has to show.
    bool LoadingScnenDisplyEnd = true;
    /// Whether the same players fight again.
    bool IsRematch = false;
    bool NeedReloadTerrainScene = false;

    ::UnitActorNrMgr UnitActorNrMgr;

    bool IsInBattle() const { return GameStarted && !GameClosed; }
    bool IsWating() const { return !GameStarted && !GameClosed; }
    bool InRoom() const;
    bool IsEveryoneHere() const;
    bool IsRoomFull() const { return IsEveryoneHere(); }
    /// Whether there are other players in the room.
    bool HasOthers() const { return _players.size() > 1; }
    Camp MyCamp();
    static bool IsTeammate(Camp campA, Camp campB) { return campA != Camp::Null && campA == campB; }
    static bool IsPlayerTeamate(Camp camp) { return Exist() && IsTeammate(camp, Inst()->MyCamp()); }
    static ::ActMode ActMode();
    /// The plane that the player has chosen for this battle.
    static engine::Text ChosenPlane();
    bool IsPVPOrCLGMode() const;
    /// Whether the battle runs on a server, even when nobody else joins. Battles against officers can also
    /// run on this device.
    bool IsOnlineGame() const;
    /// Whether the room is on this device.
    static bool IsOfflineMode();
    // For scripts, like the next two: whether the battle is fought in rounds.
    bool IsRoundMode() const { return GameMode == ::GameMode::CLG_BB || GameMode == ::GameMode::CLG_SDW; }
    static bool RoomVisible();
    static bool RoomOpen();
    std::vector<PlayerGameData*> PlayerGameDatas() const;
    /// None for a number that no player of the room has.
    PlayerGameData* GetPlayerGameData(int actorNr) const;

    /// Forgets the room.
    void Reset();
    /// Prepares another battle of the same players.
    void Rematch();
    void StartGame();
    /// The player has left the battle for good.
    void ManualClose();

    // These run when the room tells something.
    void UpdateRoomProperty();
    void UpdatePlayerGameStates(const std::vector<engine::Ref<PlayerGameData>>& players);
    void UpdatePlayerGameState(PlayerGameData* data);
    void OnLeaveGameBeforStart(int actorNr);
    void RemoveGameData(int actorNr) { _players.erase(actorNr); }
    void UpdatePlayerSceneState(int actorNr, uint8_t isAllLoaded);
    engine::Routine BeforStartLoadBattlefield(int countDown);
    engine::Routine StartLoadBattlefield(RoomTable battle);
    void OnJoinedBattlefield();
    /// Unloads the loading scene once it has shown everything. Several may ask for it.
    engine::RoutineRun* LeaveLoadingScene();
    engine::Routine CloseGame(engine::Text battleStatus);

    // Remember the last battle on a server, so that the player can return to it after a restart.
    void SaveLastRoom(int leftTime) const;
    static void ClearLastPhotonRoom();
    static std::optional<LastRoom> HasUnfinishedBattle();

protected:
    void Construct() override;

private:
    void GiveWay();
    PlayerGameData* Myself() const;
    void ReadBattle(const RoomTable& battle);
    void OnSceneLoaded(const engine::Text& name, engine::LoadMode mode) const;
    void OnSceneUnloaded(const engine::Text& name);
    engine::Routine BeginBattle();
    engine::Routine UnloadLoadingScene();

    std::map<int, engine::Ref<PlayerGameData>> _players;
    Camp _camp = Camp::Null;
    engine::Ref<engine::RoutineRun> _leaving;
};

}  // namespace Photon
