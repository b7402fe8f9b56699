#pragma once

#include "engine/maths/Vector2.h"
#include "engine/maths/Vector3.h"
#include "game/ui/binding/ItemContext.h"

/// One reward of an activity, as a small picture with its amount. A tap explains it.
class ActivityRewardModel : public UIBinding::ItemContext {
public:
    engine::Text reward = "";  // such as "LT-ID-C01:3"

    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Amount;
    UIBinding::Property<engine::Text> CatIcon;  // for the category of a plane's blueprints
    UIBinding::BoolProperty HasCat;
    UIBinding::Property<engine::Vector3> IconScale;
    UIBinding::Property<engine::Vector3> IconEuler;  // in degrees

    // Where its picture is; ActivityRewardView tells it.
    UIBinding::Property<engine::Vector3> RewardPos;
    UIBinding::Property<engine::Vector2> RewardSize;

    void Click() override;
};
