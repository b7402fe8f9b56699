#pragma once

#include "game/hangar/PlaneAttrCalc.h"
#include "game/ui/binding/ItemContext.h"

/// An attribute of a plane as it is, and as something would make it: the template AttrChange shows it.
class AttrChangeItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Now;
    UIBinding::Property<engine::Text> Then;

    void Show(PlaneAttrType type, const PlaneAttrCalc& now, const PlaneAttrCalc& then);
};
