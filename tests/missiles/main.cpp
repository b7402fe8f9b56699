/*
 * Measures how often missiles hit planes that evade them, by playing single shots in a real battle
 * scene with a fixed time step. Range sets up an offline room with a blue shooter and a red target
 * and keeps both for all shots. Shoot places them at random, fires one missile and steers the
 * target through a Course frame by frame until it is hit or the missile is gone. main repeats this
 * for each habit and shooter and prints a table.
 */
#include <algorithm>
#include <cstdio>

#include "engine/Engine.h"
#include "engine/maths/Random.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/battle/combat/MissilePool.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/OfflineRoom.h"
#include "game/battle/pilots/AIControl.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PropertyCfg.h"

using namespace engine;

namespace {

enum class Move { Turn, ClimbOut, Backflip, Roll };

/// How a target flies. It begins to move when the missile is so many seconds away.
struct Habit {
    const char* name;
    float movesAt;
    Move move;
};
// With 0 the distance is never below the limit, so the plane flies straight on. With 1000 the
// limit is so far away that it circles from the first frame.
constexpr Habit Habits[] = {{"straight", 0, Move::Turn},
                            {"circles", 1000, Move::Turn},
                            {"climb-out, 3 s", 3, Move::ClimbOut},
                            {"climb-out, 1.5", 1.5f, Move::ClimbOut},
                            {"climb-out, 1", 1, Move::ClimbOut},
                            {"climb-out, 0.7", 0.7f, Move::ClimbOut},
                            {"climb-out, 0.25", 0.25f, Move::ClimbOut},
                            {"backflip, 3 s", 3, Move::Backflip},
                            {"backflip, 1.5", 1.5f, Move::Backflip},
                            {"backflip, 1", 1, Move::Backflip},
                            {"backflip, 0.7", 0.7f, Move::Backflip},
                            {"backflip, 0.25", 0.25f, Move::Backflip},
                            {"roll, 3 s", 3, Move::Roll},
                            {"roll, 1.5", 1.5f, Move::Roll},
                            {"roll, 1", 1, Move::Roll},
                            {"roll, 0.7", 0.7f, Move::Roll},
                            {"roll, 0.25", 0.25f, Move::Roll}};

struct Shooter {
    const char* name;
    Ref<MissileProperty> missile;
    int actorNr;  // missiles of players drop from their planes first
    // The speed of the plane at which it shoots.
    float targetSpeed;
    // Degrees of yaw in a second. Only Move::Turn uses it.
    float targetAgility;
};

class Range {
public:
    // The target and the engine advance by the same step, so the results do not depend on how fast
    // the computer is.
    static constexpr float FrameTime = 1 / 30.0f;
    // Far more than a shot should take, so the target outlives it. Anything below this value
    // counts as a hit.
    static constexpr float Armor = 1e6f;

    Range() {
        Startup::Open("Pages");
        _engine.Step(0);
        // The client must be in use before it connects and creates the room, and _units must be
        // set before Add, which looks for the new unit there.
        Photon::RoomClient::Use(Make<Photon::OfflineRoom>());
        Photon::RoomClient::Inst()->Connect("", 0);
        Photon::RoomClient::Inst()->CreateRoom("range", {}, {});
        Photon::GameRoomMgr::Inst()->GameMode = GameMode::Map_Defence;
        _units = SceneObject::Create("Battle")->Add<BattlefieldUnitsMgr>();
        _shooter = Add(Camp::Blue);
        _target = Add(Camp::Red);
    }

    /// Shoots once. The seconds until the hit; none when the missile misses.
    std::optional<float> Shoot(const Shooter& shooter, const Habit& habit) {
        Random& chance = Random::Shared();
        SceneObject *plane = _shooter->Object(), *prey = _target->Object();
        // From 35 to 95 percent of the lock distance, so the target begins within reach. Its
        // direction varies by up to 10 degrees in height and 20 to the side.
        const float distance = chance.Range(0.35f, 0.95f) * shooter.missile->LockDistance();
        plane->SetPosition({0, 1500, 0});
        prey->SetPosition(Quaternion::Euler(chance.Range(-10.0f, 10.0f), chance.Range(-20.0f, 20.0f), 0) *
                              Vector3(0, 0, distance) +
                          plane->Position());
        _shooter->UnitManager->ActorNr = shooter.actorNr;
        // Earlier hits have lowered it, and without a refill each later shot would count as a hit
        // in its first frame.
        _target->HP = Armor;
        _shooter->MissileFire_Base(1, _shooter->UnitManager, shooter.missile, 120, {}, plane->Position(), {},
                                   _target->UnitManager);
        Course course{.side = chance.Range(0, 2) ? 1.0f : -1.0f, .yaw = chance.Range(0.0f, 360.0f)};
        bool isMoving = false;
        for (float time = 0; time < shooter.missile->LiveTime + 1; time += FrameTime) {
            // Looked up anew in each frame, because the step may have removed the missile. When
            // there is none, the shot has missed.
            const MissileTrace* missile = Scenes::Find<MissileTrace>();
            if (!missile) break;
            const float away = Vector3::Distance(missile->Object()->Position(), prey->Position());
            // Once begun, the manoeuvre goes on even if the missile falls back. At a speed of 300,
            // for example, a habit of 1.5 s begins within 450.
            isMoving |= away < habit.movesAt * shooter.missile->Speed;
            const float aside = isMoving ? course.Fly(habit.move, shooter.targetAgility) : 0;
            // The course counts its pitch upwards, while a positive angle about x lowers the nose,
            // hence the minus.
            prey->SetAngles({-course.pitch, course.yaw, 0});
            prey->Move(FrameTime * Vector3(aside, 0, shooter.targetSpeed));
            _engine.Step(FrameTime);
            // This is the time at which the frame began, so a hit in the very first step counts as
            // 0 s.
            if (_target->HP < Armor) return time;
        }
        return std::nullopt;
    }

private:
    // The state of one evasion. Shoot makes a new one for each shot, so no manoeuvre carries over.
    struct Course {
        float side;
        float yaw;
        float pitch = 0, pitchSpeed = 0;
        float rolled = 0;  // seconds

