/*
 * Checks the moving parts around a plane: rudders, camera shakes, speed lines and vapour trails.
 * Each test puts its effect on or below the shared plane, sets the input by hand, lets Pass or
 * engine.Step run frames and compares the result with rest positions, counts or distances. Rudders
 * read the stick and speed status from the shared PlaneMotion, while shakes start through a
 * Messenger broadcast.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/effects/CameraOffsetControl.h"
#include "game/battle/flight/effects/EngineFlame.h"
#include "game/battle/flight/effects/PlaneRudderAngleDataMgr.h"
#include "game/battle/flight/effects/RudderAnimation.h"
#include "game/battle/flight/effects/SpeedLineManager.h"
#include "game/battle/flight/effects/TrailRender.h"
#include "game/battle/pilots/AIControl.h"
#include "game/battle/pilots/AIPlaneHierarchyKeeper.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;
using testing::Each;
using testing::FloatNear;

namespace {

struct FlightEffectsTest : testing::Test {
    void Pass(float seconds, float step = 1.0f / 60) {
        for (float time = 0; time < seconds; time += step) engine.Step(step);
    }

    // Members are created in the order of their declaration, so the engine is there before the
    // plane and its motion are made.
    Engine engine;
    SceneObject* plane = SceneObject::Create("plane");
    PlaneMotion* motion = plane->Add<PlaneMotion>();
};

/// The same angle from -180 to 180.
float Signed(float angle) { return angle > 180 ? angle - 360 : angle; }

}  // namespace

TEST_F(FlightEffectsTest, RuddersTurnAsThePilotSteers) {
    RudderAngle angles;
    angles.Spoiler = {{"Angle", {50, 10, 0}}, {"Angle_Down", {30, 10, 0}}};
    angles.Wing = {{"Wing", 20}, {"Tail", 5}};
    angles.HorizontalTrail = {{"Wing", 4}, {"Tail", 22}};
    angles.FrontHorizontalTrail = {{"Wing", 0}, {"Tail", 15}};
    angles.VerticalTrail = 18;
    const Vector2 right(1, 0), dive(0, 1), straight;
    struct Case {
        const char* name;
        Vector2 stick;
        SpeedStatus speed;
        Vector3 turned;
    };
    // Left and right parts turn in opposite directions, as the two wings show. Influences add up:
    // for Part0_TailHL the stick (1, -1) gives 22 from the tail's value and -4 from the wing's,
    // which makes 18. Spoilers ignore the stick and open on SpeedDown, and a part whose name
    // stands for no rudder, such as Canopy, doesn't turn.
    const Case cases[] = {
        {"Part0_WingR", right, SpeedStatus::Normal, {20, 0, 0}},
        {"Part0_WingL", right, SpeedStatus::Normal, {-20, 0, 0}},
        {"Part0_TailHL", dive, SpeedStatus::Normal, {-22, 0, 0}},
        {"Part0_TailHL", {1, -1}, SpeedStatus::Normal, {18, 0, 0}},
        {"Part0_WingQR", dive, SpeedStatus::Normal, {15, 0, 0}},
        {"Part0_TailV", right, SpeedStatus::Normal, {0, -18, 0}},
        {"Part0_SpoilerLS", right, SpeedStatus::Normal, {}},
        {"Part0_SpoilerLS", straight, SpeedStatus::SpeedDown, {50, 10, 0}},
        {"Part0_SpoilerRX", straight, SpeedStatus::SpeedDown, {-30, -10, 0}},
        {"Canopy", right, SpeedStatus::SpeedDown, {}},
    };
    for (const Case& one : cases) {
        SceneObject* part = SceneObject::Create(one.name, plane);
        auto* rudder = part->Add<RudderAnimation>();
        rudder->Recognition();
        rudder->SetUp(angles);
        motion->stick = one.stick;
        motion->speedStatus = one.speed;
        // Rudders need time to reach their angle; after three seconds they are within 0.2 degrees
        // of it.
        Pass(3);
        const Vector3 turned = part->LocalAngles();
        EXPECT_NEAR(Signed(turned.x), one.turned.x, 0.2f) << one.name;
        EXPECT_NEAR(Signed(turned.y), one.turned.y, 0.2f) << one.name;
        part->DestroyNow();
    }
}

TEST_F(FlightEffectsTest, ShakesEndWhereTheyBegan) {
    SceneObject* node = SceneObject::Create("shake", plane);
    node->SetLocalPosition({0, 2, 0});
    auto* shake = node->Add<CameraOffsetControl>();
    shake->shakeType = ShakeType::ShootByMissile;
    const auto begin = [](ShakeType type) {
        Messenger::Broadcast(MessengerName::MSG_ShakeCameraBegin, type);
    };

    // The node's shakeType is another one, so this message must leave it at rest.
    begin(ShakeType::ShootByCannon);
    Pass(0.1f);
    EXPECT_EQ(node->LocalPosition(), Vector3(0, 2, 0));

    // At this scale 0.3 s of frames are 0.000003 s of game time, so the shake can move only if it
    // runs on unscaled time.
    Time::SetScale(0.00001f);  // as the game does it for a pause
    begin(ShakeType::ShootByMissile);
    Pass(0.3f);
    EXPECT_NE(node->LocalPosition(), Vector3(0, 2, 0));
    // The message arrives in the middle of a shake. Begun anew, the shake would again be away from
    // its place after 0.3 s; that it has ended shows that the first one simply ran on.
    begin(ShakeType::ShootByMissile);
    Pass(0.3f);
    EXPECT_EQ(node->LocalPosition(), Vector3(0, 2, 0));
}

TEST_F(FlightEffectsTest, SpeedLinesComeOneAfterTheOtherAndFlyToTheirEnd) {
    auto* lines = plane->Add<SpeedLineManager>();
    lines->look = {.moveTime = 0.5f, .colorGene = 10, .alphaRadioMax = 0.5f, .alphaRadioMin = 0.5f};
    for (int i = 0; i < 5; ++i) {
        SceneObject* line = SceneObject::Create("line", plane);
        line->SetActive(false);
        line->Add<SpriteRenderer>();
        lines->lines.emplace_back(line->Add<SpeedLine>());
    }
    const auto count = [&] {
        return std::ranges::count_if(lines->lines,
                                     [](const auto& line) { return line->Object()->IsActive(); });
    };
    lines->BeginSpeedLine();
    // With starts 0.1 s apart, the lines of 0, 0.1 and 0.2 s are out by now. Stopping prevents the
    // one of 0.3 s but lets the others finish: the last ends at 0.2 + 0.5 = 0.7 s, before the
    // final check at 0.85 s.
    Pass(0.25f);
    EXPECT_EQ(count(), 3);
    EXPECT_FLOAT_EQ(lines->lines[0]->Object()->Get<SpriteRenderer>()->color.a, 0.5f);
    lines->StopSpeedLine();
    Pass(0.1f);
    EXPECT_EQ(count(), 3);
    Pass(0.5f);
    EXPECT_EQ(count(), 0);
}

TEST_F(FlightEffectsTest, TrailsFollowTheWingTipOnly) {
    auto* keeper = plane->Add<AIPlaneHierarchyKeeper>();
    keeper->Motion = motion;
    SceneObject* mount = SceneObject::Create("TL", plane);
    plane->SetPosition({5000, 1000, 0});
    SceneObject* vapour = SceneObject::Create("trail", mount);
    auto* line = vapour->Add<LineRenderer>();
    auto* trail = vapour->Add<TrailRender>();
    trail->LineRenderer = line;
    trail->SetUp(keeper);
    const auto farthest = [&] {
        float most = 0;
        for (const Vector3& point : line->points)
            most = std::max(most, Vector3::Distance(point, mount->Position()));
        return most;
    };
    // The mount was moved far away before this first frame, and the trail must not stretch back to
    // where it came from.
    engine.Step(0.02f);
    EXPECT_LT(farthest(), 1);

    // Four units in 0.02 s are 200 units per second, so a trail of about 67 units holds the last
    // third of a second of the flight.
    for (int frame = 0; frame < 60; ++frame) {
        plane->Move({0, 0, 4});
        engine.Step(0.02f);
    }
    EXPECT_NEAR(farthest(), 67, 3);
    EXPECT_GT(line->headColor.a, 0.3f) << "others are followed by their trails, also without a turn";

    // A jump of more than 5000 units has to begin the trail anew, or it would be drawn right
    // across the sky.
    plane->SetPosition({0, 0, 0});
    engine.Step(0.02f);
    EXPECT_LT(farthest(), 1);
}
