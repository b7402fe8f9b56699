/*
 * Declares a paid event page whose answers depend on one ActMode, while its game mode is fixed.
 */
#pragma once

#include "game/activities/CommonPayActivityRecordItem.h"
#include "game/activities/pages/PaidEventPage.h"

/// The page of the weekly cups: two against two, with planes of one category.
class PopPage_CPA : public PaidEventPage {
public:
    struct Params {
        // Whoever opens the page has to set this, as it has no default; None makes the page close.
        ActMode actMode;
    };

protected:
    void OnRefresh() override;

    CommonPayActivityRecordItem& Record() const override;
    GameMode Mode() const override { return GameMode::PHOTON_VER_2V2; }
    ActMode Cup() const override { return displayActMode; }
    const char* Building() const override;
    PeriodStatus CalcPeriod(double& timeTo) const override;
    // The category is derived from the cup on each call, so it can't disagree with displayActMode.
    PlaneCategory NeededPlanes() const override { return CategoryOf(displayActMode); }
    engine::Text StoredPlane(PlaneCategory category) const override;
    void Join(const Cost& price) override;
    void ReceiveBox() override;

private:
    ActMode displayActMode = ActMode::None;
};
