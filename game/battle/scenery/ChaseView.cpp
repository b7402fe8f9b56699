/*
 * Lets the camera trail a plane softly, in LateUpdate, so that it follows the plane's movement of
 * the same frame. The plane must be set before Start, which jumps straight to Goal.
 */
#include "game/battle/scenery/ChaseView.h"

#include "engine/scene/Time.h"

using namespace engine;

Vector3 ChaseView::Goal() const {
    // The height goes along the world's up, so the camera doesn't swing round when the plane
    // rolls.
    return plane->Position() - plane->Forward() * distance + Vector3::Up * height;
}

void ChaseView::LateUpdate() {
    if (!plane) return;
    Object()->SetPosition(
        Vector3::SmoothDamp(Object()->Position(), Goal(), _velocity, smoothTime, Time::Delta()));
    Object()->LookAt(plane->Position() + plane->Forward() * 30 + Vector3::Up * 3);
}
