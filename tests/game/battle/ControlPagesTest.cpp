/*
 * Walks through the battle's pages by clicks and keys and checks after each stretch whether time
 * and sound go on. A test shows a page through PageMgr, Open runs frames until it has come in, and
 * the test then calls the page's methods or sends keys with Press. ExpectBattle compares the pause
 * state of TimeEx and the last audio message that Ears received with what the player should
 * notice. Tests that send Escape first add a Back object to the scene.
 */
#include <gtest/gtest.h>

#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/system/System.h"
#include "game/battle/hud/PopPage_CalibratePage.h"
#include "game/battle/hud/PopPage_ControlPage.h"
#include "game/battle/hud/PopPage_PausePage.h"
#include "game/battle/hud/PopPage_SkipTutorial.h"
#include "game/battle/missions/BattleManager.h"
#include "game/boot/Back.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeEx.h"
#include "game/league/pages/PopPage_SeasonChest.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "tests/game/PageFixture.h"

using namespace engine;

namespace {

struct Ears : Shared {
    void Hear(bool isLoud) { isHeard = isLoud; }
    bool isHeard = true;
};

struct ControlPagesTest : PageFixture {
    ControlPagesTest() {
        Messenger::AddListener(MessengerName::MSG_TurnInGameAudio, ears.Get(), &Ears::Hear);
    }

    // Runs half a second of frames, enough for a page to come in, before it looks the page up. The
    // name must belong to a page that was shown and has the type Page.
    template <class Page>
    Page* Open(const char* name) {
        for (int i = 0; i < 10; ++i) engine.Step(0.05f);
        auto* page = dynamic_cast<Page*>(PageMgr::GetPage(name));
        EXPECT_TRUE(page->IsFinishedBringIn()) << name;
        return page;
    }
    // Both key events arrive within one frame. Presses are four frames of 0.02 s apart, so a
    // second one comes 0.08 s after the first, while a page may still be closing; the last is
    // followed by a full second in which everything settles.
    void Press(const char* key, int times = 1) {
        for (int i = 0; i < times; ++i) {
            Input::Feed({.kind = InputKind::KeyDown, .text = key});
            Input::Feed({.kind = InputKind::KeyUp, .text = key});
            for (int frame = 0; frame < 4; ++frame) engine.Step(0.02f);
        }
        for (int frame = 0; frame < 20; ++frame) engine.Step(0.05f);
    }
    void ExpectBattle(bool goesOn, const char* when) {
        EXPECT_EQ(!TimeEx::IsPaused(), goesOn) << when;
        EXPECT_EQ(ears->isHeard, goesOn) << when;
    }

    Ref<Ears> ears = Make<Ears>();
};

}  // namespace

TEST_F(ControlPagesTest, TheBattleStandsUntilTheLastPageHasGone) {
    auto& profile = ProfileMgr::LocalUserProfile();
    profile.SetIsControlPad(true);
    PageMgr::ShowPopPage<PopPage_PausePage>();
    Open<PopPage_PausePage>("PopPage_PausePage")->Click_Setting();
    auto* controls = Open<PopPage_ControlPage>("PopPage_ControlPage");
    ExpectBattle(false, "in the settings");
    controls->ClickRecalibrate();  // there is nothing to calibrate now
    EXPECT_TRUE(controls->IsFinishedBringIn());
    controls->ClickGravity();
    controls->ClickInvertY();
    EXPECT_FALSE(profile.IsControlPad());
    EXPECT_TRUE(profile.IsRevertY());

    controls->ClickBack();
    Open<PopPage_PausePage>("PopPage_PausePage")->Click_Setting();
    // Checked before any frame passes, while the settings replace the pause page: time and sound
    // must not come back between two pages.
    ExpectBattle(false, "back in the settings");
    controls = Open<PopPage_ControlPage>("PopPage_ControlPage");
    EXPECT_TRUE(controls->IsGravity && controls->IsInvertY);
    controls->ClickRecalibrate();
    auto* level = Open<PopPage_CalibratePage>("PopPage_CalibratePage");
    ExpectBattle(false, "while he levels the device");
    EXPECT_GE(level->CalibrateTime, 4);
    // These 5 s, after the half second in Open, outlast the calibration, and the page closes by
    // itself. Its countdown therefore has to run although the battle's time is paused.
    for (int i = 0; i < 50; ++i) engine.Step(0.1f);
    EXPECT_FALSE(level->Shown());
    ExpectBattle(true, "afterwards");

    PageMgr::ShowPopPage<PopPage_ControlPage>();
    Open<PopPage_ControlPage>("PopPage_ControlPage")->ClickConfirm();
    ExpectBattle(true, "after the settings");
}

TEST_F(ControlPagesTest, APageThatOpensAsTheBattleEndsGoesWithTheOthers) {
    auto* page = PageMgr::ShowPopPage<PopPage_PausePage>();
    // One frame is too short for the page to come in, so the battle ends in the middle of its
    // opening. The page still has to go and must leave neither time nor sound switched off.
    engine.Step(0.02f);
    BattleManager::HideBattlePages();
    for (int i = 0; i < 20; ++i) engine.Step(0.05f);
    EXPECT_FALSE(page->Shown());
    ExpectBattle(true, "for the result's page");
}

