#pragma once

#include "game/activities/GM_LtGenVictorProfile.h"
#include "game/activities/pages/OfficerPage.h"

/// The page of the battles against General Victor, with the chest that grows with each stage.
class PopPage_LtGenVictor : public OfficerPage {
public:
    void OnTapReceive();

protected:
    GM_LtGenVictorProfile& Record() const override;
    engine::Text StoredPlane(PlaneCategory category) const override;
    const char* Building() const override;
    Status StatusInPeriod() const override;
};
