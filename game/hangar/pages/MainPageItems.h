#pragma once

#include "game/config/PlaneCategory.h"
#include "game/ui/binding/ItemContext.h"

/// The tab of a category of planes.
class PlaneCategoryModel : public UIBinding::ItemContext {
public:
    PlaneCategory category = PlaneCategory::None;
    UIBinding::Property<engine::Text> Label;
    UIBinding::BoolProperty Selected;
    UIBinding::IntProperty SubscriptValue;  // how many planes the player could buy and has not looked at
};

/// A plane of the category, shown as a dot.
class IdxDotModel : public UIBinding::ItemContext {
public:
    static constexpr engine::Vector3 DotSize = engine::Vector3::One;
    static constexpr engine::Vector3 DotChoseSize{1.5f, 1.5f, 1.5f};

    int Idx = 0;
    UIBinding::BoolProperty Selected;
    UIBinding::ColorProperty Col;
    UIBinding::Vector3Property Scale;
    UIBinding::BoolProperty IsNew;  // whether it is one of those that the category's mark counts
};
