/*
 * Flies the player's plane through an empty battlefield, one fixed frame at a time, and checks how
 * it steers, changes speed, turns back at the edge, lands and crashes. The tests write the stick
 * into ControlInputMgr or press the buttons of SpeedControl, let time pass with Fly or
 * SecondsUntil, and then read the state through plane, order and root. TakeOff sets these three
 * anew, so what a test took from them before belongs to the old plane.
 */
#include <gtest/gtest.h>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/AirportTrigger.h"
#include "game/battle/flight/DeckCrew.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/battle/flight/FlyCtlParams.h"
#include "game/battle/flight/PlaneSizeMgr.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/flight/ZoomCameraCombine.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/PlayerPlaneHierarchyKeeper.h"
#include "game/battle/units/UnitProperty.h"
#include "game/common/LayerMgr.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/JsonParams.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "tests/game/battle/EmptyBattlefield.h"

using namespace engine;

namespace {

/// The player's plane flies north, with nothing else in the sky.
struct FlightTest : testing::Test {
    FlightTest() {
        SceneObject* battle = OpenEmptyBattlefield(engine);
        battle->Get<ControlInputMgr>()->SetEnabled(false);  // the test itself steers
        TakeOff("C01");
    }

    // Replaces the plane and lets the new one fly for a second with the stick centred, so that a
    // test starts alike whichever plane came before. The stick has to be reset because its output
    // lives in ControlInputMgr and not in the plane.
    void TakeOff(const Text& planeCode) {
        if (root) root->DestroyNow();
        Game::CloudContainer().CreatePlayerPlane(planeCode, "C1", "M1", {0, 1500, 0}, {}, 2);
        plane =
            dynamic_cast<PlayerPlaneAction*>(BattlefieldUnitsMgr::Inst()->PlayerUnitManager->Action.Get());
        order = plane->ExeOrder();
        root = plane->Object();
        Steer(0, 0);
        Fly(1);
    }

    /// Pushes the stick to the right and up, from -1 to 1.
    void Steer(float right, float up) {
        const Vector3& most = FlightAcceleration::maxAcceleration();
        ControlInputMgr::Inst()->Output = {right * most.x, -up * most.y};
    }
    void Fly(float seconds) {
        // Runs whole frames until their sum reaches the time asked for, so even Fly(Frame / 2)
        // makes one full step.
        for (float time = 0; time < seconds; time += Frame) engine.Step(Frame);
    }
    template <class Condition>
    float SecondsUntil(Condition isTrue) {
        // The condition is asked before each frame, so the result is 0 if it holds already. After
        // 60 seconds the wait ends anyway, and the upper bounds in the tests then fail.
        float time = 0;
        for (; !isTrue() && time < 60; time += Frame) engine.Step(Frame);
        return time;
    }
    // DeltaAngle gives the signed way from 0, so 350 degrees count as -10; a bank to the right is
    // negative.
    float Bank() const { return DeltaAngle(0, order->FightRotate()->LocalAngles().z); }
    float Heading() const { return DeltaAngle(0, root->Angles().y); }

    static constexpr float Frame = 1 / 60.0f;
    Engine engine;
    Ref<PlayerPlaneAction> plane;
    Ref<ExecuteOrder> order;
    Ref<SceneObject> root;
};

}  // namespace

TEST_F(FlightTest, AnswersTheStickAtOnceAndAgilePlanesFaster) {
    struct Feeling {
        float begins, banks, turnsBy, pullsUp;
    };
    const auto feel = [this](const Text& planeCode) {
        TakeOff(planeCode);
        Feeling feeling{};
        Steer(1, 0);
        feeling.begins = SecondsUntil([this] { return Bank() < -10; });
        feeling.banks = feeling.begins + SecondsUntil([this] {
                            return Bank() < -0.9f * order->playerControl->maxFighterAngle;
                        });
        // The bank has built up by now, and the change of heading over the next second is the rate
        // of turn in degrees per second. A plain difference is enough as long as the turn does not
        // pass south, where Heading jumps from 180 to -180.
        Fly(1);
        const float heading = Heading();
        Fly(1);
        feeling.turnsBy = Heading() - heading;
        root->SetAngles({45, 0, 0});
        Steer(0, 1);
        feeling.pullsUp = SecondsUntil([this] { return root->Forward().y > 0; });
        return feeling;
    };
    const Feeling first = feel("C01"), best = feel("S08");
    EXPECT_LT(first.begins, 0.15f);
    EXPECT_LT(first.banks, 0.8f);
    EXPECT_LT(first.pullsUp, 1.8f);
    EXPECT_LT(best.banks, 0.8f * first.banks);
    EXPECT_GT(best.turnsBy, 1.15f * first.turnsBy);
    EXPECT_LT(best.pullsUp, 0.9f * first.pullsUp);
}

