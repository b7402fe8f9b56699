/*
 * Sets up a ground unit from the room's parameters; weapons it lacks stay null, and a missing
 * grade is 0.
 */
#include "game/battle/ground/GroundUnitAction.h"

#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/common/Extensions.h"

using namespace engine;

void GroundUnitAction::InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) {
    UnitActionBase::InitUnitAction(parameters, unitManager);
    CannonProperty =
        Extensions::TryGet<Ref<::CannonProperty>>(parameters, CloudMsgKey::cannonProperty, nullptr);
    MissileProperty =
        Extensions::TryGet<Ref<::MissileProperty>>(parameters, CloudMsgKey::missileProperty, nullptr);
    _grade = Extensions::TryGet(parameters, CloudMsgKey::grade, 0);
    HP = UnitProperty->OriginalHP;
    // Comes after the weapons and HP are set; turrets override it to prepare their timers.
    UpdateUnitProperty(UnitProperty);
}
