/*
 * Turns the turret sideways and tilts the barrel towards one point, each by at most rotateSpeed
 * times the frame's duration per call.
 */
#include "game/battle/ground/VirtualBarrel.h"

#include <cmath>

#include "engine/scene/Time.h"

using namespace engine;

void VirtualBarrel::AimAtTargetPos(const Vector3& targetPos) {
    const Vector3 way = Object()->DirectionToLocal(targetPos - barrelTrans->Position());
    const float side = std::atan2(way.x, way.z) * ToDegrees;
    // Negated, so a target as high as it is far gives -45 degrees.
    const float down = -std::atan2(way.y, std::hypot(way.x, way.z)) * ToDegrees;
    const float most = rotateSpeed * Time::Delta();
    turretTrans->SetLocalAngles({0, MoveTowardsAngle(turretTrans->LocalAngles().y, side, most), 0});
    barrelTrans->SetLocalAngles({MoveTowardsAngle(barrelTrans->LocalAngles().x, down, most), 0, 0});
}
