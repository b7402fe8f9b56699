#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"
#include "game/common/Singleton.h"
#include "game/config/PlaneCategory.h"

/// What waits for the player behind the hangar's buttons, as his records say now. Hint marks ask.
class MainUIHintMgr : public Singleton<MainUIHintMgr> {
public:
    /// Planes that he could buy and has not looked at yet, of C, B, A and S.
    engine::OrderedMap<PlaneCategory, int> GetNewPlaneCounts() const;

    // The laboratory

    bool CurPlaneTechCanUpdate(const engine::Text& planeCode) const;
    /// His planes that have the blueprints for their next level.
    int GetBpHintNum() const;
    bool LabHint(const engine::Text& planeCode) const {
        return LabCreateHint(planeCode) || LabInstallHint(planeCode) > 0;
    }
    /// Empty places of the plane that he could fill.
    int LabInstallHint(const engine::Text& planeCode) const;
    bool LabCreateHint(const engine::Text& planeCode) const;
    bool UnlockLabHint() const;

    // The rest

    /// Enemy bases on the map that he has never attacked.
    int GetMapBuildingNewFreshNum() const;
    /// Kinds of battles against others that he could fight and has never opened.
    int GetPvpHintNum() const;
    bool LegendMedalHint() const;
    bool HasNewWeaponOnSaleMsg() const;
    bool QuestionnaireHint() const;
    bool MonthlyHint() const;
    bool IAPPackHint() const;
    void SetIAPPackHint(bool isShown);
};
