#pragma once

#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/config/GameMode.h"
#include "game/config/TerrainName.h"
#include "localserver/Requests.h"

/// The player's world map. It always has enemies of many kinds and over many terrains, the next boss as soon
/// as the player is ready for him, and small packages to pick up.
class WorldMap {
public:
    explicit WorldMap(Requests& request);

    /// Adds whatever is missing, but not at the position of the last battle. The game is told of a new boss.
    void Renew(const engine::Text& battlefield = nullptr);
    /// Removes enemies that have become too weak. Call it only while the player is in no battle, which could
    /// be with one of them.
    void Withdraw();

    /// Whether the player can fight this mission there.
    bool HasMission(const engine::Text& posId, GameMode mode, int level) const;
    /// The building at a position, in the form that the game reads; null for an empty position.
    const engine::Json& At(const engine::Text& posId) const { return _values["pos"][posId]; }

    // What stands on any player's map

    /// The buildings by their positions, in the form that the game reads.
    static const engine::Json::Object& BuildingsOf(const Player& player);
    /// The levels of the bosses that he has beaten.
    static std::vector<int> KilledBosses(const Player& player);

    /// Moves back what was noted while the server's clock was ahead.
    static void Correct(Player& player, const ClockChange& clock);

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
    struct Enemy {
        engine::Text posId;
        GameMode mode = GameMode::Null;
        int level = 0;
    };

    /// The level of the missions that suit the player.
    int Stage() const;
    std::vector<Enemy> Enemies() const;
    std::vector<engine::Text> FreePositions(const engine::Text& battlefield = nullptr) const;
    void AddEnemy(const std::vector<engine::Text>& positions);
    int Victories(TerrainName terrain) const;
    void CountVictory(const engine::Text& posId);
    void AddBoss();
    int NextBoss() const;
    double LastBossFight() const;
    void AddPackages();
    void Harvest(const engine::Text& posId, double now);
    /// Sets the building at a position. Null removes it.
    void SetAt(const engine::Text& posId, engine::Json building);
    void Change(std::string_view part, engine::Json value);

    Requests& _request;
    Player& _player;
    engine::Json _values;
};