        /// Goes on with a manoeuvre, as an ordinary plane flies it. Answers how fast it slides aside.
        float Fly(Move move, float agility) {
            constexpr float Steepest = 70, BackflipSpeed = 150, RollSpeed = 66.7f, RollTime = 1.6f;
            if (move == Move::Turn) yaw += side * agility * FrameTime;
            // The damping aims at 90 but is cut off at 70, so the climb does not slow down so much
            // as it nears its steepest angle.
            if (move == Move::ClimbOut)
                pitch = std::min(SmoothDamp(pitch, 90, pitchSpeed, 0.5f, FrameTime), Steepest);
            // 150 degrees a second are 5 in a frame, so the plane lies on its back after 36
            // frames, or 1.2 s.
            if (move == Move::Backflip) pitch = std::min(pitch + BackflipSpeed * FrameTime, 180.0f);
            // Only a roll slides aside, and only for 1.6 s, which makes about 107 units in all.
            // Every other move answers 0.
            if (move != Move::Roll || rolled >= RollTime) return 0;
            rolled += FrameTime;
            return side * RollSpeed;
        }
    };

    AIPlaneAction* Add(Camp camp) {
        UnitPos unit(SpecificType::Planes, 1);
        unit.camp = camp;
        Game::CloudContainer().CreateUnit(unit);
        // The unit just created is the last in the list, so it has to be fetched before another
        // one is added.
        auto* action = dynamic_cast<AIPlaneAction*>(_units->GetAllUnits().back()->Action.Get());
        // Without its pilot the plane does not steer itself, and Shoot alone decides how it flies.
        action->Object()->Get<AIControl>()->SetEnabled(false);
        return action;
    }

    Engine _engine;
    BattlefieldUnitsMgr* _units = nullptr;
    AIPlaneAction* _shooter = nullptr;
    AIPlaneAction* _target = nullptr;
};

Ref<MissileProperty> OfPlayer(const char* planeCode, const char* missileCode) {
    PlaneAttrCalc plane;
    plane.SetPlane(planeCode);
    return PropertyCfg::ConfigMissilePropertyToAir(plane, missileCode);
}
Ref<MissileProperty> OfPilot(int grade) { return PropertyCfg::ConfigAIPlane(grade, "C01").missile; }

}  // namespace

/// Fires missiles at planes that fly in several ways, and prints how many in a hundred hit, and after how
/// many seconds. Use it to tune MissileComAttr.asset.
int main() {
    constexpr int Shots = 40;
    Range range;
    // These need the range to exist first, as its constructor opens the game whose configuration
    // they read.
    const Shooter shooters[] = {
        {"player C01 M1", OfPlayer("C01", "M1"), 1, 105, 22},
        {"player C01 M4", OfPlayer("C01", "M4"), 1, 105, 22},
        {"player S01 M6", OfPlayer("S01", "M6"), 1, 140, 36},
        {"pilot 1", OfPilot(1), 501, 120, 36},
        {"pilot 10", OfPilot(10), 501, 125, 38},
        {"pilot 20", OfPilot(20), 501, 130, 42},
        {"pilot 40", OfPilot(40), 501, 140, 48},
    };
    std::printf("%-16s", "");
    for (const Shooter& shooter : shooters) std::printf("%15s", shooter.name);
    for (const Habit& habit : Habits) {
        std::printf("\n%-16s", habit.name);
        for (const Shooter& shooter : shooters) {
            int hits = 0;
            // Adds up the times of hits only. Without a hit, 0 is printed, which avoids a division
            // by zero. A cell takes 8 + 1 + 4 + 2 = 15 characters, as wide as the headings.
            float seconds = 0;
            for (int shot = 0; shot < Shots; ++shot)
                if (const auto time = range.Shoot(shooter, habit)) ++hits, seconds += *time;
            std::printf("%8d %4.1f s", hits * 100 / Shots, hits ? seconds / static_cast<float>(hits) : 0);
        }
    }
    std::printf("\n");
}
