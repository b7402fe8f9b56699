/*
 * Flies an object round a circle that rises and falls twice a lap. Position and heading both come
 * from _angle, so a change to the path needs the same change to the heading.
 */
#include "game/battle/scenery/CirclingFlight.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"

using namespace engine;

void CirclingFlight::Start() {
    _angle = startAngle * ToRadians;
    const auto trail = Assets::Find<Template>("gameetc:Trail");
    for (const char* tip : {"Fighter/TL", "Fighter/TR"})
        if (SceneObject* mount = Object()->Find(tip); mount && trail) Instantiate(trail->root, mount);
}

void CirclingFlight::Update() {
    // Speed over radius is the angle per second: 80 / 150 is about 0.53, a lap in some 12 seconds.
    // fmod keeps the angle small and thus precise.
    _angle = std::fmod(_angle + speed / radius * Time::Delta(), 2 * Pi);
    const Vector3 way(std::cos(_angle) * radius, std::sin(_angle * 2) * climb, std::sin(_angle) * radius);
    const float side = speed > 0 ? 1.0f : -1.0f;
    // The derivative of way by the angle, divided by the radius; side reverses it for a negative
    // speed.
    const Vector3 ahead(-std::sin(_angle) * side, std::cos(_angle * 2) * 2 * climb / radius * side,
                        std::cos(_angle) * side);
    Object()->SetPosition(middle + way);
    Object()->SetRotation(Quaternion::LookRotation(ahead) * Quaternion::Euler(0, 0, lean * side));
}
