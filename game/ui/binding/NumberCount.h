#pragma once

#include "engine/tween/Tween.h"
#include "game/ui/binding/Property.h"

/// Lets a number on a page count up or down to its new value. Each call ends the count before.
class NumberCount {
public:
    /// Shows the value at once, as a page does when it opens.
    void Show(UIBinding::IntProperty& shown, int value);
    /// Returns whether there is anything to count.
    bool Start(engine::Shared* owner, UIBinding::IntProperty& shown, int value, float seconds);
    /// A value on its way to another one, without the digits that would only flicker: 234, not 234.03.
    static float Passing(float value, float end);

private:
    engine::Ref<engine::Tween> _running;
};
