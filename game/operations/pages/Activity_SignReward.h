#pragma once

#include "game/operations/pages/ActivityPage.h"
#include "game/operations/pages/SignInItem.h"

/// The rewards for the days of this week, and the way to them.
class Activity_SignReward : public ActivityPage {
public:
    UIBinding::Collection<SignInItem> ItemList;

    void OnTapGo();

protected:
    engine::Text DescriptionTag() const override;
    void Refresh() override { RefreshState(); }
    void RefreshState() override;
};
