#pragma once

#include "engine/tween/Tween.h"
#include "game/common/RewardContentItem.h"
#include "game/ui/binding/ItemContext.h"
#include "game/ui/binding/Property.h"

/// A reward in the list of all that the player got.
class ChestBalanceItemModel : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> FJIcon;  // the picture of a plane
    UIBinding::BoolProperty IsFJ;
    UIBinding::Property<engine::Text> Num;
    UIBinding::BoolProperty IsBlueprint;
    UIBinding::Property<engine::Text> CategorySprite;
    UIBinding::ColorProperty WorthColor;

    void Show(const RewardContentItem& reward);
    void CountUp();

private:
    void ShowAmount(int amount);

    RewardContentItem _reward;
    engine::Ref<engine::Tween> _counting;
};
