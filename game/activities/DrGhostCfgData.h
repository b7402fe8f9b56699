#pragma once

#include "game/config/ICfgData.h"

/// How often one may fight Doctor Ghost: drGhostPeriod.json.
class DrGhostCfgData : public ICfgData {
public:
    /// Until one of the battles used comes back, in seconds.
    int CoolingInterval() const { return _coolingInterval; }
    int AttackTimes() const { return _attackTimes; }
    /// The highest that the player can boast of.
    int MaxWave() const { return _maxWave; }

    void LoadConfig() override;

private:
    int _coolingInterval = 0;
    int _attackTimes = 0;
    int _maxWave = 0;
};
