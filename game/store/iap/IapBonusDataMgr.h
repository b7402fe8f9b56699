#pragma once

#include "game/config/DataMgrSingleton.h"

namespace IAP {

enum class BonusType { none, gold, diamond, cannon, missile, powerFragment, powerShard, powerCrystal };

/// Something that a purchase can bring besides.
struct BonusItem {
    engine::Text id;
    BonusType dbType = BonusType::none;
    int amount = 0;
    engine::Text etc;  // which weapon, for cannons and missiles
    int prob = 0;      // its weight
    engine::Text cat;  // of each category only one is drawn; empty for none
};

/// The bonuses for purchases, in levels of which one is drawn: "iapBonus". For scripts.
class IapBonusDataMgr : public DataMgrSingleton<IapBonusDataMgr> {
public:
    /// Draws so many bonuses of one level. The draw stays the same until it is removed.
    std::vector<BonusItem> GetRandomBonus(int cnt, bool ignoreCrystal, int& level) const;
    void RemoveRandomIapBonusRecord() const;

protected:
    void LoadConfig() override;

private:
    struct Level {
        int level;
        int prob;
        std::vector<BonusItem> items;
    };

    std::vector<Level> _levels;
};

}  // namespace IAP
