#pragma once

#include <set>

#include "game/player/PlayerRecord.h"

/// Which packs of diamonds the player has bought in which festival: only the first of each brings the
/// festival's addition.
class FirstPurchaseRecordMgr : public PlayerRecord<FirstPurchaseRecordMgr> {
public:
    static constexpr const char* ProfileKey = "FirstPurchase";

    /// Reads a record such as {"101": {"0": 1, "2": 1}}: festivals with their packs.
    void LoadProfile(const engine::Text& record);
    bool IsFirst(int festivalId, int pack) const { return !_bought.contains({festivalId, pack}); }

private:
    std::set<std::pair<int, int>> _bought;
};
