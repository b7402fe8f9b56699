/*
 * Turns a cloud to the battle camera and sets its opacity by the distance between them. Start
 * builds the sprite and takes its colour from the CloudManager above it, which must have read the
 * terrain's table by then; without a manager the cloud is white.
 */
#include "game/battle/scenery/CloudController.h"

#include "engine/maths/Random.h"
#include "engine/render/Camera.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/net/LevelLoader.h"
#include "game/battle/scenery/CloudManager.h"

using namespace engine;

namespace {

/// Makes a picture one unit wide, so that an object's scale is its size.
Ref<Sprite> WholePicture(Texture* texture) {
    auto sprite = Make<Sprite>();
    const auto width = static_cast<float>(texture->Width()), height = static_cast<float>(texture->Height());
    sprite->texture = texture;
    sprite->rect = {0, 0, width, height};
    // With the width as the scale, a picture of 512 by 256 becomes 1 by 0.5 units.
    sprite->pixelsPerUnit = width;
    return sprite;
}

}  // namespace

void CloudController::Start() {
    if (!CloudSprite) CloudSprite = Object()->Get<SpriteRenderer>();
    CloudSprite->sprite = WholePicture(picture);
    const auto* manager = Object()->GetInParents<CloudManager>();
    CloudSprite->color = manager ? manager->CloudColor : Color(1, 1, 1, 1);
    // Stays invisible until Update has worked out an opacity, so a near cloud doesn't flash up.
    CloudSprite->color.a = 0;
}

void CloudController::Update() {
    if (!CloudSprite->IsVisible() || !LevelLoader::Inst()->FinishLoadBattlefield()) return;
    const Camera* camera = CameraManager::BattleCamera();
    if (!camera) return;
    const Vector3 view = camera->Object()->Position();
    Object()->LookAt(view);
    CloudSprite->color.a = OpacityAt((view - Object()->Position()).SquaredLength()) * MaxAlpha;
}

float CloudController::OpacityAt(float distance) {
    // The limits are the squares of 500, 2000 and 3000. At 250 the result is 62,500 / 250,000 =
    // 0.25, from 500 to 2000 it is 1, at 2500 it is 1 - 2.25 / 5 = 0.55, and from 3000 on 0.
    if (distance > StandDis) return std::max(1 - (distance - StandDis) / (ShowDis - StandDis), 0.0f);
    return std::min(distance / UnShowDis, 1.0f);
}
