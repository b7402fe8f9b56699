#pragma once

#include "game/ui/pages/AbstractPage.h"

/// Lies over the HUD in the first flight. Moving signs show what the lesson asks for: how to tilt the device,
/// where to push the stick, what to tap. Its button leaves the flight.
class HUDTutorialPage_UGUI : public AbstractPage {
public:
    /// A sign, and the control of the HUD at which it shows; none for those that have a place of their own.
    struct Sign {
        engine::Ref<engine::SceneObject> item;
        engine::Text control = "";  // the path below the HUD
    };
    std::vector<Sign> signs;

    /// Shows the sign of this name.
    void Warn(std::string_view name);
    /// Hides all signs.
    void Clear();

    void OnTapSkip();

private:
    static engine::Vector3 MiddleOf(std::string_view control);
};
