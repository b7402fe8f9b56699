/*
 * Flies the plane ahead in steps of a quarter second and tells whether it meets land or a deck
 * that would break it. The path has three parts: the present turn, a short straight stretch until
 * the plane follows the stick, and a full pull-up. EndBetween tests each step as a straight line,
 * and the first landing or crash decides.
 */
#include "game/battle/flight/CrashForecast.h"

#include <algorithm>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/battle/flight/AirportTrigger.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/common/LayerMgr.h"

using namespace engine;

namespace {

enum class End { None, Landing, Crash };

/// What becomes of the plane on this way.
End EndBetween(const Vector3& from, const Vector3& to, float speed) {
    constexpr int LayerOfDecks = 0;
    const auto hit = Physics::Line(from, to, LayerMgr::Ground() | Layers::Mask(LayerOfDecks));
    if (!hit) return End::None;
    const SceneObject* met = hit->collider->Object();
    if (const auto* deck = met->Get<AirportTrigger>())
        return deck->WouldLand(to - from, speed) ? End::Landing : End::Crash;
    // Something that is neither a deck nor ground doesn't end the flight.
    return Layers::Mask(met->Layer()) & LayerMgr::Ground() ? End::Crash : End::None;
}

/// Whether the pilot has targets on the ground near by. Then he dives on purpose.
bool IsAttackingGround(const PlayerPlaneAction& plane) {
    constexpr float Near = 2000;
    return std::ranges::any_of(BattlefieldUnitsMgr::Inst()->GetOtherUnits(), [&](const auto& unit) {
        return StandsOnGround(unit->SpecificType) && unit->Action->IsAlive() &&
               Vector3::Distance(unit->Object()->Position(), plane.Object()->Position()) < Near;
    });
}

}  // namespace

/// Until the player has reacted, the plane goes on turning as it does, unless it still climbs. Whoever looks
/// at the ground reacts sooner. `pilots dives` tells how much time he has.
bool CrashForecast::WillCrash(const PlayerPlaneAction& plane) {
    constexpr float StepTime = 0.25f, ToFollowStick = 0.2f, ToPullUp = 2.75f;
    const ExecuteOrder& order = *plane.ExeOrder();
    if (!order.IsPlayerFlying) return false;
    const float toReact = IsAttackingGround(plane) ? 1.1f : 2.2f;
    const PlayerControl5& control = *order.playerControl;
    const bool isTurning = !control.IsAerobatic && plane.Object()->Forward().y < 0;
    const Vector3 turnRate = isTurning ? control.flyControl->currentRotateSpeed : Vector3();
    const Quaternion turn = Quaternion::Euler(StepTime * turnRate);
    const Quaternion pullUp = Quaternion::Euler(-StepTime * order.speedControl->rotateSpeed.x, 0, 0);
    Vector3 place = plane.Object()->Position();
    Quaternion heading = plane.Object()->Rotation();
    // With 2.2 seconds to react, nine steps turn, one goes straight and eleven pull up. Near
    // targets on the ground, 1.1 seconds leave five turning steps, so the warning comes later.
    for (float time = 0; time < toReact + ToFollowStick + ToPullUp; time += StepTime) {
        const Quaternion next = heading * (time < toReact                   ? turn
                                           : time < toReact + ToFollowStick ? Quaternion()
                                                                            : pullUp);
        // The step follows the heading midway between its start and its end: in a turn of 10
        // degrees it flies at 5, closer to the curve than either end would be.
        const Vector3 way = Quaternion::Slerp(heading, next, 0.5f) * Vector3::Forward;
        const Vector3 reached = place + StepTime * order.speedControl->SpeedTowards(way) * way;
        const End end = EndBetween(place, reached, order.speedControl->playerSpeed);
        // A landing that AirportTrigger would accept ends the forecast without a warning, even
        // with land behind the deck.
        if (end != End::None) return end == End::Crash;
        place = reached;
        heading = next;
    }
    return false;
}