TEST_F(ControlPagesTest, KeysStandForFingersOnTheirControls) {
    SceneObject::Create("Back")->Add<Back>();
    const auto isOpen = [](const char* page) { return PageMgr::IsPageActice(page); };
    PageMgr::ShowPopPage<PopPage_PausePage>();
    Open<PopPage_PausePage>("PopPage_PausePage")->Click_Setting();
    Open<PopPage_ControlPage>("PopPage_ControlPage");
    Press("Escape");
    EXPECT_TRUE(isOpen("PopPage_PausePage")) << "the way back goes before the way out";
    // The first press closes the pause page. The second comes 0.08 s later and must be swallowed;
    // if it counted as a press without an open page, it would bring up ConfirmPage, as the one
    // further down does.
    Press("Escape", 2);
    ExpectBattle(true, "once the page has gone");
    EXPECT_FALSE(isOpen("ConfirmPage")) << "the second press met the page while it was closing";
    PageMgr::ShowPopPage<PopPage_PausePage>();
    Open<PopPage_PausePage>("PopPage_PausePage");
    Press("Return");
    ExpectBattle(true, "after its main action");

    Press("Escape");
    EXPECT_TRUE(isOpen("ConfirmPage")) << "there is no page to close";
    Press("Escape");
    EXPECT_FALSE(isOpen("ConfirmPage"));
    EXPECT_FALSE(System::WantsToQuit());
    Press("Escape");
    Press("Return");
    EXPECT_TRUE(System::WantsToQuit());
}

TEST_F(ControlPagesTest, EscapeGoesOnWhereThereIsNoWayBackAndDeclinesWhatHasToBeAnswered) {
    SceneObject::Create("Back")->Add<Back>();
    PageMgr::ShowPopPage<PopPage_SeasonChest>();
    Open<PopPage_SeasonChest>("PopPage_SeasonChest");
    Press("Escape");
    EXPECT_FALSE(PageMgr::IsPageActice("PopPage_SeasonChest"));
    std::string answer;
    // Each button appends its own word, so the final \"no\" also proves that Escape chose the
    // first button exactly once and left the second alone.
    UGUIDialogPage::Show("LeaveFilm", "LeaveFilmMsg", "", {"GoOnWatching", [&] { answer += "no"; }},
                         {"LeaveFilm", [&] { answer += "yes"; }},
                         {.closeVisible = false, .cancelable = false});
    Open<UGUIDialogPage>("ConfirmPage");
    Press("Escape");
    EXPECT_EQ(answer, "no");
}

TEST_F(ControlPagesTest, NobodyIsAskedToQuitOnHisWay) {
    SceneObject::Create("Back")->Add<Back>();
    // Loading is finished before the key is pressed, so it is the presence of Level3 that keeps
    // the question away.
    Scenes::Load("Level3", LoadMode::Additive);
    while (!Scenes::IsLoaded("Level3")) engine.Step(0.02f);
    Press("Escape");
    EXPECT_FALSE(PageMgr::IsPageActice("ConfirmPage"));
}

TEST_F(ControlPagesTest, InTheTutorialOneHasToChoose) {
    TutorialMgr::Inst()->StartWork(TutorialStage::LearnFight);
    PageMgr::ShowPopPage<PopPage_ControlPage>();
    auto* controls = Open<PopPage_ControlPage>("PopPage_ControlPage");
    EXPECT_FALSE(controls->IsControlPad || controls->IsGravity);
    // With neither way of steering chosen, closing and confirming both have no effect. Only after
    // ClickControlPad does confirming let the battle go on.
    controls->OnTapClose();
    controls->ClickConfirm();
    EXPECT_TRUE(controls->Shown());
    controls->ClickControlPad();
    controls->ClickConfirm();
    ExpectBattle(true, "once he has chosen");
}

TEST_F(ControlPagesTest, TheTutorialIsLeftWhenTimeGoesOn) {
    struct Mode : Shared {
        void OnSurrender() { wasPaused = TimeEx::IsPaused(); }
        // Empty until the surrender message arrives, which separates \"not sent\" from \"sent
        // while time was running\": an empty optional doesn't equal false.
        std::optional<bool> wasPaused;
    };
    const auto mode = Make<Mode>();
    Messenger::AddListener(MessengerName::MSG_Surrender, mode.Get(), &Mode::OnSurrender);
    PageMgr::ShowPopPage<PopPage_SkipTutorial>();
    EXPECT_TRUE(TimeEx::IsPaused());
    // This page stops time but leaves the sound on, so ExpectBattle, which wants both to agree,
    // can't be used here.
    EXPECT_TRUE(ears->isHeard);
    Open<PopPage_SkipTutorial>("PopPage_SkipTutorial");
    Press("Return");
    ExpectBattle(true, "after the page's main action");
    EXPECT_EQ(mode->wasPaused, std::nullopt);

    PageMgr::ShowPopPage<PopPage_SkipTutorial>();
    Open<PopPage_SkipTutorial>("PopPage_SkipTutorial")->OnTapSkip();
    EXPECT_EQ(mode->wasPaused, false);
}
