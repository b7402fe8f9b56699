#pragma once

#include "game/ui/binding/ItemContext.h"

/// The blueprints that two neighbouring leagues bring.
class BpIntroItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> PVP;
    UIBinding::Property<engine::Text> COM;
    UIBinding::BoolProperty Active;  // whether there is a second icon
    UIBinding::Property<engine::Text> Icon1;
    UIBinding::Property<engine::Text> Icon2;
    UIBinding::ColorProperty BKGColor;
};
