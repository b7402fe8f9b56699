#pragma once

#include <vector>

#include "game/operations/BulletinCfgData.h"

/// The bulletins whose rewards the player has taken.
class BulletinProfile {
public:
    std::vector<int> allCheckedBulletin;

    bool IsBulletinChecked(int bulletinId) const;
    /// Returns whether the player can take the reward at this time of his clock.
    bool CanCheck(int bulletinId, const engine::DateTime& now) const;

    // On the player's device.

    /// Those that are open and that he has not dealt with long ago.
    std::vector<const BulletinCfgItem*> GetAllNeedDisplayBulletin() const;
    /// Takes the reward, and asks the server for it.
    void CheckBulletin(int bulletinId);
};
