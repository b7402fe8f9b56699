#pragma once

#include "game/operations/pages/ActivityTargetsPage.h"

/// The level fund: the player buys diamonds once, and gets more for each level that he reaches.
class Activity_Fundation : public ActivityTargetsPage {
public:
    UIBinding::Property<engine::Text> OfferStr;  // how much of the price comes back
    UIBinding::Property<engine::Text> ChargeProgressStr;
    UIBinding::BoolProperty HasPaid;  // enough for the rewards

    void OnTapRecharge();

protected:
    void Refresh() override;
    void RefreshState() override;
    void OnTapTarget(int index) override;
};
