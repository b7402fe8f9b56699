#pragma once

#include "game/ui/binding/ItemContext.h"
#include "game/ui/binding/Property.h"

/// A plane in a list: what it looks like, and what kind it is.
class UGUICommonPlaneModel : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> PlaneInfo;  // its class and nature
    UIBinding::Property<engine::Text> PlaneIcon;
    UIBinding::Property<engine::Text> PlaneShortName;
    UIBinding::Property<engine::Text> PlaneName;

    void Show(const engine::Text& planeCode);
};
