#pragma once

#include "game/common/Dictionaries.h"
#include "game/player/PlayerRecord.h"

/// The small packages on the player's world map. The server places them, after battles.
class RndBonusPkgRecordMgr : public PlayerRecord<RndBonusPkgRecordMgr> {
public:
    /// Reads a record such as {"last": 1577836800, "times": 2, "bonus": {"p1": 7}}
    void LoadRecord(const engine::Text& json);

    /// The id of the package at each position.
    const StringIntDictionary& BonusDic() const { return _bonuses; }
    /// Whether it is time to ask the server for new packages.
    bool IsNeedTryToGenerate() const;
    /// Gives the player the content immediately, and tells the server.
    void RecieveBonus(const engine::Text& posId);

private:
    double _lastRefreshTime = 0;
    int _refreshTimesThisDay = 0;
    StringIntDictionary _bonuses;
};
