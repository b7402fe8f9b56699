/*
 * Fills in the PlaneMotion for the player's plane. Changes of speedStatus arrive as messages,
 * while Update fetches the rest each frame: speed from the plane's action, stick from the input
 * and push from the flight control. When one of these sources is absent, its value stays as it
 * was.
 */
#include "game/battle/flight/effects/PlayerMotion.h"

#include "game/battle/flight/ControlInputMgr.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/battle/flight/FlyControl.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/PlayerPlaneHierarchyKeeper.h"
#include "game/battle/units/UnitProperty.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

void PlayerMotion::OnCreated() {
    _keeper = Object()->Need<PlayerPlaneHierarchyKeeper>();
    Listen(MessengerName::MSG_InUpSpeed, &PlayerMotion::InUpSpeed);
    Listen(MessengerName::MSG_InDownSpeed, &PlayerMotion::InDownSpeed);
    Listen(MessengerName::MSG_InAdjustSpeed, &PlayerMotion::InAdjustSpeed);
}

void PlayerMotion::Update() {
    if (const auto* action = _keeper->PlayerPlaneAction())
        speed = action->GetSpeed() / action->PlaneProperty->NormalSpeed;
    // Dividing by the greatest acceleration turns the output into a share: half of the greatest
    // gives 0.5.
    if (ControlInputMgr::Exist())
        stick = ControlInputMgr::Inst()->Output / FlightAcceleration::maxAcceleration().XY();
    if (const FlyControl* flight = _keeper->PlayerControl->flyControl) push = flight->GravityMovePro();
}
