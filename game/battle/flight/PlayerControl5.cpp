#include "game/battle/flight/PlayerControl5.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

using namespace engine;

void PlayerControl5::StartOfPlayerControl(SpeedControl* speedControl) {
    _speedControl = speedControl;
    IsAerobatic = false;
}

void PlayerControl5::UpdateOfPlayerControl() {
    Object()->Move({0, 0, _speedControl->GetSpeed() * Time::Delta()});
}
