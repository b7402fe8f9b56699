#pragma once

#include "game/operations/PeriodCfgData.h"

/// A notice for the player. Some bring him a reward, others lead to a page of the browser.
struct BulletinCfgItem : BasicActivityCfgPeriod {
    engine::Text layout = "";  // "Reward", "Promotion", "Versions", or anything else for a plain notice
    /// The reward, such as "R-ZS:50", the product on that page, or what the notice tells: a gift code.
    engine::Text extraMsg = "";
    int hideAfterCheck = 0;  // seconds after which a read one disappears; 0 for never

    bool IsReward() const { return layout == "Reward"; }
    bool IsPromotion() const { return layout == "Promotion"; }
    /// Whether it tells what new versions brought: announcement.json.
    bool IsOfVersions() const { return layout == "Versions"; }
    void Read(const ConfigRow& row);
};

/// All bulletins. A partner who distributes the game has his own.
class BulletinCfgData : public PeriodCfgData<BulletinCfgItem> {
public:
    /// None when there is no such bulletin.
    const BulletinCfgItem* GetBulletinCfgItem(int bulletinId) const { return GetPeriod(bulletinId); }

protected:
    const char* GetConfigFileName() const override;
};
