#pragma once

#include "engine/maths/Vector3.h"
#include "engine/scene/Component.h"

/// Flies fast and low over whatever lies around: decks, ships, guns and hills. Sooner or later he crashes.
class LowFlyer : public engine::Component {
public:
    /// He heads straight for the ground.
    bool dives = false;

    void Update() override;
    void OnDestroyed() override;

private:
    /// The next place that he wants to fly over.
    engine::Vector3 ChooseWay(const engine::SceneObject& plane);

    engine::Vector3 _next;
    double _nextChoice = 0;
};
