#include "game/battle/combat/SpriteAnimationControl.h"

#include "game/battle/flight/CameraManager.h"

using namespace engine;

void SpriteAnimationControl::OnCreated() {
    _animation = Object()->Need<SpriteAnimation>();
    _renderer = Object()->Need<SpriteRenderer>();
}

void SpriteAnimationControl::Play() {
    _animation->SetOn(false);
    _animation->SetOn(true);
    FaceCamera();
}

void SpriteAnimationControl::Update() {
    if (_renderer->IsVisible()) FaceCamera();
}

void SpriteAnimationControl::FaceCamera() {
    const Camera* camera = CameraManager::Exist() ? CameraManager::Inst()->CurrentCamera() : nullptr;
    if (!camera) return;
    const Vector3 view = camera->Object()->Position();
    Object()->LookAt({view.x, Object()->Position().y, view.z});
}
