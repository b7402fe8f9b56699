/*
 * Plays the flight tutorial in the running game and checks which lesson follows which action. The
 * fixture opens Level2, starts the tutorial and waits until the plane flies; then Enter jumps to a
 * lesson by a script, and broadcasts, taps, keys or tilts stand for the player. Step lets the
 * lesson react, and Lesson tells where the tutorial stands. Since lessons wait for certain times,
 * the seconds between the checks are part of what is tested. The last test also covers the two
 * ways out of the tutorial.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/input/Input.h"
#include "engine/reflect/TextConversion.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/script/LuaEnvironment.h"
#include "game/Startup.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/flight/TouchJoyStick.h"
#include "game/battle/hud/HUDPage.h"
#include "game/battle/hud/PopPage_CalibratePage.h"
#include "game/battle/hud/PopPage_ControlPage.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/boot/Level2.h"
#include "game/boot/Utils.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeEx.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/StepUntil.h"
#include "tests/game/battle/SwiftBattle.h"

using namespace engine;
using enum FightTutorialState;

namespace {

struct FirstFlightTest : testing::Test {
    FirstFlightTest() {
        // An empty terrain, since the real one takes long to load.
        Bundle::Load("small terrain", BundleFormat::Write({{"HY", "scene", "Terrain"}}));
        Startup::Open("Level2_3D");
        Photon::PhotonPlugin::Create();
        scripts->Expose([](const ClassInfo&) { return true; }, true);
        Begin();
    }

    // Needs Level2 to open sooner or later. The last test calls it again after a surrender has led
    // back there.
    void Begin() {
        EXPECT_TRUE(StepUntil(engine, &Level2::IsOpen));
        TutorialController::LearnHowToFight();
        EXPECT_TRUE(StepUntil(engine, &IsFlying));
        Step(1);
    }
    // The controller alone isn't enough: Level3 has to be unloaded again as well.
    static bool IsFlying() { return TutorialController::Exist() && !Scenes::IsLoaded("Level3"); }

    // Goes in frames of 0.05 s, so a time is rounded to whole frames, and 0.2 s take about four.
    void Step(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.05f) engine.Step(0.05f);
    }
    // Reaches the controller through Lua, with the lesson's name as text, which is why the
    // constructor exposes the classes to scripts first. The second afterwards lets the lesson set
    // itself up.
    void Enter(FightTutorialState lesson) {
        scripts->Run("TutorialController.Inst():EnterState(FightTutorialState." + ToText(lesson) + ")",
                     "test");
        Step(1);
    }
    static void Fly(AerobaticType type) {
        Messenger::Broadcast(MessengerName::MSG_StartAerobatic, type, type == AerobaticType::RollLeft);
    }
    void Tap(int finger = 1) {
        const Vector2 free(0.5f * static_cast<float>(Screen::Width()),
                           0.7f * static_cast<float>(Screen::Height()));
        for (const auto kind : {InputKind::TouchDown, InputKind::TouchUp}) {
            Input::Feed({.kind = kind, .finger = finger, .position = free});
            engine.Step(0.05f);
        }
    }
    // Runs no frames itself and returns null while the page is absent or still coming in, so
    // callers step first and assert the result.
    template <class Page>
    static Page* Open(const char* name) {
        auto* page = dynamic_cast<Page*>(PageMgr::GetPage(name, nullptr, false));
        return page && page->IsFinishedBringIn() ? page : nullptr;
    }
    static HUDPage& Hud() { return *dynamic_cast<HUDPage*>(PageMgr::GetPage("HUDPage")); }
    static FightTutorialState Lesson() { return TutorialController::CurFTState(); }

    Engine engine;
    Ref<LuaEnvironment> scripts = Make<LuaEnvironment>();
};

}  // namespace

TEST_F(FirstFlightTest, ALessonGoesOnOnceThePlayerHasDoneWhatItAsks) {
    EXPECT_TRUE(TutorialMgr::Inst()->IsComplete(TutorialStage::LearnFight)) << "he may leave at any time";
    Enter(e02_LeftRoll);
    EXPECT_FALSE(TutorialController::IsAerobaticOpen(AerobaticType::RollRight));
    Fly(AerobaticType::RollRight);
    Step(5);
    EXPECT_EQ(Lesson(), e02_LeftRoll);
    Fly(AerobaticType::RollLeft);
    Step(3);
    EXPECT_EQ(Lesson(), e02_LeftRoll) << "he still rolls";
    Step(2);
    EXPECT_EQ(Lesson(), e03_RightRoll);
    EXPECT_FALSE(Hud().HasMissile || Hud().HasCannon || Hud().HasSpeedRight);

    Enter(e07_FireMissile);
    EXPECT_TRUE(Hud().HasMissile && !Hud().HasCannon);
    // The missiles start at 0 and 1 s, and the check comes at 2 + 2.5 = 4.5 s. A wait of four
    // seconds that began anew with the second missile would last until 5 s, so the first one
    // counts.
    for (int missile = 0; missile < 2; ++missile) {
        Messenger::Broadcast(MessengerName::MSG_PlayerFireMissile, "M3");
        Step(1);
    }
    Step(2.5f);
    EXPECT_EQ(Lesson(), e08_FireCannon) << "four seconds after the first missile";

    // The player's plane is lost in the middle of a lesson. The HUD has to stay, and a new plane
    // has to be there 4.5 s later.
    StrikeDown(*BattlefieldUnitsMgr::Inst()->PlayerUnitManager);
    Step(0.5f);
    EXPECT_TRUE(Hud().Shown() && Hud().HasCannon) << "the lesson waits for its button";
    Step(4);
    EXPECT_TRUE(BattlefieldUnitsMgr::Inst()->Player());

    Enter(e10_FindEnemy);
    ASSERT_EQ(BattlefieldUnitsMgr::Inst()->EnemyUnitCount(), 1);
    StrikeDownAll(true);
    Step(2);
    EXPECT_EQ(Lesson(), e11_DestroyEnemyComplete);
}

TEST_F(FirstFlightTest, WhoLetsGoOfTheStickFliesLevelAgain) {
    SceneObject* plane = BattlefieldUnitsMgr::Inst()->Player();
    EXPECT_TRUE(StepUntil(engine, [] { return !EnterAnimMgr::IsPlayingNow(); }));
    for (const float pitch : {-69, 70}) {
        plane->SetAngles({pitch, 0, 0});
        Step(5);
        // DeltaAngle takes the short way round, so that an angle such as 358 counts as 2 degrees
        // from level.
        EXPECT_NEAR(DeltaAngle(0, plane->Angles().x), 0, 4) << pitch;
    }
}

TEST_F(FirstFlightTest, ADoubleTapReadsOneText) {
    Enter(d05_FlyComplete);
    Tap();
    // The second tap follows within a tenth of a second. Were it to count, the lesson would
    // already be past e01_IntroRoll.
    Tap();
    Step(0.2f);
    EXPECT_EQ(Lesson(), e01_IntroRoll);
}

TEST_F(FirstFlightTest, OnceTheMouseFiresItTurnsNoTexts) {
    Enter(d05_FlyComplete);
    Tap(InputEvent::Mouse);
    EXPECT_EQ(Lesson(), e01_IntroRoll);
    Enter(e09_FireWeaponComplete);
    // The same click that turned the text of d05_FlyComplete has no effect here, while a finger's
    // tap in the same place still goes on.
    Tap(InputEvent::Mouse);
    EXPECT_EQ(Lesson(), e09_FireWeaponComplete);
    Tap();
    EXPECT_EQ(Lesson(), e10_FindEnemy);
}

TEST_F(FirstFlightTest, WhoHoldsAKeyClimbs) {
    EXPECT_TRUE(StepUntil(engine, [] { return !EnterAnimMgr::IsPlayingNow(); }));
    const auto hold = [this](const char* key) {
        Input::Feed({.kind = InputKind::KeyDown, .text = key});
        Step(4);
        Input::Feed({.kind = InputKind::KeyUp, .text = key});
    };
    ProfileMgr::LocalUserProfile().SetIsControlPad(true);
    for (const auto& [key, lesson] : {std::pair("W", d05_FlyComplete), {"S", d04_FlyUpOrDown}}) {
        // Entered anew for each key, since W has finished the lesson. S is held just as long and
        // must leave it unfinished.
        Enter(d04_FlyUpOrDown);
        hold(key);
        EXPECT_EQ(Lesson(), lesson) << key;
    }
    ProfileMgr::LocalUserProfile().SetIsControlPad(false);
}

TEST_F(FirstFlightTest, ASignStaysOnItsControlWhenTheWindowGrows) {
    Input::Feed({.kind = InputKind::KeyDown, .text = "X"});
    Enter(d02_FlyToLeft);
    const auto* page = PageMgr::GetPage("HUDTutorialPage_UGUI");
    const SceneObject* stick = Hud().TouchJoyStick->Object();
    for (const int width : {1280, 1700}) {
        Screen::SetSize(width, 720);
        Step(0.2f);
        // Corners 0 and 2 lie diagonally opposite, so their mean is the stick's middle.
        const auto corners = Rectangle::Of(stick)->WorldCorners();
        const Vector3 middle = (corners[0] + corners[2]) / 2;
        EXPECT_LT(Vector3::Distance(page->Object()->Find("StickLeft")->Position(), middle), 0.01f) << width;
    }
}

TEST_F(FirstFlightTest, WhoTiltsChoosesAndCalibratesAndHoldsStill) {
    Enter(b01_ChooseControl);
    auto* controls = Open<PopPage_ControlPage>("PopPage_ControlPage");
    ASSERT_TRUE(controls);
    controls->ClickGravity();
    controls->ClickConfirm();
    Step(1);
    EXPECT_EQ(Lesson(), c01_SelectGravityMode);

    Enter(c02_Calibrate);
    Step(4.5f);
    auto* calibration = Open<PopPage_CalibratePage>("PopPage_CalibratePage");
    ASSERT_TRUE(calibration);
    calibration->OnTapClose();
    Step(1);
    EXPECT_EQ(Lesson(), c03_CalibrateComplete) << "though the time was not over";

    Enter(c04_LeftTilt);
    // Gravity for a device leaning to the side by this angle, with its upper edge raised by about
    // 45 degrees: sine and cosine of that are both near 0.7, and the vector's length stays close
    // to 1.
    const auto tilt = [](float degrees) {
        const float angle = degrees * ToRadians;
        Input::Feed({.kind = InputKind::Tilt,
                     .tilt = {std::sin(angle), -std::cos(angle) * 0.7f, -std::cos(angle) * 0.7f}});
    };
    // One degree for four seconds isn't enough, but eight degrees pass within 2.5 s, so the lesson
    // asks for an angle in between.
    tilt(-1);
    Step(4);
    EXPECT_EQ(Lesson(), c04_LeftTilt) << "resting hands";
    tilt(-8);
    Step(2.5f);
    EXPECT_EQ(Lesson(), c05_RightTilt);
}

TEST_F(FirstFlightTest, HoweverHeLeavesTheHangarIsFree) {
    EXPECT_TRUE(TutorialMgr::Inst()->IsWork());
    Messenger::Broadcast(MessengerName::MSG_Surrender);
    ASSERT_TRUE(StepUntil(engine, &Level2::IsOpen));
    EXPECT_FALSE(TutorialController::Exist());
    EXPECT_NE(TutorialMgr::Inst()->CurrentStage(), TutorialStage::LearnFight);

    Begin();
    Enter(b01_ChooseControl);
    EXPECT_TRUE(TimeEx::IsPaused());
    // Leaves while the lesson has stopped time. Arriving in Level1 has to start time again and end
    // the tutorial's work.
    ZQ::Utils::LoadToLevel1();
    ASSERT_TRUE(StepUntil(engine, [] { return Scenes::IsLoaded("Level1"); }));
    EXPECT_FALSE(TimeEx::IsPaused());
    EXPECT_FALSE(TutorialMgr::Inst()->IsWork());
}
