#pragma once

#include "game/operations/pages/ActivityPage.h"
#include "game/operations/pages/SignInItem.h"

/// The rewards for a new player's first days, and the way to them.
class Activity_RegisterReward : public ActivityPage {
public:
    UIBinding::Collection<SignInItem> ItemList;

    void OnTapGo();

protected:
    engine::Text DescriptionTag() const override;
    void Refresh() override { RefreshState(); }
    void RefreshState() override;
};
