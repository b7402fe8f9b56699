#pragma once

#include "game/battle/missions/BattleResult.h"
#include "game/battle/missions/IBattleRecords.h"
#include "game/chests/BattleChestProfile.h"
#include "localserver/Now.h"
#include "localserver/basemap/WorldMap.h"
#include "localserver/battle/DailyWins.h"

/// Changes the server's records of the player by the result of his battle.
class ServerBattleRecords : public IBattleRecords {
public:
    /// `drawnResource` is what a captured base produces, which the game has drawn already.
    ServerBattleRecords(Requests& request, CostType drawnResource)
        : _player(*request.player), _map(request), _drawnResource(drawnResource) {}

    int UserId() const override { return _player.Id(); }
    int Exp() const override { return _player.Exp(); }
    bool IsVip() const override { return _player.IsVipAt(Now()); }
    int DailyWins() const override { return ::DailyWins(_player).Won(); }
    const BattleChest* AddChest(int league, int randomValue, std::string_view battleTag,
                                int missionId) override;
    void ClearBase(const engine::Text& posId) override;
    CostType WinBoss(const engine::Text& posId, int level) override;
    void AddBossBox(const engine::Text& posId, int boxId, int league) override;
    void CompleteStage(GameMode event) override;

    /// Gives the player the result that BattleResultCalcSimulator has reckoned.
    void Pay(const BattleResult& result);
    /// Removes the fired shots from the player's stock, by the weapons' codes. Free weapons are not counted.
    void TakeWeapons(const StringIntDictionary& fired);

private:
    Player& _player;
    WorldMap _map;
    CostType _drawnResource;
    BattleChestProfile _chests;
};
