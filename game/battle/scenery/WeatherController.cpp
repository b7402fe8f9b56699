/*
 * Clears only depth, so the battle's picture stays beneath the weather, and copies the current
 * camera's rotation after the frame's updates, but not its position.
 */
#include "game/battle/scenery/WeatherController.h"

#include "game/battle/flight/CameraManager.h"

using namespace engine;

void WeatherController::OnCreated() {
    WeatherCamera->clearMode = ClearMode::Depth;
    WeatherCamera->SetEnabled(true);
}

void WeatherController::LateUpdate() {
    if (CameraManager::Exist())
        Object()->SetRotation(CameraManager::Inst()->CurrentCamera()->Object()->Rotation());
}
