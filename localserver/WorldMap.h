#pragma once

#include "localserver/requests/Requests.h"

/// The world map of the player who asks. It always has enemies for him, of many kinds and over many terrains,
/// his next boss as soon as he is ready for him, and small packages to pick up.
class WorldMap {
public:
    explicit WorldMap(Requests& request);

    /// Brings in what is missing, but not where he has just fought. The game hears of a new boss.
    void Renew(const engine::Text& battlefield = nullptr);
    /// Enemies that have become too weak for him leave. Only while he is in no battle: it may be with them.
    void Withdraw();

    /// What stands there, as the game reads it; null for an empty position.
    const engine::Json& At(const engine::Text& posId) const { return _values["pos"][posId]; }

    // He has won the mission there. An error when there is none to win.

    /// The enemy's base falls.
    void Clear(const engine::Text& posId);
    /// The boss's base is his, and makes this for him from now on.
    void Capture(const engine::Text& posId, CostType resource);
    /// The boss has left a chest there.
    void AddBox(const engine::Text& posId, int boxId, int league);

    /// Takes what his base there has made. It goes on with another resource.
    void Collect(const engine::Text& posId, CostType next);
    void PickUpPackage(const engine::Text& posId);

private:
    struct Enemy {
        engine::Text posId;
        int kind = 0;  // of mission: its GameMode from 301 on
        int level = 0;
    };

    /// The level of the missions that are right for him.
    int Stage() const;
    std::vector<Enemy> Enemies() const;
    std::vector<engine::Text> FreePositions(const engine::Text& battlefield = nullptr) const;
    void AddEnemy(const std::vector<engine::Text>& positions);
    void AddBoss();
    int NextBoss() const;
    void AddPackages();
    void Harvest(const engine::Text& posId, double now);
    /// Null takes away what stands there.
    void SetAt(const engine::Text& posId, engine::Json building);
    void Change(std::string_view part, engine::Json value);

    Requests& _request;
    Player& _player;
    engine::Json _values;
};
