/*
 * Each frame tests a point 70 above the ship's origin against the camera's picture, then shows
 * either the sign there or the arrow. Without ship or player the whole object is switched off.
 */
#include "game/battle/hud/ShipTargetRect.h"

#include "engine/render/Camera.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/ui/widgets/ScreenHelper.h"

using namespace engine;

void ShipTargetRect::LateUpdate() {
    constexpr float MastHeight = 70;
    SceneObject* player = BattlefieldUnitsMgr::Inst()->Player();
    if (!_ship || !player) return SetVisiable(false);
    const Vector3 top = _ship->Position() + MastHeight * Vector3::Up;
    const Vector3 seen = CameraManager::BattleCamera()->WorldToViewport(top);
    // Clamping changes nothing exactly when the value lies from 0 to 1.
    const bool isInSight = seen.z > 0 && Clamp01(seen.x) == seen.x && Clamp01(seen.y) == seen.y;
    Sign->SetActive(isInSight);
    if (isInSight) {
        Arrow->SetVisible(false);
        return Rectangle::Of(Sign)->SetAnchoredPosition(ScreenHelper::Inst()->ViewToUISpace(seen.XY()));
    }
    Arrow->Point(player, _ship);
    Arrow->OnUpdate();
}
