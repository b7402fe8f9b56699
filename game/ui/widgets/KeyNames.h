#pragma once

#include "engine/scene/SceneObject.h"

/// What the player's keyboard calls the keys, for hints such as "Press {0}". Show them while
/// Input::HasKeyboard() is true.
class KeyNames {
public:
    /// The key that stands for a finger on this element; empty when there is none.
    static engine::Text Touching(const engine::SceneObject* element);
    /// The keys that steer: "W A S D".
    static engine::Text Steering();
    /// The name of a key in the player's language, where the engine calls it "Left Shift", or its letter on
    /// his keyboard.
    static engine::Text Of(const engine::Text& key);
};
