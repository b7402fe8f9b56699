#pragma once

#include "game/config/ICfgData.h"

/// How often players can fight Doctor Ghost: drGhostPeriod.json.
class DrGhostCfgData : public ICfgData {
public:
    /// The seconds until a used battle is available again.
    int CoolingInterval() const { return _coolingInterval; }
    int AttackTimes() const { return _attackTimes; }
    /// The highest wave that is shown as the player's record.
    int MaxWave() const { return _maxWave; }

    void LoadConfig() override;

private:
    int _coolingInterval = 0;
    int _attackTimes = 0;
    int _maxWave = 0;
};
