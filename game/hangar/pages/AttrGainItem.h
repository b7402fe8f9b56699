#pragma once

#include "engine/tween/Tween.h"
#include "game/config/PlaneAttrType.h"
#include "game/ui/binding/ItemContext.h"

/// An attribute of a plane, with the part that improvements have added to it.
class AttrGainItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Value;
    UIBinding::Property<engine::Text> Gain;  // empty when nothing was added

    /// Shows the values. With `counts` the number counts from the old one to the new one.
    void Show(PlaneAttrType type, float value, float gain, bool counts = false);

private:
    void ShowValue(float value);

    PlaneAttrType _type = PlaneAttrType::None;
    float _value = 0;
    engine::Ref<engine::Tween> _count;
};
