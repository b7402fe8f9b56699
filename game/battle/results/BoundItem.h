#pragma once

#include "engine/tween/Tween.h"
#include "game/common/RewardWorth.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/binding/Property.h"

/// A reward on the page with a battle's result: a picture, and its amount or a word in its place.
class BoundItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> IconName;
    UIBinding::Property<engine::Text> RewardNum;
    UIBinding::ColorProperty RewardNumColor;
    UIBinding::Property<engine::Text> TopText;  // what it is for
    UIBinding::ColorProperty WorthColor;

    void Show(const engine::Text& icon, RewardWorth worth, const engine::Text& topText = "");
    /// The amount is still to be counted.
    void SetAmount(int amount);

    /// Counts up to the amount.
    void CountUp();
    /// Shows all of it at once.
    void Complete();

private:
    void ShowAmount(int amount);

    int _amount = 0;  // 0 with a word
    engine::Ref<engine::Tween> _counting;
};
