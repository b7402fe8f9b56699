/*
 * Holds the data that the list benchmark binds: a collection of rows with two values each.
 */
#pragma once

#include "game/ui/binding/Collection.h"
#include "game/ui/binding/Property.h"

class PlaneRow : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Name;
    UIBinding::IntProperty Level;
};

class HangarModel : public engine::Shared {
public:
    UIBinding::Collection<PlaneRow> Planes;
};