TEST_F(FlightTest, LevelsItsWingsWhenThePlayerDoesNotTurn) {
    root->SetAngles({20, 90, 30});
    Fly(3);
    EXPECT_NEAR(DeltaAngle(0, root->Angles().z), 0, 0.2f);
    EXPECT_NEAR(root->Angles().y, 90, 0.2f);
    EXPECT_NEAR(root->Angles().x, 20, 0.2f) << "it flies where he has pointed it";

    root->SetAngles({0, 90, 30});
    Steer(1, 1);
    Fly(0.5f);
    EXPECT_GT(DeltaAngle(0, root->Angles().z), 20);
}

TEST_F(FlightTest, ChangesSpeedAndCameraAsLongAsAButtonIsHeld) {
    SpeedControl* speed = order->speedControl;
    const float& zoom = order->zoomCameraCombine->CurrentZoomForward;
    const PlaneProperty& able = *plane->PlaneProperty;

    speed->SpeedUpAction(true);
    Fly(3);
    // EXPECT_FLOAT_EQ forgives only rounding, so the speed must arrive at its limit and not just
    // come near it.
    EXPECT_FLOAT_EQ(plane->GetSpeed(), able.MaxSpeed);
    EXPECT_FLOAT_EQ(zoom, order->zoomCameraCombine->ZoomForwardMin);
    // Nearly all energy is taken away while the button stays pressed, so the boost must end by
    // itself.
    plane->NowEnergy = 1;
    Fly(3);
    EXPECT_FALSE(plane->IsSpeedUp());
    EXPECT_NEAR(plane->GetSpeed(), able.NormalSpeed, 2);
    EXPECT_NEAR(zoom, 0, 0.1f);

    speed->SpeedDownAction(true);
    Fly(3);
    EXPECT_FLOAT_EQ(plane->GetSpeed(), able.MinSpeed);
    EXPECT_NEAR(speed->rotateSpeed.x, able.RotateSpeed + 10, 0.2f);
    speed->SpeedDownAction(false);
    Fly(3);
    EXPECT_FLOAT_EQ(plane->GetSpeed(), able.NormalSpeed);
    EXPECT_NEAR(speed->rotateSpeed.x, able.RotateSpeed, 0.2f);

    plane->RenewEnergy();
    speed->SpeedUpAction(true);
    // Both buttons are down for one second, then only the brake is let go. The boost must go on
    // without a new press.
    speed->SpeedDownAction(true);
    Fly(1);
    speed->SpeedDownAction(false);
    Fly(3);
    EXPECT_FLOAT_EQ(plane->GetSpeed(), able.MaxSpeed) << "the other button is still held";
    speed->SpeedUpAction(false);

    root->SetAngles({80, 0, 0});
    Fly(2);
    EXPECT_GT(plane->GetSpeed(), 1.1f * able.NormalSpeed);

    speed->SpeedUpAction(true);
    // With a scale of 0 no time passes between frames, and a division by it could give NaN. Every
    // ordered comparison with NaN is false, so EXPECT_GE would notice.
    Time::SetScale(0);
    Fly(0.1f);
    Time::SetScale(1);
    EXPECT_GE(plane->GetSpeed(), able.NormalSpeed) << "it is a number, although no time has passed";
}

