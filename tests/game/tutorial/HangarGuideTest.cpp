/*
 * Leads a player through the guide in the hangar by real input and checks its state, its pointing
 * finger and the requests it causes. Open starts the game in the hangar scene with chosen tutorial
 * stages completed, and what remains decides where the guide begins. From then on the tests move
 * only by Wait, Tap and direct page calls, since guide and pages advance with the engine's frames.
 * The guide's state and the finger are checked apart, because the finger can be hidden while a
 * step is still pending.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Selection.h"
#include "game/Startup.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/chat/FilterWordManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/UserAliasRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/settings/pages/Setting_ChangeNamePage.h"
#include "game/tutorial/hangar_guide/HangarGuider.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "tests/game/SentRequests.h"
#include "tests/game/StepUntil.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;
using enum HangarGuideState;

namespace {

/// The hangar after the first flight, for a player who does what the screen asks.
struct HangarGuideTest : testing::Test {
    // The clock and the screen size are set before the scene opens, and the player's records are
    // loaded after it. By default only LearnFight is done, so naming and the first mission are
    // still ahead. The final wait gives the guide time to begin.
    void Open(const Vector2& screen = {1280, 720}, const char* stages = R"({"LearnFight": 1})") {
        Time::Simulate();
        Screen::SetSize(static_cast<int>(screen.x), static_cast<int>(screen.y));
        Startup::Open("Level2_3D");
        UserProfile::Inst()->LogIn(77);
        UserProfile::Inst()->SetLevel(1);
        PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01"])");
        TutorialMgr::Inst()->LoadRecordData(stages);
        MapBuildingRecordMgr::Inst()->LoadRecord(
            R"({"pos": {"a1": {"bt": 2, "code": "4_1"}, "a3": {"bt": 2, "code": "1_1"}}})");
        Wait(2);
    }
    // The screen size is global and would otherwise carry over into the next test.
    ~HangarGuideTest() override { Screen::Reset(); }

    void Wait(float seconds) {
        // Time passes in frames of 0.05 seconds, so a wait of 2 seconds is about 40 frames and not
        // one long step.
        for (float passed = 0; passed < seconds; passed += 0.05f) engine.Step(0.05f);
    }
    void Tap(const Vector2& place) {
        // Finger down and finger up each get a frame of their own, so the press is seen before the
        // release.
        for (const InputKind kind : {InputKind::TouchDown, InputKind::TouchUp}) {
            Input::Feed({.kind = kind, .position = place});
            engine.Step(0.05f);
        }
        Wait(1.5f);
    }
    void TapDialog() {
        while (PageMgr::IsPageActice("StoryDialog_UGUI")) Tap({300, 300});
        // The guide goes on only after the dialog has closed, so its next step is given a second
        // to appear.
        Wait(1);
    }
    static HangarGuideState State() { return HangarGuider::Inst()->CurHGState(); }
    /// Where the finger's tip is; none while the finger is hidden.
    static std::optional<Vector2> Finger() {
        const auto* finger = Scenes::Find<HangarGuiderUICtl>();
        if (!finger || !finger->Object()->IsActive()) return std::nullopt;
        return finger->Object()->Position().XY();
    }
    void TapBelowFinger() {
        ASSERT_TRUE(Finger());
        // The finger's position is its tip, and y grows upwards: with the tip at (100, 212) the
        // tap lands at (100, 200).
        Tap(*Finger() - Vector2(0, 12));
    }

    Engine engine;
    SentRequests requests;
};

// Runs the same way through on 16:9, 4:3 and a wider 13:6, because the finger has to meet its
// target wherever the layout puts it.
struct GuideOnScreensTest : HangarGuideTest, testing::WithParamInterface<Vector2> {};

}  // namespace

INSTANTIATE_TEST_SUITE_P(All, GuideOnScreensTest,
                         testing::Values(Vector2(1280, 720), Vector2(1024, 768), Vector2(1560, 720)));

TEST_P(GuideOnScreensTest, LeadsFromTheNameToTheFirstMission) {
    Open(GetParam());
    TapDialog();
    EXPECT_EQ(State(), ZN4_Han_SetName);
    Input::Feed({.kind = InputKind::Text, .text = "Ana"});
    Wait(0.1f);
    auto* page = dynamic_cast<Setting_ChangeNamePage*>(PageMgr::GetPage("Setting_ChangeNamePage"));
    // The first name is free; the last test covers the one that costs diamonds.
    EXPECT_FALSE(page->StandardModel()->NeedDiamond);
    page->StandardModel()->OnTapRightBtn();
    Wait(2);
    // Other requests may be sent as well, so only these two are demanded, in any order.
    EXPECT_THAT(requests.Take(),
                testing::IsSupersetOf({"* ChangeAlias Ana", "CompleteTutorialStage ChangeName"}));
    TapDialog();
    // Each tap at the finger must lead to exactly the next state; a tap that misses leaves the
    // state behind and fails the following check.
    for (const HangarGuideState state :
         {ZN4_A01_WaitEnterMap, ZN4_A02_WaitTapBuilding, ZN4_A03_WaitTapAttack}) {
        EXPECT_EQ(State(), state);
        TapBelowFinger();
    }
    EXPECT_FALSE(Finger());
    EXPECT_FALSE(TutorialMgr::Inst()->IsWork());
    EXPECT_TRUE(MapBuildingRecordMgr::Inst()->IsAttackedBuilding("a3")) << "which is to be defended";
    EXPECT_TRUE(TutorialMgr::Inst()->IsComplete(TutorialStage::EnterBattlefield));
}

TEST_F(HangarGuideTest, ThePlayerCanGoHisOwnWay) {
    Open();
    PageMgr::ShowBasePage("MapUIPage");  // while nothing is asked of him
    TapDialog();
    // Closing the page without a new name completes the stage too, so the player is not asked
    // again.
    PageMgr::Hide("Setting_ChangeNamePage");
    Wait(2);
    EXPECT_TRUE(TutorialMgr::Inst()->IsComplete(TutorialStage::ChangeName)) << "he keeps his name";
    TapDialog();
    // The map page is open already, so the step that would ask him to enter it is passed over.
    EXPECT_EQ(State(), ZN4_A02_WaitTapBuilding) << "he has found the map";
    // The map is shifted before he leaves it. When he returns, the finger must still lead to the
    // building, which the tap below it proves.
    UGUIMapController::Inst()->SetMapCameraPosition({30, 0});
    PageHepler::ToMainPage("B01");
    Wait(1);
    EXPECT_FALSE(Finger());
    EXPECT_EQ(Han::Inst()->CurrentPlaneCode(), "C01")
        << "he lacks the other one, and couldn't choose his own";
    PageMgr::ShowBasePage("MapUIPage");
    Wait(2);
    TapBelowFinger();
    EXPECT_EQ(State(), ZN4_A03_WaitTapAttack);
    // He closes the building's dialog instead of attacking. The finger goes away, and once he is
    // back on the main page it points to the map again.
    PageMgr::Hide("MapDialog_Common");
    Wait(1);
    EXPECT_FALSE(Finger());
    PageMgr::ShowBasePage("MainPage");
    Wait(4);
    TapBelowFinger();
    EXPECT_TRUE(PageMgr::IsPageActice("MapUIPage")) << "he is shown again where to go on";

    // An error from the server ends the guide at once. It begins again only when the hangar is
    // entered anew.
    Messenger::Broadcast(MessengerName::MSG_DefinedResponseError);
    EXPECT_EQ(State(), None);
    EXPECT_FALSE(TutorialMgr::Inst()->IsWork());
    PageMgr::ShowBasePage("MainPage");
    Wait(1);
    TutorialMgr::Inst()->EnterHangar();
    Wait(0.1f);
    PageMgr::ShowBaseTabPage("MainPage", "Main_Weapon", {{"activeIndex", 1}});
    Wait(1);
    EXPECT_FALSE(Finger()) << "another page covers what it would point at";
    // The step is pending although no finger is shown: the covering page hides the pointer and
    // does not change the state.
    EXPECT_EQ(State(), ZN4_A01_WaitEnterMap);
}

TEST_F(HangarGuideTest, ANameCountsThatWasSentBeforeTheGameWasKilled) {
    Open();
    // The profile has the name but the record lacks the ChangeName stage, so the page opens once
    // more. Entering the same name has to be accepted, or he could not get past it.
    UserProfile::Inst()->UserAlias = "Ana";
    TapDialog();
    dynamic_cast<Setting_ChangeNamePage*>(PageMgr::GetPage("Setting_ChangeNamePage"))
        ->StandardModel()
        ->UserAlias = "Ana";
    for (const InputKind kind : {InputKind::KeyDown, InputKind::KeyUp}) {
        Input::Feed({.kind = kind, .text = "Return"});
        Wait(0.5f);
    }
    EXPECT_FALSE(PageMgr::IsPageActice("Setting_ChangeNamePage"));
}

TEST_F(HangarGuideTest, AnEmptyRecordMeetsNoGuide) {
    // An empty text differs from a record without the later stages: the latter starts the guide,
    // this one does not.
    Open({1280, 720}, "");
    EXPECT_FALSE(TutorialMgr::Inst()->IsWork());
}

TEST_F(HangarGuideTest, ANewNameIsCheckedAndPaidFor) {
    Open({1280, 720}, R"({"LearnFight": 1, "ChangeName": 1, "EnterBattlefield": 1})");
    UserProfile& player = *UserProfile::Inst();
    player.UserAlias = "Ana";
    player.SetDiamond(1000);
    // A name that has been changed once makes the next change cost diamonds.
    UserAliasRecordMgr::Inst()->ChangeTime = 1;
    FilterWordManager::Init();
    AwaitOthers();
    // Throws away what was sent so far, so that the later checks see only requests about the new
    // name.
    requests.Take();
    auto& page = *dynamic_cast<Setting_ChangeNamePage*>(PageMgr::ShowPopPage("Setting_ChangeNamePage"));
    auto& name = *page.StandardModel();
    Wait(1);
    EXPECT_TRUE(name.NeedDiamond);
    // Refused are nothing, blanks, the wide and the zero-width space, the present name with blanks
    // around it, and a word from the filter.
    for (const char* unusable : {"", "   ", "\u3000\u200B", " Ana ", "You bastard"}) {
        name.UserAlias = unusable;
        // Takes the focus from the input field first, so that editing afterwards can only come
        // from the refusal giving it back.
        Selection::Set(nullptr);  // he taps the button
        name.OnTapRightBtn();
        EXPECT_TRUE(page.input->IsEditing()) << unusable;
        Wait(1);
        EXPECT_TRUE(PageMgr::IsPageActice("Setting_ChangeNamePage")) << unusable;
    }
    // The blanks at both ends are cut off while the tag stays part of the name, as the request
    // below shows.
    name.UserAlias = " <b>Kestrel ";
    name.OnTapRightBtn();
    Wait(1);
    EXPECT_THAT(requests.Take(), IsEmpty()) << "he is asked again";
    dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage"))->OnTapCenterBtn();
    Wait(1);
    EXPECT_THAT(requests.Take(), ElementsAre("* ChangeAlias <b>Kestrel"));
    // The price is taken from the configuration, so the check holds when the price is changed
    // there.
    EXPECT_EQ(player.Diamond(), 1000 - CfgDataCollection::GetMiscCfgData().ChangeNameDiamond);
}
