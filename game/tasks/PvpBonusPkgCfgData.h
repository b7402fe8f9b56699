#pragma once

#include "game/config/ICfgData.h"

/// The supply packages for battles against others: pvpBonusPkg.json.
class PvpBonusPkgCfgData : public ICfgData {
public:
    /// How many battles fill a package.
    int Target() const { return _target; }
    /// Seconds from one package to the next.
    int Interval() const { return _interval; }
    /// The points that a package adds to the chest of the day's tasks.
    int Score() const { return _score; }
    int BoxId() const { return _boxId; }

    void LoadConfig() override;

private:
    int _target = 0;
    int _interval = 0;
    int _score = 0;
    int _boxId = 0;
};
