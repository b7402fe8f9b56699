#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "game/battle/flight/effects/ShakeType.h"

/// Shakes the camera behind the player's plane, for one ShakeType. There is a node for each of them, one
/// inside the other.
class CameraOffsetControl : public engine::Component {
public:
    ShakeType shakeType = ShakeType::ShootByCannon;

    void OnCreated() override;

    void OnShakeCameraBegin(ShakeType type);
    void OnShakeCameraEnd(ShakeType type);
    void EndShake();

private:
    /// Strong shakes follow the real time, so they are also seen while the game is paused.
    engine::Tween* Shake(const engine::Vector3& reach, float seconds);
    engine::Routine MovieShake();

    engine::Ref<engine::Tween> _shake;
    engine::Vector3 _orgPosition;
    bool _isShaking = false;
};
