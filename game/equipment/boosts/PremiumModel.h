#pragma once

#include "game/equipment/Premium.h"
#include "game/equipment/boosts/PremiumCostModel.h"
#include "game/hangar/pages/AttrGainItem.h"
#include "game/ui/binding/Collection.h"

/// A boost on the weapon page: what it does, for how long, and its price.
class PremiumModel : public UIBinding::ItemContext {
public:
    Premium data;

    UIBinding::IntProperty Id;  // 0 when the boost is not offered
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Desc;
    UIBinding::Property<engine::Text> LeftTime;
    UIBinding::Property<engine::Text> PurchaseTime;  // the duration that a purchase adds
    UIBinding::BoolProperty HasTime;
    UIBinding::Collection<PremiumCostModel> PriceList;
    UIBinding::Collection<AttrGainItem> Gains;

    void Show(const Premium& offer);
    /// Refreshes the time that is left. True when the boost has ended since the last call.
    bool RefreshTime();
    /// Asks whether the player wants to buy the boost, if he can.
    void Click() override;

    /// Lists what a boost improves on the plane in the hangar, with the weapons that it carries.
    static void ShowGains(PremiumType boost, UIBinding::Collection<AttrGainItem>& gains);
};
