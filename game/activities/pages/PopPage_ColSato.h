#pragma once

#include "game/activities/pages/OfficerPage.h"

/// Colonel Sato's lessons.
class PopPage_ColSato : public OfficerPage {
protected:
    OfficerProfile& Record() const override;
    engine::Text StoredPlane(PlaneCategory category) const override;
    const char* Building() const override;
    Status StatusInPeriod() const override;
};
