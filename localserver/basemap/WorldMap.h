#pragma once

#include "game/basemap/MapStatus.h"
#include "game/config/TerrainName.h"
#include "localserver/Requests.h"

/// The player's world map. It always has enemies of many kinds and over many terrains, the next boss as soon
/// as the player is ready for him, and small packages to pick up.
class WorldMap {
public:
    explicit WorldMap(Requests& request);
    /// Moves back what was noted of the packages while the server's clock was ahead.
    static void CorrectPackages(Player& player, const ClockChange& clock);

    /// Adds whatever is missing, but not at the position of the last battle. The game is told of a new boss.
    void Renew(const engine::Text& battlefield = nullptr);
    /// Removes enemies that have become too weak. Call it only while the player is in no battle, which could
    /// be with one of them.
    void Withdraw();

    /// Whether the player can fight this mission there.
    bool HasMission(const engine::Text& posId, GameMode mode, int level) const;

    // These run when the player has won the mission there. It is an error when there is none.

    /// Removes the enemy's base.
    void Clear(const engine::Text& posId);
    /// Gives the boss's base to the player. It produces this resource from now on.
    void Capture(const engine::Text& posId, CostType resource);
    /// Adds a chest that the boss has left.
    void AddBox(const engine::Text& posId, int boxId, int league);
    /// Takes the chest that lies there; an error when there is none.
    MapGainExtraBox TakeBox(const engine::Text& posId);

    /// Gives the player what his base has produced. It continues with the next resource.
    void Collect(const engine::Text& posId, CostType next);
    void PickUpPackage(const engine::Text& posId);

private:
    /// The level of the missions that suit the player.
    int Stage() const;
    std::vector<engine::Ref<MapBuilding_Common>> Enemies() const;
    std::vector<engine::Text> FreePositions(const engine::Text& battlefield = nullptr) const;
    void AddEnemy(const std::vector<engine::Text>& positions);
    int Victories(TerrainName terrain) const;
    void CountVictory(const engine::Text& posId);
    void AddBoss();
    int NextBoss() const;
    double LastBossFight() const;
    void AddPackages();
    MapBuilding_Boss* Captured(const engine::Text& posId);
    void Place(const engine::Text& posId, MapBuildingType type,
               const engine::Ref<MapBuilding_Common>& building);
    void Save();

    Requests& _request;
    Player& _player;
    MapStatus _map;
};
