#pragma once

#include "game/operations/ActivityType.h"
#include "game/operations/LoginRewardProfile.h"
#include "game/operations/pages/SignInItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Base of the pages with a card for each day on which the player gets a reward for logging in.
class LoginRewardsPage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Time;  // from when until when there are these rewards
    UIBinding::Collection<SignInItem> ItemList;
    UIBinding::BoolProperty Signed;  // whether there is nothing more today

    void OnTapSign();
    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override { ItemList.OnItemSelect.Add({this, &LoginRewardsPage::OnTapCard}); }
    void OnBringIn() override;
    void Refresh();

    virtual ActivityType Type() const = 0;
    virtual LoginRewardProfile& Record() const = 0;
    virtual void Receive(int day) = 0;

private:
    void OnActivitiesChanged();
    void OnTapCard(UIBinding::ItemContext* card);
};
