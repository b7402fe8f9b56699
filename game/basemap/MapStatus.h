#pragma once

#include <map>

#include "game/basemap/MapBuilding.h"
#include "game/common/Dictionaries.h"
#include "game/common/RecordFields.h"

/// What stands at a position of the map.
struct MapSite {
    engine::Ref<MapBuilding> building;

    /// {"bt": 2, …}: its type, and what the building adds. Other types than enemies and bosses are left out.
    void Fields(RecordFields& record);
};

/// A chest that was won beside a boss's base.
struct MapGainExtraBox {
    int boxId = 0;  // 0 when the chest was received
    int boxLeagueLevel = 0;

    void Fields(RecordFields& record) { record("box", boxId)("lg", boxLeagueLevel); }
};

/// What the player's profile says of his world map. Keys are positions.
struct MapStatus {
    /// a9 comes before a10.
    struct Order {
        bool operator()(const engine::Text& a, const engine::Text& b) const {
            return a.Size() != b.Size() ? a.Size() < b.Size() : a < b;
        }
    };
    static constexpr const char* ProfileKey = "MapStatus";

    std::map<engine::Text, MapSite, Order> sites;
    std::map<engine::Text, MapGainExtraBox> boxes;
    std::vector<int> openedBosses;  // the levels of all bosses who have come
    std::vector<int> killedBosses;  // and of those who were beaten
    StringIntDictionary victories;  // how many there were over each terrain
    double refreshTime = 0;         // when the server has last added what was missing, in seconds

    void Fields(RecordFields& record);

    /// None for an empty position.
    MapBuilding* At(const engine::Text& posId) const;
    /// The base of the boss there, to be changed; none when there is none. Who knows the building already, as
    /// a copy of this record does, keeps it as it was.
    MapBuilding_Boss* Change(const engine::Text& posId);
};
