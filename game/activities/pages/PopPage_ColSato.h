#pragma once

#include "game/activities/GM_ColSatoProfile.h"
#include "game/activities/pages/OfficerPage.h"

/// The page of the battles against Colonel Sato.
class PopPage_ColSato : public OfficerPage {
public:
    /// Not while a wingman is sought, for whom the plane is already chosen.
    void OnTapChoosePlane() override;

protected:
    GM_ColSatoProfile& Record() const override;
    engine::Text StoredPlane(PlaneCategory category) const override;
    const char* Building() const override;
    Status StatusInPeriod() const override;
};
