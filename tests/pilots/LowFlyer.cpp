/*
 * Steers the player's plane by holding keys: each Update picks a point to fly to, turns it into
 * two angles and presses the keys that reduce them. ChooseWay keeps its point until the plane is
 * near or the time for it has run out. Held keys would outlast the plane and this component, so
 * they are let go when either is gone.
 */
#include "tests/pilots/LowFlyer.h"

#include "engine/maths/Random.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/DeckCrew.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "tests/pilots/Bearing.h"
#include "tests/pilots/Keys.h"

using namespace engine;

namespace {

constexpr const char* Faster = "Left Shift";

}  // namespace

void LowFlyer::Update() {
    constexpr float Aside = 4;  // degrees
    const SceneObject* plane = BattlefieldUnitsMgr::Exist() ? BattlefieldUnitsMgr::Inst()->Player() : nullptr;
    if (!plane) return SteerWithKeys({});
    // For a level plane this point lies about 72 degrees below the nose.
    const Vector3 down = plane->Position() + plane->Forward() * 100 - Vector3::Up * 300;
    const Vector2 aim = AnglesTo(*plane, dives ? down : ChooseWay(*plane));
    const auto push = [](float angle) { return std::abs(angle) < Aside ? 0 : std::copysign(1.0f, angle); };
    SteerWithKeys({push(aim.x), push(aim.y)});
    HoldKey(Faster, !dives);
}

void LowFlyer::OnDestroyed() { SteerWithKeys({}), HoldKey(Faster, false); }

Vector3 LowFlyer::ChooseWay(const SceneObject& plane) {
    constexpr float Reached = 30;
    constexpr double Patience = 40;
    if (Time::Now() < _nextChoice && (plane.Position() - _next).Length() > Reached) return _next;
    std::vector<Vector3> places;
    const auto* crew = Scenes::Find<DeckCrew>();
    if (crew && crew->deck) places.assign(5, crew->deck->Position());  // his own carrier tempts him most
    for (const auto& unit : BattlefieldUnitsMgr::Inst()->GetOtherUnits())
        places.push_back(unit->Object()->Position());
    // This point is added even when there are no units, so the list is never empty.
    const Vector3 far = Quaternion::Euler(0, Random::Shared().Range(0.0f, 360.0f), 0) * Vector3(0, 0, 3000);
    places.push_back(plane.Position() + far);
    _next = places[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(places.size())))];
    // The height is capped first and raised afterwards: a deck at 10 gives 15 to 22, a hilltop at
    // 200 gives 45 to 52.
    _next.y = std::min(_next.y, 40.0f) + Random::Shared().Range(5.0f, 12.0f);
    _nextChoice = Time::Now() + Patience;
    return _next;
}
