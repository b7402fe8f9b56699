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
    UIBinding::Property<engine::Text> TopText;  // what the reward is for
    UIBinding::ColorProperty WorthColor;

    void Show(const engine::Text& icon, RewardWorth worth, const engine::Text& topText = "");
    /// Sets the amount, which is not counted up yet.
    void SetAmount(int amount);

    /// Counts up to the amount on the screen.
    void CountUp();
    /// Shows the whole amount immediately.
    void Complete();

private:
    void ShowAmount(int amount);

    int _amount = 0;  // 0 when there is a word instead
    engine::Ref<engine::Tween> _counting;
};
