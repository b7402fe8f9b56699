/*
 * Declares the popup that sells a larger team; the page refreshes its model whenever it is brought
 * in, and the model handles the purchase.
 */
#pragma once

#include "game/store/pages/BaseCostModel.h"

class PopPage_UpgradeTeamModel : public BaseCostModel {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Msg;

    void OnCreated() override;
    void Refresh();
    void OnTapPurchase();

private:
    void OnPaid();

    // Set by Refresh, which must run before a purchase; 0 until then.
    int targetNum = 0;
};

/// Sells places for more members.
class PopPage_UpgradeTeam : public PageWith<PopPage_UpgradeTeamModel> {
protected:
    void OnBringIn() override { StandardModel()->Refresh(); }
};
