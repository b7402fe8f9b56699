#pragma once

#include "game/basemap/MapStatus.h"
#include "game/player/PlayerRecord.h"
#include "game/player/RememberedNames.h"

/// Knows what stands on the player's world map. The server decides about it.
class MapBuildingRecordMgr : public PlayerRecord<MapBuildingRecordMgr> {
public:
    // Where activities have their buildings.
    static constexpr const char* DrGhostPos = "v3";
    static constexpr const char* ColSatoPos = "v4";
    static constexpr const char* LtGenVictorPos = "v5";
    static constexpr const char* CommonPayActivityPos = "v6";
    static constexpr const char* LimitedTimeActivityPos = "v7";

    void LoadRecord(const engine::Text& json);
    /// Asks the server for changes when it is time. The hangar calls this every second.
    void RequestRefresh();

    /// All buildings in the order of their positions: a9 before a10. Those that have changed are new objects.
    std::vector<engine::Ref<MapBuilding>> BuildingList() const;
    /// None for an empty position.
    MapBuilding* GetMapBuilding(const engine::Text& posId) const { return _map.At(posId); }
    /// The building that the hangar's guide points at: a base that must be defended, or the first enemy base.
    /// None when there is no enemy base.
    MapBuilding* GetTutorialGuideBuilding() const;
    /// The position where the server has just placed a new boss.
    engine::Text NewOpenedBoss;

    /// Empties a base of the player, which goes on with another resource. Returns what he gets.
    Cost Collect(const engine::Text& posId);

    // These apply the changes of a battle until the server's next answer.

    void ClearBuildingAtPosition(const engine::Text& posId) { _map.sites.erase(posId); }
    /// Gives the boss's base to the player. Returns what it will produce; none when no boss was there.
    CostType WinBoss(const engine::Text& posId, int level);
    void Temporary_GenerateBossBox(const engine::Text& posId, int boxId, int boxLeagueLevel);

    bool IsKilledBoss(int level) const;
    int KilledBossNum() const { return static_cast<int>(_map.killedBosses.size()); }
    /// Whether one of the player's bases produces prototype modules, now or after a collection.
    bool IsCapturedPMResourceBase() const;

    // The enemies that the player has attacked at least once, and the new ones that he has seen.

    bool IsAttackedBuilding(const engine::Text& posId) const { return _attacked.Contains(posId); }
    void FlagAttackedBuilding(const engine::Text& posId) { _attacked.Add({posId}); }
    void RemoveAttackedBuilding(const engine::Text& posId) { _attacked.Remove(posId); }  // for scripts
    int GetNotAttackedBuildingNum() const;
    /// For scripts.
    bool IsNewAppearBuilding(const engine::Text& posId) const { return !_shown.Contains(posId); }
    void FlagShowedNewAppearBuilding(const engine::Text& posId) { _shown.Add({posId}); }     // for scripts
    void RemoveShowedNewAppearBuilding(const engine::Text& posId) { _shown.Remove(posId); }  // for scripts

    // The extra chests by position. One is received at a time.

    const std::map<engine::Text, MapGainExtraBox>& ExtraBoxDic() const { return _map.boxes; }  // for scripts
    /// Whether any chest is being received, since all chests use the same pages.
    bool IsReceivingExtraBox() const;
    void TryReceiveExtraBox();
    void ReceiveExtraBox(const engine::Text& posId);

private:
    void CheckBases();
    void AddActivities();
    /// Whether there is a base of the player like that.
    bool HasBase(const std::function<bool(const MapBuilding_Boss&)>& isMeant) const;

    MapStatus _map;
    RememberedNames _attacked{"attackedBuilding"};
    RememberedNames _shown{"showedNewAppearBuilding"};
};
