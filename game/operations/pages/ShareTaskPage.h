#pragma once

#include "game/operations/ActivityRewardModel.h"
#include "game/operations/ShareRwdProfile.h"
#include "game/operations/pages/ActivityPage.h"
#include "game/ui/binding/Collection.h"

/// Base of the pages of activities that reward who shares photos of his planes.
class ShareTaskPage : public ActivityPage {
public:
    UIBinding::Property<engine::Text> Target;  // what is asked
    UIBinding::Property<engine::Text> Plane;   // the picture of the player's plane
    UIBinding::IntProperty State;              // a RewardTaskState
    UIBinding::FloatProperty Progress;         // from 0 to 1
    UIBinding::Property<engine::Text> ProgressStr;
    UIBinding::Collection<ActivityRewardModel> RewardList;

    /// Leads to where photos are taken, or takes the reward.
    void OnTapGo();

protected:
    void Refresh() override;
    void RefreshState() override;

    virtual ShareRwdProfile& Record() const = 0;
};

class Activity_DailyShare : public ShareTaskPage {
protected:
    DailyShareProfile& Record() const override;
};
class Activity_FestivalShare : public ShareTaskPage {
protected:
    FestivalShareProfile& Record() const override;
};
