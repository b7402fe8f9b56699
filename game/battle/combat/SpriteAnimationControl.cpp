/*
 * Turns an effect's pictures to the current camera when they start and while they are visible.
 * Without a camera they stay as they are.
 */
#include "game/battle/combat/SpriteAnimationControl.h"

#include "game/battle/flight/CameraManager.h"

using namespace engine;

void SpriteAnimationControl::OnCreated() {
    _animation = Object()->Need<SpriteAnimation>();
    _renderer = Object()->Need<SpriteRenderer>();
}

void SpriteAnimationControl::Play() {
    // Switching off first makes an animation that is still running start again.
    _animation->SetOn(false);
    _animation->SetOn(true);
    FaceCamera(Vector3::Up);
}

void SpriteAnimationControl::Update() {
    if (_renderer->IsVisible()) FaceCamera(Object()->Up());
}

void SpriteAnimationControl::FaceCamera(const Vector3& up) {
    const Camera* camera = CameraManager::Exist() ? CameraManager::Inst()->CurrentCamera() : nullptr;
    if (camera) Object()->LookAt(camera->Object()->Position(), up);
}
