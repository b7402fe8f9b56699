#pragma once

#include "engine/Engine.h"
#include "game/battle/units/PlayerPlaneAction.h"

/// Lets the player's plane dive at the sea, and measures whether he is warned in time.
class Dive {
public:
    explicit Dive(const engine::Text& planeCode);

    /// How many seconds after the warning he can still pull up. The dive begins at this height and angle, and
    /// he pushes the stick down by so much, from 0 to 1.
    float TimeToReact(float height, float angle, float push);

private:
    bool Survives(float secondsToReact);
    void Begin();
    void Push(float down) const;

    static constexpr float FrameTime = 1 / 60.0f;

    engine::Engine _engine;
    engine::Text _planeCode;
    engine::Ref<PlayerPlaneAction> _plane;
    float _height = 0;
    float _angle = 0;
    float _push = 0;
};
