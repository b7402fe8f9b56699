#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "game/battle/flight/effects/ShakeType.h"

/// Shakes the camera behind the player's plane, for one reason. Such nodes hang one in the other.
class CameraOffsetControl : public engine::Component {
public:
    ShakeType shakeType = ShakeType::ShootByCannon;

    void OnCreated() override;
    void OnDestroyed() override;

    void OnShakeCameraBegin(ShakeType type);
    void OnShakeCameraEnd(ShakeType type);
    void EndShake();

private:
    /// Strong shakes go on in real time: they are seen while the game stands still, too.
    engine::Tween* Shake(const engine::Vector3& reach, float seconds);
    engine::Routine MovieShake();

    engine::Ref<engine::Tween> _shake;
    engine::Vector3 _orgPosition;
    bool _isShaking = false;
};
