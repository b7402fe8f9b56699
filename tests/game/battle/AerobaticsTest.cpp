/*
 * Flies the player's plane through its four manoeuvres in an empty battlefield and checks that it
 * arrives where it should, that camera and model move smoothly and that nothing stays turned
 * afterwards. Begin starts a manoeuvre by message, Fly follows it until the player has control
 * again, and both advance through Step, which compares camera and model before and after each
 * frame. ExpectAllAtRest then looks at the nodes between plane, model and camera. The tests
 * combine this with other frame rates, a second manoeuvre, curves, the autopilot, a new life and a
 * pause.
 */
#include <gtest/gtest.h>

#include "engine/scene/Scenes.h"
#include "game/audio/AudioManager.h"
#include "game/audio/MyBaseAudioSource.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/FlightAcceleration.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/ZoomCameraCombine.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "tests/game/battle/EmptyBattlefield.h"

using namespace engine;

namespace {

constexpr AerobaticType All[] = {AerobaticType::Climbout, AerobaticType::FlipFlop, AerobaticType::RollLeft,
                                 AerobaticType::RollRight};

/// The player's plane, with nothing else in the sky.
struct AerobaticsTest : testing::Test {
    AerobaticsTest() {
        // The battlefield has to exist before the plane is created in it. The audio manager is
        // added because one test counts the sounds.
        SceneObject* battle = OpenEmptyBattlefield(engine);
        battle->Add<AudioManager>();
        Game::CloudContainer().CreatePlayerPlane("C01", "C1", "M1", {0, 2000, 0}, {0, 0, 0}, 2);
        plane =
            dynamic_cast<PlayerPlaneAction*>(BattlefieldUnitsMgr::Inst()->PlayerUnitManager->Action.Get());
        order = plane->ExeOrder();
        Wait(1);
    }

    /// Runs a frame, in which neither the camera nor the model may jump.
    void Step() {
        const SceneObject* camera = order->zoomCameraCombine->Object();
        // The camera is measured from the plane, so the plane's own flight does not count as a
        // jump.
        const auto fromPlane = [&] { return camera->Position() - order->Object()->Position(); };
        const Vector3 place = fromPlane();
        const Quaternion view = camera->Rotation(), model = order->AeroRotate()->Rotation();
        engine.Step(frame);
        // The limits are speeds, multiplied by the length of the frame. At 60 frames a second the
        // camera may shift by 2.5 units and turn by about 4.2 degrees, and the model may turn by
        // about 13.3 degrees.
        EXPECT_LT((fromPlane() - place).Length(), 150 * frame);
        EXPECT_LT(Quaternion::Angle(camera->Rotation(), view), 250 * frame);
        EXPECT_LT(Quaternion::Angle(order->AeroRotate()->Rotation(), model), 800 * frame);
    }
    void Wait(float seconds) {
        // Waiting goes through Step as well, so the limits on jumps also hold while a manoeuvre
        // fades out.
        for (float time = 0; time < seconds; time += frame) Step();
    }
    void Begin(AerobaticType type, bool isLeft = true) {
        Messenger::Broadcast(MessengerName::MSG_StartAerobatic, type, isLeft);
        // The manoeuvre is expected to be under way after a single frame.
        Step();
        EXPECT_TRUE(plane->IsAerobatic());
    }
    /// Flies a manoeuvre until the player has the plane back.
    void Fly(AerobaticType type, bool isLeft = true) {
        Begin(type, isLeft);
        // The loop gives up after 1000 frames, about 17 seconds at 60 frames a second, so a
        // manoeuvre that does not end fails the test and does not hang it.
        for (int i = 0; plane->IsAerobatic() && i < 1000; ++i) Step();
        EXPECT_FALSE(plane->IsAerobatic());
    }
    void ExpectAllAtRest() {
        // These nodes are compared with their parents and not with the world, since the plane
        // itself may well have turned.
        const std::pair<const char*, const SceneObject*> nodes[] = {{"FighterRotate", order->FightRotate()},
                                                                    {"AeroRotate", order->AeroRotate()},
                                                                    {"CameraOffset", order->cameraOffsetTF},
                                                                    {"CameraAero", order->cameraAero}};
        for (const auto& [name, node] : nodes) {
            EXPECT_LT(Quaternion::Angle(node->LocalRotation(), {}), 0.1f) << name;
            EXPECT_LT(node->LocalPosition().Length(), 0.01f) << name;
        }
        EXPECT_NEAR(order->zoomCameraCombine->CurrentZoomForward, 0, 0.2f);
        EXPECT_FALSE(order->playerControl->AerobaticLastStep);
    }

    Engine engine;
    // Tests may change the frame length; Step, its limits and Wait all follow it.
    float frame = 1 / 60.0f;
    PlayerPlaneAction* plane = nullptr;
    ExecuteOrder* order = nullptr;
};

}  // namespace

