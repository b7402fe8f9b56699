#pragma once

#include "game/activities/LimitedTimeActivityCfgData.h"
#include "game/basemap/buildings/EventBuilding.h"
#include "game/config/ActMode.h"

/// The building of events against other players, which take place one at a time. An event with rewards that
/// wait comes first.
class PaidEventBuilding : public EventBuilding {
public:
    UIBinding::Property<engine::Text> Icon;

protected:
    void ShowWaitingReward(const engine::Text& event);
    void ShowEvent(const engine::Text& event, const char* timeText, double timeTo);
};

/// The arena of the weekly cups.
class UGUIMapBuilding_CommonPayActivity : public PaidEventBuilding {
public:
    void Start() override;
    void RefreshUI() override;

protected:
    const char* Page() const override { return "PopPage_CPA"; }
    PageParam ParamForPage() const override { return {{"actMode", bindActMode}}; }

private:
    ActMode bindActMode = ActMode::None;
};

/// The building of the challenges that are open on certain days.
class UGUIMapBuilding_LimitedTimeActivity : public PaidEventBuilding {
public:
    void Start() override;
    void RefreshUI() override;

protected:
    const char* Page() const override { return "PopPage_CLGSC"; }
    PageParam ParamForPage() const override { return {{"gameMode", curGameMode}}; }

private:
    GameMode curGameMode = GameMode::Null;
};
