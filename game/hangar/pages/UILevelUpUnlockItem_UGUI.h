#pragma once

#include "game/ui/binding/ItemContext.h"
#include "game/ui/binding/Property.h"

/// A feature or a plane that a new level opens.
class UILevelUpUnlockItem_UGUI : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Msg;
    UIBinding::Property<engine::Text> Icon;  // only for features
    UIBinding::Property<engine::Text> PlanePicture;
};
