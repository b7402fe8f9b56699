#pragma once

#include "game/ui/binding/ItemContext.h"

/// One attribute of a plane as a bar: what every plane has, and what this one has. The template AttrBar shows
/// it.
class AttrProgressModel : public UIBinding::ItemContext {
public:
    UIBinding::FloatProperty BasicProgress;
    UIBinding::FloatProperty OwnProgress;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> AttrName;
    UIBinding::Property<engine::Text> AttrVal;
    // Where the bar is on the screen: its template tells.
    UIBinding::Property<engine::Vector3> Pos;
    UIBinding::Property<engine::Vector2> SelfSize;

    /// Says in a bubble what the bar stands for.
    void Click() override;
};
