#pragma once

#include "game/ui/binding/ItemContext.h"

/// One attribute of a plane as a bar, with the value that every plane has and that of this one. Its template
/// is AttrBar.
class AttrProgressModel : public UIBinding::ItemContext {
public:
    UIBinding::FloatProperty BasicProgress;
    UIBinding::FloatProperty OwnProgress;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> AttrName;
    UIBinding::Property<engine::Text> AttrVal;
    // The bar's place on the screen, which its template sets.
    UIBinding::Property<engine::Vector3> Pos;
    UIBinding::Property<engine::Vector2> SelfSize;

    /// Explains the attribute in a bubble.
    void Click() override;
};
