#pragma once

#include "engine/scene/Routine.h"
#include "game/operations/pages/ActivityPage.h"
#include "game/operations/pages/ActivityTargetModel.h"

/// Base of the pages of activities that ask for several things, each with its rewards.
class ActivityTargetsPage : public ActivityPage {
public:
    UIBinding::Collection<ActivityTargetModel> TargetList;

protected:
    void OnBringIn() override;

    /// Shows a target for each of the rewards, which are as in the activity's table.
    void ShowRewards(const std::vector<engine::Text>& rewards);
    /// The target to which the list scrolls when the page opens: the first reward that can be taken.
    virtual int FirstToShow() const;
    /// Runs when the player taps the target at this place.
    virtual void OnTapTarget(int index) = 0;

private:
    engine::Routine ScrollToFirst();
    void TargetList_OnItemSelect(UIBinding::ItemContext* target);
};
