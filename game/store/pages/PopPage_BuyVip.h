#pragma once

#include "engine/scene/Routine.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

struct VipCfgInfo;

/// Sells a membership, and shows how long the present one lasts.
class PopPage_BuyVip : public AbstractPage {
public:
    struct Params {
        int id = 0;
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Day;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::IntProperty CostVal;
    UIBinding::BoolProperty MoneyEnough;
    UIBinding::BoolProperty InEffect;  // whether the player is a VIP now
    UIBinding::Property<engine::Text> LeftTime;

    int vipId = 0;

    /// The length of a membership: "7 days".
    static engine::Text DescribeLength(const VipCfgInfo& offer);

    void Refresh();
    void RefreshPerSec();
    void OnTapBuy();
    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override;
    void OnDismiss() override { Param.Clear(); }

private:
    const VipCfgInfo* Offer() const;
    void OnPaid();
    engine::Routine CountDown();
};
