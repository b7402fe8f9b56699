#pragma once

#include "game/social/TeamGift.h"
#include "game/ui/binding/ItemContext.h"
#include "game/ui/binding/Property.h"

/// A gift that a member has bought for the team. Pages that show it refresh it every second.
class GiftModel : public UIBinding::ItemContext {
public:
    enum ReceiveState { Waiting, NoneLeft, Received };

    UIBinding::IntProperty Quantity;
    /// How many gifts the team has; the page sets it.
    UIBinding::IntProperty GiftCount;
    /// Whether the player has bought it himself.
    UIBinding::BoolProperty YouAreTycoon;
    UIBinding::Property<engine::Text> TycoonName;
    UIBinding::BoolProperty IsVip;
    UIBinding::IntProperty State;  // a ReceiveState
    UIBinding::BoolProperty CanReceive;
    UIBinding::Property<engine::Text> LeftCountStr;
    UIBinding::Property<engine::Text> LeftTime;
    UIBinding::BoolProperty Visible;

    void SetUp(const TeamGift& gift);
    void UpdatePerSec();

    void OnTapReceive() const;
    void OnTapInfo() const;

private:
    TeamGift _gift;
    int64_t vipEndTime = 0;  // of the buyer
};
