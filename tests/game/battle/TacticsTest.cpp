/*
 * Gives a pilot a bare plane and a target, and checks how he chooses manoeuvres and flies them.
 * Some tests ask the parameter table, either the installed one or a small one written as JSON,
 * what suits a level, distance, area and height. Others start a manoeuvre or an evasion, step the
 * engine by hand and measure where the plane ends. The plane carries position and heading and its
 * child model the bank, so the two rotations are multiplied where smoothness is judged.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/tactics/AIAerobaticState.h"
#include "game/battle/pilots/tactics/AIAerobaticTool.h"
#include "game/battle/pilots/tactics/AIMoveStateBeta.h"
#include "game/battle/pilots/tactics/AIMoveStateParamMgr.h"
#include "game/battle/pilots/tactics/AIUtilities.h"
#include "game/common/assets/ABManager.h"
#include "tests/game/TableCheck.h"
#include "tests/game/TablesFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int levels = 8;
// Passed as the squared distance when there is no target, together with area 0.
constexpr float farthest = std::numeric_limits<float>::max();

std::vector<AIMoveStateType> AllManoeuvres() {
    std::vector<AIMoveStateType> all;
    // The manoeuvres are numbered from 1 to 44. One that is added behind them needs a higher bound
    // here, or the tests pass over it.
    for (int type = 1; type <= 44; ++type) all.push_back(static_cast<AIMoveStateType>(type));
    return all;
}

/// Two planes without models, weapons or a battle. The first one has a pilot.
struct TacticsTest : TablesFixture {
    // The plane, target and model exist before this body runs, so Place can use them.
    TacticsTest() {
        Bundle::UnloadAll();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        Place({}, 0);
    }
    /// Puts a new pilot at this place.
    void Place(const Vector3& place, float yaw) {
        plane->SetPosition(place);
        plane->SetAngles({0, yaw, 0});
        model->SetLocalAngles({});
        // A new pilot brings a new state machine and new timers, and the model has been levelled
        // above, so nothing of an earlier flight carries over. The target stays where it is.
        pilot = Make<AIEntity>(plane);
        pilot->fighterTF = model;
        pilot->intelligent = 3;
        pilot->SettargetTransform(target);
    }
    static void Load(std::string_view params, std::string_view weights) {
        Bundle::UnloadAll();
        Bundle::Load(
            "encrypted/configfile",
            BundleFormat::Write({{"aiMoveStateParam", "json", params},
                                 {"aiMoveStateWeight", "json", weights},
                                 {"aiEtcParam", "json", R"({"keepDirProb": {}, "sustainScale": {}})"}}));
        // Makes the manager read its rows from the bundle just loaded instead of keeping those it
        // had.
        AIMoveStateParamMgr::ManualReload();
    }
    void PlaceTarget(const Vector3& place, float yaw) {
        target->SetPosition(place);
        target->SetAngles({0, yaw, 0});
    }

    SceneObject* plane = SceneObject::Create("plane");
    SceneObject* target = SceneObject::Create("target");
    SceneObject* model = SceneObject::Create("model", plane);
    Ref<AIEntity> pilot;
};

}  // namespace

TEST_F(TacticsTest, EverybodyHasAManoeuvreWhereverHeIs) {
    const AIMoveStateParamMgr& table = *AIMoveStateParamMgr::Inst();
    TableCheck check{"aiMoveStateParam"};
    for (const AIMoveStateType type : AllManoeuvres()) {
        const AIMoveStateParam* param = table.GetParam(type);
        const Text row = ToText(type);
        check.Require(param, row, "is missing");
        if (!param) continue;
        check.Require(!param->sustains.empty(), row, "has no duration");
        // Weight at the lowest or the highest level is enough. A manoeuvre with weight only at a
        // level in between would be reported.
        check.Require(table.GetWeightValue(type, 1) > 0 || table.GetWeightValue(type, levels) > 0, row,
                      "nobody likes it");
        // A manoeuvre may have no mirror, but if it has one, that one must point back, so that
        // mirroring twice leads to the start.
        const AIMoveStateParam* mirror = table.GetParam(param->symStateType);
        check.Require(!mirror || mirror->symStateType == type, row, "is not the mirror of its mirror");
    }
    const auto isLeft = [](AIMoveStateType type) {
        return AIMoveStateType::mid_leftHoriz <= type && type <= AIMoveStateType::mid_leftDownOut;
    };
    auto left = AllManoeuvres();
    // Erases what is not left, so the mid_left manoeuvres remain. They are then passed as the ones
    // to leave out: even without them, each mix of level, height, area and distance must offer
    // something.
    std::erase_if(left, std::not_fn(isLeft));
    for (int level = 1; level <= levels; ++level)
        for (float height = 0; height <= 4000; height += 250)
            for (int area = 0; area <= 8; ++area)
                for (float distance = 0; distance <= 8000; distance += 250)
                    check.Require(table.GetParamWithout(left, level, area ? distance * distance : farthest,
                                                        area, height),
                                  ToText(level), "is lost");
    EXPECT_THAT(check.mistakes, IsEmpty());
    EXPECT_THAT(logged, IsEmpty()) << "one stood in";
}

TEST_F(TacticsTest, ManoeuvresAreDrawnByWeightAmongThoseThatSuit) {
    // Limits are numbers or the words min and max in either case, and fields may be left out.
    // Weights are listed by level: "3_1" is 3 at level 1 and 1 at level 2.
    Load(R"({"far_top": {"minHeight": "min", "maxHeight": "max", "minDis": 1000, "maxDis": "Max"},
             "far_down": {"minHeight": 500, "maxHeight": "max", "minDis": "min", "maxDis": "max"},
             "near_leftFlee": {"maxHeight": "max", "maxDis": 1000, "area": "1,2", "symState": "home"}})",
         R"({"far_top": "1_0", "far_down": "3_1", "near_leftFlee": "5_5"})");
    const AIMoveStateParamMgr& table = *AIMoveStateParamMgr::Inst();
    // Draws 1000 times and returns the share that fell on this type. For an expected 0.25 the
    // standard deviation is about 0.014, so the tolerance of 0.05 is more than three times that.
    // The table takes the distance squared.
    const auto share = [&](AIMoveStateType type, int level, float distance, int area, float height,
                           std::span<const AIMoveStateType> without = {}) {
        int count = 0;
        for (int i = 0; i < 1000; ++i) {
            const auto* drawn = table.GetParamWithout(without, level, distance * distance, area, height);
            count += drawn && drawn->msType == type;
        }
        return static_cast<float>(count) / 1000;
    };
    using enum AIMoveStateType;
    // At this distance and height both far manoeuvres suit, with the weights 1 and 3: 1 / (1 + 3)
    // = 0.25. At level 2 far_top weighs 0 and is not drawn.
    EXPECT_NEAR(share(far_top, 1, 2000, 3, 600), 0.25f, 0.05f);
    EXPECT_EQ(share(far_top, 2, 2000, 3, 600), 0);
    EXPECT_EQ(share(far_top, 1, 2000, 3, 400), 1) << "too low for the other";
    // 900 is too near for far_top, and area 3 is not among those of near_leftFlee, so one
    // candidate remains.
    EXPECT_EQ(share(far_down, 1, 900, 3, 600), 1);
    // Here the candidates are near_leftFlee with 5 and far_down with 1: 5 / (5 + 1).
    EXPECT_NEAR(share(near_leftFlee, 2, 900, 2, 600), 5.0f / 6, 0.05f);
    EXPECT_EQ(share(far_down, 1, 2000, 3, 600, std::array{far_top}), 1);
    // "home" is no manoeuvre, and the mirror becomes unknown.
    EXPECT_EQ(table.GetParam(near_leftFlee)->symStateType, unknown);
    EXPECT_THAT(logged, IsEmpty());
    EXPECT_FALSE(table.GetParamWithout({}, 3, 4000000, 3, 600)) << "nobody is that clever";
    pilot->sm.ChangeMoveToState(far_top);
    const State* state = pilot->sm.getCurrentState();
    // Place has made the pilot level 3, for which the rows have no weight. With nothing to choose,
    // he has to stay in the state he is in.
    AIMoveStateBeta::SwitchState(pilot);
    EXPECT_EQ(pilot->sm.getCurrentState(), state);
    EXPECT_THAT(logged, ElementsAre("选择状态失败", "选择状态失败"));
}

TEST_F(TacticsTest, WithoutATargetHeFliesAlmostStraightOn) {
    Place({0, 1000, 0}, 140);
    pilot->SettargetTransform(nullptr);
    pilot->sm.ChangeMoveToState(AIMoveStateType::far_leftHorizIn);
    // Angle has no sign, so the way he takes may lie 20 degrees to either side.
    EXPECT_NEAR(Quaternion::Angle(pilot->lastRunAwayQuaternion, plane->Rotation()), 20, 1);
}

TEST_F(TacticsTest, AreasRunClockwiseAroundTheTarget) {
    PlaceTarget({1000, 500, 0}, 90);  // the target flies towards +x
    for (int area = 1; area <= 8; ++area) {
        // Points at the middle of an area, each 45 degrees wide. With the target's yaw of 90, area
        // 1 is met at 112.5, just to the right of its nose, and area 8 at 427.5, just to the left.
        // The 200 of height added below must make no difference.
        const Vector3 way =
            Quaternion::Euler(0, 90 + 45 * static_cast<float>(area) - 22.5f, 0) * Vector3::Forward;
        plane->SetPosition(target->Position() + 300 * way + Vector3(0, 200, 0));
        EXPECT_EQ(AIMoveStateBeta::DetectTargetArea(pilot), area);
    }
    pilot->SettargetTransform(nullptr);
    EXPECT_EQ(AIMoveStateBeta::DetectTargetArea(pilot), 0);
}

TEST_F(TacticsTest, EveryManoeuvreAndItsMirrorImageAreFlownSmoothly) {
    const auto fly = [this](AIMoveStateType type, float side) {
        // Both flights of a pair start from the same random numbers; otherwise they could differ
        // by chance.
        Random::Shared().Seed(7);
        Place({0, 1000, 0}, 0);
        pilot->lastEnterTime = Time::Now();  // he has just attacked
        // A side of 1 or -1 mirrors the target: x 200 with yaw 30 becomes x -200 with yaw -30.
        PlaceTarget({side * 200, 1000, 600}, side * 30);
        // Asks again until the wanted type itself is running. The null at the start forces the
        // first request.
        for (const AIMoveStateBeta* now = nullptr; !now || now->MSType() != type;) {
            pilot->sm.ChangeMoveToState(type);  // it may choose the mirror image
            now = dynamic_cast<AIMoveStateBeta*>(pilot->sm.getCurrentState());
        }
        float turned = 0;
        const State* state = pilot->sm.getCurrentState();
        // Flies until the machine moves on to another state, or for 1200 / 60 = 20 s at the
        // longest.
        for (int frame = 0; pilot->sm.getCurrentState() == state && frame < 1200; ++frame) {
            const Quaternion before = plane->Rotation() * model->LocalRotation();
            engine.Step(1 / 60.0f);
            pilot->sm.machineExcute();
            plane->Move({0, 0, 2});
            const Quaternion after = plane->Rotation() * model->LocalRotation();
            // Compares the angle turned in this frame with that of the frame before. They may
            // differ by 0.2 degrees, so a jump in rotation shows up; the first frame is held
            // against 0, which means a gentle start.
            const float last = std::exchange(turned, Quaternion::Angle(before, after));
            EXPECT_NEAR(turned, last, 0.2f) << ToText(type) << ", frame " << frame;
        }
        return plane->Position();
    };
    for (const AIMoveStateType type : AllManoeuvres()) {
        const std::string name = ToText(type).Str();
        // npos is the largest size_t, so the smaller value is the place of whichever spelling
        // occurs. Names with neither are skipped.
        const size_t place = std::min(name.find("left"), name.find("Left"));
        if (place == std::string::npos) continue;
        // "left" has four letters, so far_leftHorizIn becomes far_rightHorizIn.
        const Text mirrored =
            name.substr(0, place) + (name[place] == 'l' ? "right" : "Right") + name.substr(place + 4);
        AIMoveStateType mirror{};
        ASSERT_TRUE(FromText(TypeOf<AIMoveStateType>(), &mirror, mirrored));
        const Vector3 there = fly(type, 1);
        const Vector3 here = fly(mirror, -1);
        // Negating x folds the mirrored flight back onto the first one, and the two ends must then
        // meet within 1.
        EXPECT_NEAR(Vector3::Distance(there, {-here.x, here.y, here.z}), 0, 1) << name;
    }
}

TEST_F(TacticsTest, ThePlaneBanksIntoItsTurn) {
    const auto bank = [](float yaw) {
        return AIUtilities::getRotateZ_new(Quaternion::Euler(0, 200, 0), Quaternion::Euler(0, 200 + yaw, 0));
    };
    EXPECT_EQ(bank(9), 0);
    // A turn of 9 degrees is flown level, but just past 10 the bank is already 31. Its sign is
    // opposite to that of the turn, and it levels off at 45.
    EXPECT_NEAR(bank(-10.01f), 31, 0.1f);
    EXPECT_NEAR(bank(20), -41.5f, 0.1f);
    EXPECT_NEAR(bank(150), -45, 0.1f);
}

TEST_F(TacticsTest, EvasionsEndWhereTheyShould) {
    const struct {
        AIAerobaticType manoeuvre;
        float seconds;
        float nose;  // positive when it points up
        float heading;
        float aside;
    } cases[] = {{AIAerobaticType::left, 2, 0, 0, -200},
                 {AIAerobaticType::right, 2, 0, 0, 200},
                 {AIAerobaticType::back, 4, 0, 180, 0},
                 {AIAerobaticType::top, 2, 70, 0, 0}};
    for (const auto& [manoeuvre, seconds, nose, heading, aside] : cases) {
        Place({}, 0);
        AIAerobaticState::StartAerobaticMove(pilot, manoeuvre);
        float time = 0;
        // DoAerobatic clears isInAerobatic when the evasion is done. The cap of 10 s ends one that
        // never is, and the check of the time then fails.
        for (; pilot->isInAerobatic && time < 10; time += 1 / 60.0f) {
            engine.Step(1 / 60.0f);
            AIAerobaticTool::DoAerobatic(pilot, manoeuvre);
        }
        EXPECT_NEAR(time, seconds, 1) << ToText(manoeuvre);
        // A positive pitch points the nose down, hence the minus: top, with its nose at 70, ends
        // at a pitch of -70.
        EXPECT_NEAR(Quaternion::Angle(plane->Rotation(), Quaternion::Euler(-nose, heading, 0)), 0, 1)
            << ToText(manoeuvre);
        // DeltaAngle compares around the circle, so a bank of 359.5 counts as half a degree off.
        EXPECT_NEAR(DeltaAngle(model->LocalAngles().z, 0), 0, 1) << ToText(manoeuvre);
        EXPECT_NEAR(plane->Position().x, aside, 80) << ToText(manoeuvre);
    }
    AIAerobaticState::StartAerobaticMove(pilot, AIAerobaticType::rapidBack);
    pilot->SettargetTransform(nullptr);
    AIAerobaticTool::DoAerobatic(pilot, AIAerobaticType::rapidBack);
    EXPECT_FALSE(pilot->isInAerobatic) << "his target is gone";
}

TEST_F(TacticsTest, PilotsEvadeMissiles) {
    PlaceTarget({0, 0, 2000}, 0);
    // Runs the state ten times a second for this long and tells whether the pilot is evading at
    // the end.
    const auto isEvadingAfter = [&](AIAerobaticState& state, float seconds) {
        for (float time = 0; time < seconds; time += 0.1f) {
            engine.Step(0.1f);
            state.AIExcute(pilot);
        }
        return pilot->isInAerobatic;
    };
    AIAerobaticStateGeneral general;
    pilot->enterAerobaticProb = 1;
    pilot->aerobaticReactDelay = 1;
    EXPECT_FALSE(isEvadingAfter(general, 2));
    pilot->isBeFiring = true;
    // The delay of 1 s runs from the moment isBeFiring is set, not during the 2 s before: 0.8 s is
    // too short, and 0.8 + 0.5 = 1.3 s is enough.
    EXPECT_FALSE(isEvadingAfter(general, 0.8f)) << "he has not noticed it yet";
    EXPECT_TRUE(isEvadingAfter(general, 0.5f));
    // Ends the running evasion; otherwise isInAerobatic would still be true in the next check.
    AIAerobaticTool::setSpecialMoveReset(pilot);
    pilot->enterAerobaticProb = 0;
    pilot->isBeFiring = true;
    EXPECT_FALSE(isEvadingAfter(general, 2));
    EXPECT_FALSE(pilot->isBeFiring) << "he takes the chance once";

    AIAerobaticStateRobot robot;
    // No missile has been set yet, so the flag alone must not make him evade, and it is cleared.
    pilot->isBeFiring = true;
    EXPECT_FALSE(isEvadingAfter(robot, 0.5f));
    EXPECT_FALSE(pilot->isBeFiring) << "the missile has exploded";
    SceneObject* missile = SceneObject::Create("missile");
    // Seen from where the pilot was placed, the missile is about 1503 away here and about 806
    // after its move; the robot's limit lies between the two.
    missile->SetPosition({100, 0, 1500});
    pilot->beFiringMissileTF = missile;
    pilot->isBeFiring = true;
    EXPECT_FALSE(isEvadingAfter(robot, 1)) << "it is far away";
    missile->SetPosition({100, 0, 800});
    EXPECT_TRUE(isEvadingAfter(robot, 0.1f));
    // With yaw 0, the missile at x = 100 is to the right of the plane.
    EXPECT_EQ(pilot->currentSpecialBehaviour, AIAerobaticType::left) << "away from it";
}
