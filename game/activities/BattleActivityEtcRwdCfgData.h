#pragma once

#include "game/common/Dictionaries.h"
#include "game/config/ICfgData.h"

/// What battle events give besides their battles: battleActivityBoxMap.json.
class BattleActivityEtcRwdCfgData : public ICfgData {
public:
    /// The chest that grows with the battles won in the event; -1 when there is none.
    int GetActivityBoxId(const engine::Text& activityName) const;

    void LoadConfig() override;

private:
    StringIntDictionary _boxes;
};
