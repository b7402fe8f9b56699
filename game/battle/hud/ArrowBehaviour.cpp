/*
 * Turns a sprite on the HUD towards an object in the world: Point stores the two objects, and
 * OnUpdate then hides the arrow or sets its angle, its place on the ring and its size.
 */
#include "game/battle/hud/ArrowBehaviour.h"

#include <cmath>

#include "engine/scene/Time.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/battle/units/UnitManager.h"

using namespace engine;

void ArrowBehaviour::Point(SceneObject* from, SceneObject* at) {
    _src = from;
    _target = at;
}

void ArrowBehaviour::SetMissileArrow(const UnitManager& player, SceneObject* missile) {
    Point(player.Keeper->Root, missile);
}

bool ArrowBehaviour::OnUpdate() {
    const bool wasHidden = !IsVisible();
    const bool isThere = _src && _src->IsActive() && _target && _target->IsActive();
    SetVisible(isThere);
    if (!isThere) return false;

    constexpr float TurnSpeed = 5;
    // An arrow that was hidden takes its direction at once, or it would sweep in from an old
    // angle.
    const float turn = wasHidden ? 1 : TurnSpeed * Time::Delta();
    _lastRotateZAngle = LerpAngle(_lastRotateZAngle, DirectionOnScreen(), turn);
    Object()->SetLocalAngles({0, 0, _lastRotateZAngle});
    if (Oval.x > 0) KeepToOval();
    if (IconBox) IconBox->SetLocalRotation(Object()->LocalRotation().Inverse());

    constexpr float FarAway = 2000;
    const float part = Vector3::Distance(_src->Position(), _target->Position()) / FarAway;
    // At a distance of 1000 this is 1.5 - 0.25, cut to 1.2; at 2000 it is 0.5, raised to 0.8.
    ArrowSprite->Object()->SetLocalScale(Vector3::One * Clamp(1.5f - part * part, 0.8f, 1.2f));
    return true;
}

float ArrowBehaviour::DirectionOnScreen() const {
    const SceneObject* camera = CameraManager::Inst()->CurrentCamera()->Object();
    Vector3 way = camera->PointToLocal(_target->Position());
    if (way.z < 0) way.x *= 3;  // moves what is behind the camera to the side of the screen
    // atan2 counts from the right, so up is 90 - 90 = 0 and left is 180 - 90 = 90.
    return std::atan2(way.y, way.x) * ToDegrees - 90;
}

void ArrowBehaviour::KeepToOval() {
    const float angle = _lastRotateZAngle * ToRadians;
    // The radius of an ellipse at this angle: Oval.y at 0 degrees, Oval.x at 90.
    const float distance = 1 / Vector2(std::sin(angle) / Oval.x, std::cos(angle) / Oval.y).Length();
    ArrowSprite->Frame()->SetAnchoredPosition({0, distance});
}
