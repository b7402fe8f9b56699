#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Lies over the HUD in the first flight. Moving signs show how to do what the lesson asks for: how to tilt
/// the device, where to push the stick, what to tap, or which key to press. Its button leaves the flight.
class HUDTutorialPage_UGUI : public AbstractPage {
public:
    struct Sign {
        engine::Ref<engine::SceneObject> item;
        engine::Text control = "";  // the path of what is touched below the HUD, where the sign shows
        engine::Text steers = "";   // for signs about steering: Left, Up or Right
    };
    std::vector<Sign> signs;

    /// For how much of the time that the lesson asks for the player has steered, from 0 to 1.
    UIBinding::FloatProperty Progress;
    /// Whether signs show keys, and which one is to be pressed.
    UIBinding::BoolProperty HasKeyboard;
    UIBinding::Property<engine::Text> Key;

    /// Shows the sign of this name, and no other one.
    void Warn(std::string_view name);
    /// Hides all signs.
    void Clear();

    void OnTapSkip();

    void LateUpdate() override;

protected:
    void OnCreate() override { Clear(); }

private:
    engine::Ref<engine::SceneObject> _shown;
    engine::Ref<engine::SceneObject> _control;  // what the shown sign lies on; not every one does
};
