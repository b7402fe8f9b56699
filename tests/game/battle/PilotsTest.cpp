/*
 * Lets computer pilots fly on a test battlefield and watches how they keep clear, shoot, choose
 * targets and set their speed. Some tests run the whole field frame by frame, others call a state
 * or a static rule directly with units made for the purpose. Complaints in the log are gathered
 * meanwhile, and the fixture fails the test at its end if there were any.
 */
#include <gmock/gmock.h>

#include "engine/physics/Collider.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/pilots/AIControl.h"
#include "game/battle/pilots/states/AdjustSpeedState.h"
#include "game/battle/pilots/states/SearchTargetState.h"
#include "game/battle/pilots/states/TargetNullStateSingle.h"
#include "game/battle/units/UnitProperty.h"
#include "game/common/Extensions.h"
#include "game/common/LayerMgr.h"
#include "game/common/Messenger.h"
#include "tests/engine/LogNotes.h"
#include "tests/pilots/Battlefield.h"

using namespace engine;
using testing::IsEmpty;

namespace {

/// Computer pilots with nothing else in the sky.
struct PilotsTest : testing::Test {
    // A fixed seed makes the pilots' random choices the same in each run.
    PilotsTest() { Random::Shared().Seed(7); }
    ~PilotsTest() override { EXPECT_THAT(complaints, IsEmpty()); }
    static BoxCollider* BuildWall(const Vector3& place, const Vector3& size) {
        SceneObject* wall = SceneObject::Create("wall");
        wall->SetLayer(LayerMgr::Layer_Terrain());
        wall->SetPosition(place);
        auto* box = wall->Add<BoxCollider>();
        box->SetSize(size);
        return box;
    }

    // The order of these three counts: the list exists before the listener, and the listener
    // before the field, so it hears the field being built too. The destructor's check runs before
    // they are taken down.
    std::vector<std::string> complaints;
    const LogNotes hear{complaints, LogNotes::Complaints};
    Battlefield field{"Pages"};
};

}  // namespace

TEST_F(PilotsTest, TheyStayClearOfLandOfEachOtherAndOfTheBorder) {
    // The wall stands 850 ahead of the climber and reaches 500 above him. The low one starts at
    // 300 and may not sink further, the outside one heads away from the centre, and the last two
    // fly head-on, 800 apart.
    const BoxCollider* wall = BuildWall({-3000, 1000, 900}, {4000, 2000, 100});
    const SceneObject* climber = field.Add(40, Camp::Red, {-3000, 1500, 0}, 0)->Object();
    const SceneObject* low = field.Add(1, Camp::Red, {3000, 300, -3000}, 0)->Object();
    const SceneObject* outside = field.Add(1, Camp::Red, {0, 1500, -7000}, 180)->Object();
    const SceneObject* one = field.Add(20, Camp::Red, {2000, 1500, 2000}, 0)->Object();
    const SceneObject* other = field.Add(20, Camp::Red, {2000, 1500, 2800}, 180)->Object();
    // Both begin above the starting values, 800 and 300, so the minimum comes from the flight.
    float leastGap = 1000, lowest = 1000;
    for (float time = 0; time < 60; time += Battlefield::FrameTime) {
        field.Step();
        ASSERT_FALSE(wall->Contains(climber->Position())) << time;
        leastGap = std::min(leastGap, Vector3::Distance(one->Position(), other->Position()));
        lowest = std::min(lowest, low->Position().y);
    }
    EXPECT_GT(leastGap, 40);
    EXPECT_GE(lowest, 300);
    EXPECT_GT(low->Position().y, 500);
    EXPECT_LT(outside->Position().Length(), 6500);
}

TEST_F(PilotsTest, TheyFireABurstAtWhatIsBeforeTheirCannon) {
    const AIPlaneAction* hunter = field.Add(30, Camp::Blue, {0, 1500, 0}, 0);
    field.Add(1, Camp::Red, {0, 1500, 700}, 0);
    const auto isPressed = [&] {
        return Extensions::TryGet(hunter->CannonFireParameters, CloudMsgKey::isCannonPressed, false);
    };
    float time = 0;
    for (; !isPressed() && time < 60; time += Battlefield::FrameTime) field.Step();
    EXPECT_TRUE(isPressed());
    // The id counts up with the shots, so the difference gives the length of the burst. Both loops
    // share one clock, which is why the second may run until 120.
    const int first = hunter->LastCannonFireId;
    for (; isPressed() && time < 120; time += Battlefield::FrameTime) field.Step();
    const int bullets = hunter->LastCannonFireId - first;
    EXPECT_FALSE(isPressed()) << "the others hear that the burst is over";
    EXPECT_GT(bullets, 0);
    EXPECT_LE(static_cast<float>(bullets) * hunter->CannonProperty->SparkInterval,
              hunter->CannonProperty->HotTime);
}

