/*
 * Copies the current camera's position and rotation on each LateUpdate, so the sound follows
 * camera changes.
 */
#include "game/battle/flight/BattleListener.h"

#include "game/battle/flight/CameraManager.h"

using namespace engine;

void BattleListener::LateUpdate() {
    const SceneObject* view = CameraManager::Inst()->CurrentCamera()->Object();
    Object()->SetPosition(view->Position());
    Object()->SetRotation(view->Rotation());
}
