#pragma once

#include "game/ui/binding/ItemContext.h"

/// One row in a list of a plane's attributes.
class PlaneAttrModel : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Value;
    UIBinding::BoolProperty Visible;
    UIBinding::Property<engine::Text> Label;
};
