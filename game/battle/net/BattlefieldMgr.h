#pragma once

#include <map>

#include "game/battle/missions/BaseOnlineMissileController.h"
#include "game/battle/net/PlayerAgent.h"
#include "game/common/GameEvent.h"
#include "game/common/MonoSingleton.h"

namespace MessengerName {

/// A unit was hit: CloudMsgKey says by whom, with what, and how badly.
inline constexpr GameEvent<RoomTable> MSG_UnitDecreaseHP{"UnitDecreaseHP"};

}  // namespace MessengerName

namespace Photon {

/// The battle's scene as its room knows it: all units, and the clock. It loads the terrain.
class BattlefieldMgr : public MonoSingleton<BattlefieldMgr> {
public:
    /// What is told of the whole battle, by CloudMsgKey.
    using Info = BaseOnlineMissileController::Info;

    // In milliseconds.
    int GameTimeFromServer = 0;
    int GameTime() const { return GameTimeFromServer + SinceServerTime(); }
    void SetGameTime(int value);
    /// -1 in a battle without limit.
    int LeftTime() const;

    /// Shows how the battle stands; none in one that this device leads.
    engine::Ref<BaseOnlineMissileController> GameController;

    bool InOvertime = false;
    static bool IsGameOver();
    /// The player is out, and watches his side fight on.
    bool IsInWatching() const;

    /// His own, when it has joined.
    engine::Ref<PlayerAgent> Player;
    std::vector<engine::Ref<PlayerAgent>> AllPlayers;
    std::vector<engine::Ref<Unit>> AllUnits;
    std::vector<engine::Ref<Unit>> OtherUnits;

    // None for others.
    Unit* GetUnit(int actorNr) const;
    UnitGameData* GetGameData(int actorNr) const;
    PlaneAgent* GetPlayer(int actorNr) const { return dynamic_cast<PlaneAgent*>(GetUnit(actorNr)); }
    PlayerAgent* GetPlayerAgent(int actorNr) const { return dynamic_cast<PlayerAgent*>(GetUnit(actorNr)); }

    // What the room tells.
    void PlayerJoinBattlefiled(int actorNr) { SetInactive(actorNr, false); }
    void PlayerLeaveBattlefiled(int actorNr) { SetInactive(actorNr, true); }
    void UnitJoinedBattlefield(const std::vector<RoomTable>& units);
    void UpdateUnitDatas(const std::vector<RoomTable>& units);
    void UpdateDamageContent(const RoomTable& damage);
    void UpdateBattlefieldInfo(const Info& info);
    /// The result, as the server writes it.
    void CloseBattlefield(const engine::Text& battleStatusJsonContent);

protected:
    void Construct() override;
    void Release() override {}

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
