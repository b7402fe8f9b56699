/*
 * Copies the far camera's settings in each LateUpdate, after that frame's updates have changed
 * them.
 */
#include "game/battle/scenery/NearCameraControl.h"

void NearCameraControl::LateUpdate() {
    _nearCamera->SetEnabled(farCamera->Enabled());
    _nearCamera->fieldOfView = farCamera->fieldOfView;
    _nearCamera->SetDrawOrder(farCamera->DrawOrder() + 1);
}
