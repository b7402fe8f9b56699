#include "game/battle/units/PlaneActionBase.h"

#include "game/battle/net/CloudMsgKey.h"
#include "game/common/Extensions.h"

using namespace engine;

void PlaneActionBase::InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) {
    UnitActionBase::InitUnitAction(parameters, unitManager);
    PlaneProperty = Extensions::Get<Ref<::PlaneProperty>>(parameters, CloudMsgKey::unitProperty);
    CannonProperty = Extensions::Get<Ref<::CannonProperty>>(parameters, CloudMsgKey::cannonProperty);
    MissileProperty = Extensions::Get<Ref<::MissileProperty>>(parameters, CloudMsgKey::missileProperty);
    PlaneCode = Extensions::Get<Text>(parameters, CloudMsgKey::unitCode);
    Cannon = CannonProperty->WeaponName;
    Missile = MissileProperty->WeaponName;
}

void PlaneActionBase::UpdateUnitProperty(::UnitProperty* unitProperty) {
    auto* planeProperty = dynamic_cast<::PlaneProperty*>(unitProperty);
    if (!planeProperty) throw Error("a plane needs the properties of a plane");
    UnitActionBase::UpdateUnitProperty(planeProperty);
    PlaneProperty = planeProperty;
}