TEST_F(AerobaticsTest, EachLeadsToItsPlaceAtAnyFrameRate) {
    for (const float rate : {30, 60}) {
        frame = 1 / rate;
        const auto start = [this] {
            order->Object()->SetRotation({});
            order->Object()->SetPosition({0, 2000, 0});
            // The engine is stepped directly here, so that setting the plane back to its start is
            // not held against the limits in Step.
            engine.Step(frame);
        };
        const SceneObject* root = order->Object();

        start();
        Fly(AerobaticType::Climbout);
        EXPECT_NEAR(Vector3::Angle(root->Forward(), Vector3::Forward), 70, 0.1f) << rate;
        // The angle alone would also allow a dive of 70 degrees.
        EXPECT_GT(root->Forward().y, 0);
        Wait(2);
        ExpectAllAtRest();

        for (const bool isLeft : {true, false}) {
            start();
            Fly(AerobaticType::FlipFlop, isLeft);
            // The plane must have turned about and fly upright again, whichever side it went over.
            EXPECT_LT(Vector3::Angle(root->Forward(), -Vector3::Forward), 0.1f) << rate;
            EXPECT_LT(Vector3::Angle(root->Up(), Vector3::Up), 0.1f) << rate;
            Wait(2);
            ExpectAllAtRest();

            start();
            Fly(isLeft ? AerobaticType::RollLeft : AerobaticType::RollRight);
            Wait(2);
            // A roll moves the plane about 145 units sideways, to negative x on the left. The
            // factor makes both sides comparable.
            EXPECT_NEAR(root->Position().x * (isLeft ? -1 : 1), 145.3f, 1.5f) << rate;
            EXPECT_LT(Quaternion::Angle(root->Rotation(), {}), 0.1f) << rate;
            ExpectAllAtRest();
        }
    }
}

TEST_F(AerobaticsTest, TheNextManoeuvreTakesOverAndLeavesNothingTurned) {
    for (const AerobaticType first : All)
        for (const AerobaticType second : All) {
            Fly(first);
            // The player already has the plane back, but the last step of the first manoeuvre is
            // still fading out. The second one begins just then, which is the hard case for
            // whatever is still turned.
            EXPECT_TRUE(order->playerControl->AerobaticLastStep);
            Begin(second);
            // Too early for a second one.
            Messenger::Broadcast(MessengerName::MSG_StartAerobatic, first, true);
            EXPECT_EQ(order->playerControl->AerobaticType(), second);
            while (plane->IsAerobatic()) Step();
            Wait(2.5f);
            SCOPED_TRACE(testing::Message()
                         << static_cast<int>(first) << " then " << static_cast<int>(second));
            ExpectAllAtRest();
        }
}

TEST_F(AerobaticsTest, TheViewDoesNotJumpInCurves) {
    ControlInputMgr* stick = ControlInputMgr::Inst();
    // The stick is switched off so that it does not overwrite the output set by hand below.
    stick->SetEnabled(false);
    for (const float side : {-1.0f, 1.0f})
        for (const AerobaticType type : All) {
            stick->Output = {side * FlightAcceleration::maxAcceleration().x, 0};
            Wait(1);
            // The camera has to be well out to the side of the curve before the manoeuvre starts,
            // or the test would prove nothing about curves.
            EXPECT_GT(side * order->zoomCameraCombine->CurrentZoomRight, 2.8f);
            Fly(type);
            order->Object()->SetPosition({0, 2000, 0});
            engine.Step(frame);
        }
}

TEST_F(AerobaticsTest, TheAutoPilotTakesOverAndLeavesNothingTurned) {
    for (const AerobaticType type : All) {
        // So far out the autopilot takes over once the manoeuvre has ended. It must not keep a
        // rotation that was still fading.
        order->Object()->SetPosition({8000, 2000, 0});
        Fly(type);
        Wait(2.4f);
        EXPECT_TRUE(plane->IsAutoPiloting());
        ExpectAllAtRest();
        order->Object()->SetPosition({0, 2000, 0});
        Wait(0.2f);
    }
}

TEST_F(AerobaticsTest, ANewLifeBeginsAtRest) {
    for (const AerobaticType type : All) {
        Begin(type);
        Wait(0.5f);
        // The new life comes in the middle of the manoeuvre. All must be at rest at once, and
        // again a second later, so nothing may carry on from the old life.
        plane->UnitManager->Revive();
        ExpectAllAtRest();
        Wait(1);
        ExpectAllAtRest();
        EXPECT_FALSE(plane->IsAerobatic());
    }
}

TEST_F(AerobaticsTest, CommandsAreHeardUntilTheGamePausesOrThePlaneIsLost) {
    auto* player = FightOperateController::Inst();
    // These go through the controller's own methods, where the other tests send the message
    // directly.
    const std::pair<AerobaticType, std::function<void()>> commands[] = {
        {AerobaticType::Climbout, [=] { player->Climbout(true); }},
        {AerobaticType::FlipFlop, [=] { player->BackRoll(true); }},
        {AerobaticType::RollLeft, [=] { player->HoriRollLeft(); }},
        {AerobaticType::RollRight, [=] { player->HoriRollRight(); }},
    };
    const auto countSounds = [] {
        return std::ranges::count_if(Scenes::FindAll<MyBaseAudioSource>(), &MyBaseAudioSource::IsActive);
    };
    for (const auto& [type, command] : commands) {
        command();
        Step();
        EXPECT_EQ(order->playerControl->AerobaticType(), type);
        EXPECT_EQ(countSounds(), 1);
        Messenger::Broadcast(MessengerName::MSG_ManualPauseGame, true);
        // A pause silences the manoeuvre's sound and its end brings the same single sound back,
        // while the loss of the plane silences it for good.
        EXPECT_EQ(countSounds(), 0);
        Messenger::Broadcast(MessengerName::MSG_ManualPauseGame, false);
        EXPECT_EQ(countSounds(), 1);
        Messenger::Broadcast(MessengerName::MSG_PlayerDestroy);
        EXPECT_EQ(countSounds(), 0);
        while (plane->IsAerobatic()) Step();
        Messenger::Broadcast(MessengerName::MSG_PlayerDestroy);  // the flip-flop has a second sound
    }
}
