#pragma once

#include "game/common/Dictionaries.h"
#include "game/player/PlayerRecord.h"

struct PlaneEtcInfo;

/// The player's blueprints. To reach a new level, a plane needs blueprints of its own.
class BlueprintRecordMgr : public PlayerRecord<BlueprintRecordMgr> {
public:
    /// Reads a record such as {"C01": 3}. An amount that is no whole number is logged; those before it are
    /// kept.
    void LoadRecord(const engine::Text& json);

    int GetOwnBlueprint(const engine::Text& planeCode) const;
    /// Removes blueprints. When the player has fewer, the answer is false and nothing changes.
    bool SubBlueprint(const engine::Text& planeCode, int amount);
    /// Turns the blueprints that the player can't keep into gold, as the server does. Returns how much.
    int ExchangeExtra(const engine::Text& planeCode);
    /// Adds the numbers of all blueprints to a map.
    void BackupBlueprint(StringIntDictionary& blueprints) const;

    /// Whether the player may ask his team for blueprints of a plane. If not, the reason is 3: his league
    /// does not allow it, 4: he needs no more of them, 5: he does not own the plane, or 0: there is no such
    /// plane.
    bool CanRequestOnPlane(const engine::Text& planeCode, int& reason) const;
    /// The same for any player with so many medals and blueprints, whose plane has this level: the reason why
    /// not, or 0.
    static int WhyNotRequest(const PlaneEtcInfo& plane, int medals, int level, int blueprints, bool isOwned);

private:
    StringIntDictionary _dataDic;
};
