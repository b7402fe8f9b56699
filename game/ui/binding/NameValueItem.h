#pragma once

#include "game/ui/binding/ItemContext.h"
#include "game/ui/binding/Property.h"

/// A row with a name and a value, such as an attribute of a plane.
class NameValueItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Value;
    UIBinding::BoolProperty Active;

    void SetUp(const engine::Text& name, const engine::Text& value, bool active) {
        Name = name;
        Value = value;
        Active = active;
    }
};
