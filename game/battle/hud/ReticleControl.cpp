/*
 * Each frame projects a point straight ahead of the player's plane onto the screen and puts the
 * reticle there. Without a camera or plane, or during the entrance, it is parked far above the
 * screen.
 */
#include "game/battle/hud/ReticleControl.h"

#include "engine/ui/Rectangle.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/ui/widgets/ScreenHelper.h"

using namespace engine;

namespace {

constexpr Vector2 InvisiblePoint{0, 10000};

Vector2 PlaceOf(float distance) {
    const Camera* camera = CameraManager::BattleCamera();
    const SceneObject* plane = BattlefieldUnitsMgr::Inst()->Player();
    if (!camera || !plane || EnterAnimMgr::IsPlayingNow()) return InvisiblePoint;
    const Vector3 aim = camera->WorldToScreen(plane->Position() + distance * plane->Forward());
    // Points behind the camera would project to a false, mirrored place.
    return aim.z > 0 ? ScreenHelper::Inst()->ScreenToUISpace(aim.XY()) : InvisiblePoint;
}

}  // namespace

// After the camera has moved.
void ReticleControl::LateUpdate() { Rectangle::Of(*this).SetAnchoredPosition(PlaceOf(Distance)); }