TEST_F(FlightTest, BringsBackWhoLeavesTheBattlefieldWithoutAJolt) {
    for (const Vector3& end : {Vector3(0, 1500, 7195), Vector3(7195, 1500, 0), Vector3(0, 4499, 0)}) {
        root->SetPosition(end);
        root->SetRotation(
            Quaternion::LookRotation(end.y > 4000 ? Vector3(0, 1, 1) : Vector3(end.x, 0, end.z)));
        EXPECT_LT(SecondsUntil([this] { return plane->IsAutoPiloting(); }), 1);
        Vector3 place = root->Position(), way = order->speedControl->GetSpeed() * Frame * root->Forward();
        float away = 0;
        for (; plane->IsAutoPiloting() && away < 60; away += Frame) {
            Fly(Frame / 2);
            // The inner exchange yields the last position and stores the new one, so the
            // difference is this frame's way; the outer one stores that and hands back the way
            // before it.
            const Vector3 lastWay =
                std::exchange(way, root->Position() - std::exchange(place, root->Position()));
            // A change of 0.7 from one frame to the next is, at 60 frames per second, a change of
            // speed by 42 units per second. A jump to another place would exceed it.
            EXPECT_LT((way - lastWay).Length(), 0.7f);
        }
        EXPECT_NEAR(away, 2.5f, 0.1f);
        Fly(2);
        EXPECT_FALSE(plane->IsAutoPiloting());
        EXPECT_LT(root->Position().y, 4000);
    }

    root->SetPosition({0, 1500, 7300});
    Fly(0.1f);
    plane->Revive();
    EXPECT_FALSE(plane->IsAutoPiloting());
    root->SetPosition({0, 1500, 0});
    Fly(1);
    EXPECT_NEAR((root->Position() - Vector3(0, 1500, 0)).Length(), plane->GetSpeed(), 5);
}

TEST_F(FlightTest, LandsWhoComesInSlowlyAndLevelWhenHeMay) {
    const struct {
        const char* what;
        bool mayLand;
        float speed, dive;
        bool lands;
    } cases[] = {{"a good approach", true, 110, 10, true},
                 {"nobody may land", false, 110, 10, false},
                 {"too fast", true, 130, 10, false},
                 {"too steep", true, 110, 35, false}};
    for (const auto& [what, mayLand, speed, dive, lands] : cases) {
        TakeOff("C01");
        SceneObject* runway = SceneObject::Create("Runway");
        runway->SetPosition({0, 3000, 0});
        runway->Add<AirportTrigger>()->isCarrier = true;
        auto* zone = runway->Add<BoxCollider>();
        zone->isTrigger = true;
        zone->SetSize({100, 100, 100});
        Messenger::Broadcast(MessengerName::MSG_SetCanLanding, mayLand);
        order->speedControl->playerSpeed = speed;
        root->SetAngles({dive, 0, 0});
        root->SetPosition({0, 3000, 0});
        // A Ref turns false once its object is destroyed, which a raw pointer would not show. A
        // landing removes the zone.
        const Ref<SceneObject> zoneObject = runway;
        Fly(4);
        EXPECT_EQ(plane->IsAlive(), lands) << what;
        EXPECT_EQ(BattlefieldUnitsMgr::Inst()->PlayerUnitManager != nullptr, lands) << what;
        EXPECT_EQ(!zoneObject, lands) << what;
        // After a failed landing the zone still stands where the next case puts its own, so it
        // must go first.
        if (zoneObject) zoneObject->DestroyNow();
    }
}

TEST_F(FlightTest, WhoCrashesSeesWhere) {
    SceneObject* sea = SceneObject::Create("Sea");
    sea->SetLayer(LayerMgr::Layer_Water());
    sea->Add<BoxCollider>()->SetSize({10'000, 2, 10'000});
    SceneObject* cliff = SceneObject::Create("Cliff");
    cliff->SetLayer(LayerMgr::Layer_Terrain());
    cliff->Add<BoxCollider>()->SetSize({40, 1000, 10});
    auto* cameras = CameraManager::Inst();
    for (const float behind : {5000, 70}) {
        TakeOff("C01");
        // The plane heads north, so the cliff stands behind it, either far off or only 70 away.
        // There a camera that kept a greater distance would have the cliff in its view.
        cliff->SetPosition({0, 0, -behind});
        cameras->ChangToCamera(cameras->mainCamera);
        root->SetPosition({0, 100, 0});
        root->SetAngles({70, 0, 0});
        Vector3 end;
        EXPECT_LT(SecondsUntil([&] {
                      // The condition also notes the position in every frame that the plane is
                      // alive, so end holds the last one before the crash.
                      if (plane->IsAlive()) end = root->Position();
                      return !plane->IsAlive();
                  }),
                  2);
        Fly(2);
        const SceneObject* view = cameras->CurrentCamera()->Object();
        EXPECT_GT(view->Position().y, 30);
        EXPECT_LT(std::abs(view->Forward().y), 0.5f) << "not straight down on the water";
        EXPECT_LT(Vector3::Angle(view->Forward(), end - view->Position()), 15);
        // The line ends 10 above the place of the crash, so that the surface there does not block
        // it.
        EXPECT_FALSE(Physics::Line(view->Position(), end + 10 * Vector3::Up, LayerMgr::Ground())) << behind;
    }
}