TEST_F(PilotsTest, EachKindOfBattleSaysWhomTheyAreAfter) {
    const auto make = [](Camp camp, int flag) {
        auto* unit = SceneObject::Create("unit")->Add<UnitManager>();
        unit->Camp = camp;
        unit->UnitFlag = flag;
        return unit;
    };
    const auto isTarget = [&](GameMode mode, int ownFlag, int otherFlag, Camp otherCamp = Camp::Red) {
        Photon::GameRoomMgr::Inst()->GameMode = mode;
        return TargetNullStateSingle::IsTarget(make(Camp::Blue, ownFlag), make(otherCamp, otherFlag));
    };
    // The own side is spared even with different flags. Against the other side CLG_SDW and CLG_SC
    // want the flags to differ, while Map_Duel takes 1 against 1.
    for (const GameMode mode : {GameMode::Map_Duel, GameMode::CLG_SC, GameMode::CLG_SDW})
        EXPECT_FALSE(isTarget(mode, 0, 1, Camp::Blue));
    EXPECT_TRUE(isTarget(GameMode::Map_Duel, 1, 1));
    EXPECT_TRUE(isTarget(GameMode::CLG_SDW, 1, 0));
    EXPECT_FALSE(isTarget(GameMode::CLG_SDW, 1, 1));
    EXPECT_TRUE(isTarget(GameMode::CLG_SDW, 0, 1));
    EXPECT_FALSE(isTarget(GameMode::CLG_SDW, 0, 0));
    EXPECT_TRUE(isTarget(GameMode::CLG_SC, 0, 1));
    EXPECT_TRUE(isTarget(GameMode::CLG_SC, 1, 0));
    EXPECT_FALSE(isTarget(GameMode::CLG_SC, 1, 1));
}

TEST_F(PilotsTest, SpeedSuitsWhereTheTargetIs) {
    AIPlaneAction* plane = field.Add(10, Camp::Blue, {0, 1500, 0}, 0);
    const PlaneProperty& property = *plane->PlaneProperty;
    AIEntity* pilot = plane->Object()->Get<AIControl>()->Entity();
    SceneObject* target = SceneObject::Create("target");
    const struct {
        float ahead, yaw, speed;
    } cases[] = {
        {150, 0, property.MinSpeed},       // he would overtake the target
        {150, 180, property.NormalSpeed},  // the target comes towards him
        {-150, 0, property.MaxSpeed},      // the target is right behind him
        {-900, 0, property.NormalSpeed},
    };
    AdjustSpeedState state;
    pilot->sm.ChangeState(&state);  // ends the manoeuvre, which may have a speed of its own
    for (const auto& [ahead, yaw, speed] : cases) {
        target->SetPosition({0, 1500, ahead});
        target->SetAngles({0, yaw, 0});
        pilot->SettargetTransform(target);
        // Only the state runs and the field does not step, so the plane stays where it is and
        // ahead keeps its meaning while the speed settles.
        for (int frame = 0; frame < 200; ++frame) state.AIExcute(pilot);
        EXPECT_NEAR(property.NowSpeed, speed, 1) << ahead << " " << yaw;
    }
    // The state ends with this test's body but the pilot lives on in the fixture, so Init has to
    // part them first.
    plane->Object()->Get<AIControl>()->Init();
}

TEST_F(PilotsTest, MissilesWarnByNameAndNoTwoHesitateAlike) {
    AIPlaneAction* plane = field.Add(10, Camp::Blue, {0, 1500, 0}, 0);
    auto* missile = SceneObject::Create("missile")->Add<MissileTrace>();
    // Sent by its name, so renaming the method would still compile and the pilot would not be
    // warned.
    plane->Object()->Send("SetBeFiring", {missile->Object()});
    const AIEntity* pilot = plane->Object()->Get<AIControl>()->Entity();
    EXPECT_TRUE(pilot->isBeFiring);
    EXPECT_EQ(pilot->beFiringMissileTF, missile->Object());
    Messenger::Broadcast(MessengerName::MSG_MissileGone, missile);
    EXPECT_FALSE(pilot->beFiringMissileTF) << "its object may soon be another missile";
    // exchange hands back the previous wait, while last is bound by reference and read after it,
    // so two successive waits are compared. Starting from 0 also demands that the first is not 0.
    float last = 0;
    for (int i = 0; i < 50; ++i)
        EXPECT_NE(std::exchange(last, SearchTargetState::GetRandomFirstSearchWaitTime()), last);
}
