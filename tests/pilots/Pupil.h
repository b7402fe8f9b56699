#pragma once

#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "game/battle/tutorial/HUDTutorialPage_UGUI.h"

/// Somebody who knows nothing, and does only what the screen asks, from his first flight to his first
/// mission. He barely aims.
class Pupil : public engine::Component {
public:
    enum class Means { Fingers, Keys, Tilt };

    Means means = Means::Fingers;
    /// Seconds that he needs to read or understand anything.
    float slowness = 1.5f;
    bool tapsTwice = false;

    void Start() override;

private:
    engine::Routine Play();
    engine::Routine Tap(const engine::SceneObject* element);
    engine::Routine Tap(engine::Vector2 place);
    engine::Routine GoBack();
    engine::Routine EndPauses();
    engine::Routine Fly();
    engine::Routine LookRound();
    engine::Routine Follow(engine::Text sign);
    engine::Routine Choose();
    engine::Routine Stroke(engine::Vector2 way);
    engine::Routine Attack();

    const engine::SceneObject* ShownSign() const;
    /// Pushes the stick, or tilts the device: to the right and up, each from -1 to 1.
    void Steer(const engine::Vector2& push);
    void Hold(const engine::Text& control);
    void LetGo();

    engine::Ref<HUDTutorialPage_UGUI> _signs;
    engine::Vector2 _push;
    engine::Text _held = "";  // the control that he touches
    int _looks = 0;           // how often he has looked round in vain
};