TEST_F(FlightTest, WhoIsShotDownAgainBeforeHisEntranceStillHasASteadyView) {
    auto* cameras = CameraManager::Inst();
    cameras->ChangeToTempCamera(false);
    Fly(1);
    cameras->ChangeToTempCamera(false);
    Fly(0.1f);
    const SceneObject* view = cameras->CurrentCamera()->Object();
    const float before = view->Angles().y;
    Fly(1);
    EXPECT_NEAR(DeltaAngle(before, view->Angles().y), 5, 0.2f);
}

TEST_F(FlightTest, TheCarriersCrewRepairsThePlaneAndSendsItOff) {
    SceneObject* carrier = SceneObject::Create("Carrier");
    auto* crew = carrier->Add<DeckCrew>();
    crew->deck = SceneObject::Create("Deck", carrier);
    crew->catapult = SceneObject::Create("Catapult", carrier);
    crew->catapult->SetLocalPosition({0, 0, 60});
    crew->deck->Add<AirportTrigger>()->isCarrier = true;
    auto* zone = crew->deck->Add<BoxCollider>();
    zone->isTrigger = true;
    zone->SetSize({30, 20, 130});
    carrier->SetPosition({0, 1000, 0});
    // Turned by 90 degrees, the carrier's length lies along the x axis: the zone of 130 reaches
    // from -65 to 65, and the catapult stands at x 60.
    carrier->SetAngles({0, 90, 0});
    Fly(0.1f);

    const auto fliesAcross = [&] {
        // The height of 1008 lies within the zone, which ends at 1010, and the way leads north
        // across its narrow side.
        root->SetPosition({0, 1008, -80});
        root->SetAngles({});
        Fly(1);
        return plane->IsAlive();
    };
    EXPECT_TRUE(fliesAcross()) << "he doesn't want to land";
    plane->HP = 1;
    EXPECT_TRUE(fliesAcross()) << "he has just been hit";
    root->SetPosition({0, 1500, 3000});
    Fly(0.6f);

    plane->NowEnergy = 0;
    order->speedControl->playerSpeed = 110;
    // He comes from the bow, facing west and tilted, so he has to be turned round before he can
    // leave over it.
    root->SetAngles({5, 270, 10});
    root->SetPosition({50, 1008, 0});
    order->playerControl->StartAerobatic(AerobaticType::RollLeft, true);
    EXPECT_LT(SecondsUntil([this] { return !order->IsPlayerFlying; }), 1);
    EXPECT_TRUE(order->Keeper->Wheel->IsActive());
    Fly(0.5f);
    EXPECT_FALSE(plane->IsAerobatic()) << "the landing ends the roll";
    EXPECT_NEAR(Quaternion::Angle(order->AeroRotate()->LocalRotation(), {}), 0, 1);
    EXPECT_LT(SecondsUntil([this] { return order->IsPlayerFlying; }), 10);

    EXPECT_TRUE(plane->IsAlive());
    EXPECT_GE(plane->HP, plane->PlaneProperty->OriginalHP);
    EXPECT_FALSE(order->Keeper->Wheel->IsActive());
    EXPECT_TRUE(order->Keeper->Model->Get<BoxCollider>()->Enabled());
    EXPECT_GT(root->Position().x, 128);  // beyond the bow
    EXPECT_GT(root->Position().y, 1005);
    const float height = root->Position().y;
    Fly(2);
    EXPECT_GT(root->Position().y, height);
    EXPECT_TRUE(plane->IsAlive());

    // Revive follows Land without a frame between them, so it must also end a landing that has
    // only just begun.
    order->Land();
    plane->Revive();
    EXPECT_TRUE(order->IsPlayerFlying);
}

TEST_F(FlightTest, ItsTablesCanBeReadAndKnowAllPlanes) {
    FlyCtlParams params;
    // Emptied first, so the value at 1 can only come from the table that is read.
    params.SX = {};
    ReadJsonParams("flycontrolparam", &params);
    EXPECT_FLOAT_EQ(params.SX.Evaluate(1), 1);
    for (const Text& code : PlaneEtcInfoMgr::Inst()->GetPlaneList())
        EXPECT_NE(PlaneSizeMgr::Inst()->GetSize(code), PlaneSizeMgr::DefaultSize) << code;
}
