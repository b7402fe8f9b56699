#pragma once

#include "game/ui/binding/Collection.h"
#include "game/ui/binding/Property.h"

/// A reward on the page with a battle's result.
class BoundItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> IconName;
    UIBinding::Vector3Property IconScale = engine::Vector3::One;
    UIBinding::Property<engine::Text> RewardNum;  // an amount, or a word in its place
    UIBinding::ColorProperty RewardNumColor = engine::Color::White;
    UIBinding::Property<engine::Text> TopText;  // what it is for
    UIBinding::ColorProperty TopTextColor = engine::Color::White;
};
