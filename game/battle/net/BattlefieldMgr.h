#pragma once

#include <map>

#include "game/battle/missions/BaseOnlineMissileController.h"
#include "game/battle/net/PlayerAgent.h"
#include "game/common/MonoSingleton.h"

namespace Photon {

/// The battle's scene as its room knows it: it has all units and the clock, and loads the terrain.
class BattlefieldMgr : public MonoSingleton<BattlefieldMgr> {
public:
    /// What the room tells of the whole battle, by CloudMsgKey.
    using Info = BaseOnlineMissileController::Info;

    // In milliseconds.
    int GameTimeFromServer = 0;
    int GameTime() const { return GameTimeFromServer + SinceServerTime(); }
    void SetGameTime(int value);
    /// Milliseconds until the battle's end; -1 in a battle without limit.
    int LeftTime() const;

    /// Shows how the battle stands. There is none when this device leads the battle.
    engine::Ref<BaseOnlineMissileController> GameController;

    bool InOvertime = false;
    static bool IsGameOver();
    /// Whether the player is out and watches how his side fights on.
    bool IsInWatching() const;

    /// The player's own agent, once he has joined.
    engine::Ref<PlayerAgent> Player;
    std::vector<engine::Ref<PlayerAgent>> AllPlayers;
    std::vector<engine::Ref<Unit>> AllUnits;
    std::vector<engine::Ref<Unit>> OtherUnits;

    // None for numbers that no unit has.
    Unit* GetUnit(int actorNr) const;
    UnitGameData* GetGameData(int actorNr) const;  // for scripts
    /// For scripts.
    PlaneAgent* GetPlayer(int actorNr) const { return dynamic_cast<PlaneAgent*>(GetUnit(actorNr)); }
    PlayerAgent* GetPlayerAgent(int actorNr) const { return dynamic_cast<PlayerAgent*>(GetUnit(actorNr)); }

    // What happens when the room tells these events.
    void PlayerJoinBattlefiled(int actorNr) { SetInactive(actorNr, false); }
    void PlayerLeaveBattlefiled(int actorNr) { SetInactive(actorNr, true); }
    void UnitJoinedBattlefield(const std::vector<RoomTable>& units);
    void UpdateUnitDatas(const std::vector<RoomTable>& units);
    void UpdateDamageContent(const RoomTable& damage);
    void UpdateBattlefieldInfo(const Info& info);
    /// Ends the battle with the result that the server has written.
    void CloseBattlefield(const engine::Text& battleStatusJsonContent);

protected:
    void Construct() override;

private:
    int SinceServerTime() const;
    BaseOnlineMissileController* AddController(::GameMode mode);
    static void SetInactive(int actorNr, bool isInactive);
    void OnJoinedBattlefield(const RoomTable& data);
    Unit* AddToBattleFiled(int actorNr, RoomTable data);
    static Unit* CreateNetAgent(int actorNr, const engine::Text& userId, PhotonUnitType unitType);
    static Unit* AddAgent(engine::SceneObject* object, PhotonUnitType unitType);
    void AddUnit(Unit* unit);
    static void AddPhotonView(Unit* unit);

    double _timeResetTime = 0;
    std::map<int, engine::Ref<UnitGameData>> _allUnitGameDatas;
};

}  // namespace Photon
