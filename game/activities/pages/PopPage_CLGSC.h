/*
 * Declares a paid event page that is opened with a game mode and keeps it as its only state; the
 * overrides derive the record, the period and the reports from it.
 */
#pragma once

#include "game/activities/LimitedTimeActivityRecordItem.h"
#include "game/activities/pages/PaidEventPage.h"

/// The page of the challenges that are open on certain days.
class PopPage_CLGSC : public PaidEventPage {
public:
    struct Params {
        GameMode gameMode = GameMode::Null;
    };

protected:
    void OnRefresh() override;

    LimitedTimeActivityRecordItem& Record() const override;
    GameMode Mode() const override { return gameMode; }
    const char* Building() const override;
    PeriodStatus CalcPeriod(double& timeTo) const override;
    void Join(const Cost& price) override;
    void ReceiveBox() override;

private:
    // Stays Null until OnRefresh has read the parameter.
    GameMode gameMode = GameMode::Null;
};
