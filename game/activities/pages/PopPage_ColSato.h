#pragma once

#include "game/activities/GM_ColSatoProfile.h"
#include "game/activities/pages/OfficerPage.h"

/// The page of the battles against Colonel Sato.
class PopPage_ColSato : public OfficerPage {
protected:
    GM_ColSatoProfile& Record() const override;
    engine::Text StoredPlane(PlaneCategory category) const override;
    const char* Building() const override;
    Status StatusInPeriod() const override;
};
