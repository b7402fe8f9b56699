#pragma once

#include "game/battle/ground/EtcUnitAttrData.h"
#include "game/battle/units/SpecificType.h"
#include "game/config/DataMgrSingleton.h"

/// How strong units on the ground are. None for a grade that the table lacks.
class EtcUnitAttrMgr : public DataMgrSingleton<EtcUnitAttrMgr> {
public:
    const AAGunAttr* GetAAGunAttr(int level) const;
    const AAMissileAttr* GetAAMissileAttr(int level) const;
    const BalloonBombAttr* GetBalloonBombAttr(int level) const;
    const RadarUnitAttr* GetRadarUnitAttr(int level) const;
    int GetKillEtcUnitRewardGold(SpecificType specificType, int level) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<EtcUnitAttrData> _etcUnitAttrData;
};
