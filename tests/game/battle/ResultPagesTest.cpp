/*
 * Checks what the pages after a battle show, how their rewards appear over time, and when they let
 * the player go. The fixture ends a battle by hand; a test then writes the outcome into the shared
 * FightStatusDataMgr, shows a page and reads the values bound to it. The outcome has to be written
 * before the page is shown. Whether a tap or the Escape key closes a page depends on its animation
 * and on FightFinishPageController, so the waits between the steps are part of what is tested.
 */
#include <gtest/gtest.h>

#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightFinishPageController.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/results/GameOverPages.h"
#include "game/config/GameFuncMgr.h"
#include "game/hangar/pages/PopPage_LevelUpPage.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"
#include "tests/game/StepUntil.h"

using namespace engine;

namespace {

/// Tests the pages after a battle.
struct ResultPagesTest : PageFixture {
    ResultPagesTest() {
        Photon::GameRoomMgr::Inst()->GameMode = GameMode::Map_Duel;
        UserProfile::Inst()->SetExp(250);
        // Ends the battle without playing it, which leaves the result to the tests.
        SceneObject::Create("Battle")->Add<BattleManager>()->ManualFinish();
        battle = FightStatusDataMgr::Inst();
    }

    void Show() {
        page = PageMgr::ShowPopPage<PopPage_GameOverMap>();
        ASSERT_TRUE(page);
    }
    /// The text of each reward, and whether it is visible.
    std::string Rewards() const {
        // Pairs items and their entrances by index. An item that is not fully opaque yet gets a
        // question mark: "+70 +30? " means that the second one is still appearing.
        std::string all;
        const auto entrances = page->Object()->GetAllInChildren<TweenGameResultRewardItem>();
        for (int i = 0; i < page->Bounds.Count(); ++i) {
            const bool isSeen = entrances.at(i)->Object()->Get<GroupOpacity>()->Opacity() == 1;
            all += page->Bounds.GetItem(i)->RewardNum->Str() + (isSeen ? " " : "? ");
        }
        return all;
    }

    FightStatusDataMgr* battle;
    PopPage_GameOverMap* page = nullptr;
};

TEST_F(ResultPagesTest, RewardsComeOneByOneAndOnlyThoseOfThisBattle) {
    battle->GameResult = GameResult::Win;
    battle->TeammateScore = 3;
    battle->RewardChestId = -1;
    // RewardGold includes the gold for the victory: of 1250, the page shows 1,200 for winning and
    // the remaining 50 as a reward of its own.
    battle->VictoryGold = 1200;
    battle->RewardGold = 1250;
    battle->RewardExp = 40;
    battle->Finds = {{CostType::T1, 4}};
    Show();
    EXPECT_TRUE(page->VictoryVisible);
    EXPECT_EQ(page->Score.Value, "3:0");
    Wait(1);
    // These 25 characters are the first item with its space, so it is visible without a question
    // mark while the animation goes on for the others.
    EXPECT_EQ(Rewards().substr(0, 25), "No free slot for a chest ");
    EXPECT_FALSE(page->IsAnimationFinished);
    Wait(3);
    EXPECT_EQ(Rewards(), "No free slot for a chest +1,200 +50 +4 +40 ");
    EXPECT_TRUE(page->IsAnimationFinished);
    EXPECT_EQ(page->Advice.Value, "");

    battle->GameResult = GameResult::Lose;
    // Whatever the first part has set is cleared, since the data outlives the page. Amounts of
    // zero get no item, which leaves the lost medals alone in the list.
    battle->RewardChestId = battle->VictoryGold = battle->RewardGold = battle->RewardExp = 0;
    battle->RewardMedal = -5;
    battle->Finds.clear();
    Show();
    Wait(2);
    EXPECT_FALSE(page->VictoryVisible);
    EXPECT_EQ(Rewards(), "-5 ");
    EXPECT_EQ(page->BoundsTip.Value, "");
    EXPECT_NE(page->Advice.Value, "");
}

TEST_F(ResultPagesTest, PlanesForTheTeamsChestAreNamedAfterALostCup) {
    const auto* cup = PageMgr::ShowPopPage<PopPage_GameOverLevelChallenge>();
    EXPECT_EQ(cup->Bounds.Count(), 0);
    EXPECT_NE(cup->BoundsTip.Value, "");
    battle->TeamChestContributeScore = 2;
    // Shows the page again, and the pointer from the first time sees the new content. With an item
    // in the list the tip for an empty one disappears.
    PageMgr::ShowPopPage<PopPage_GameOverLevelChallenge>();
    ASSERT_EQ(cup->Bounds.Count(), 1);
    EXPECT_EQ(cup->Bounds.GetItem(0)->TopText.Value, "Weekly chest");
    EXPECT_EQ(cup->BoundsTip.Value, "");
}

TEST_F(ResultPagesTest, WhoIsBeatenByTheComputerHearsWhatWouldHaveHelped) {
    battle->GameResult = GameResult::Lose;
    for (const auto& [mode, name, hasAdvice] :
         {std::tuple(GameMode::DrGhost, "PopPage_GameOverMap", true),
          {GameMode::ColSato, "PopPage_GameOverColSato", true},
          {GameMode::LtGenVictor, "PopPage_GameOverLtGenVictor", true},
          {GameMode::PHOTON_VER_1V1, "PopPage_GameOverVersus", false}}) {
        Photon::GameRoomMgr::Inst()->GameMode = mode;
        PageMgr::ShowPopPage(name);
        const auto* shown = dynamic_cast<PopPage_GameOverPage*>(PageMgr::GetPage(name));
        EXPECT_EQ(!shown->Advice->IsEmpty(), hasAdvice) << name;
    }
}

TEST_F(ResultPagesTest, TheButtonShowsAllAtOnceAndLeavesWhenNothingElseIsToCome) {
    battle->RewardGold = 70;
    battle->RewardExp = 30;
    Show();
    Wait(0.1f);
    // While the controller is blocked, a tap still completes the rewards but does not leave the
    // page.
    FightFinishPageController::Inst()->IsBlocked = true;
    page->OnTapMenu();
    EXPECT_EQ(Rewards(), "+70 +30 ");
    EXPECT_TRUE(page->IsAnimationFinished);
    Wait(2);  // a new level was shown meanwhile
    FightFinishPageController::Inst()->IsBlocked = false;
    Wait(1);
    // The tap from the blocked time is not kept for later: leaving takes a new one.
    EXPECT_TRUE(Scenes::IsLoaded("Pages")) << "he has not tapped again";
    BattleManager::Inst()->DoPostGameResult();
    page->OnTapMenu();
    EXPECT_TRUE(StepUntil(engine, [] { return Scenes::IsLoaded("Level3"); }));
}

TEST_F(ResultPagesTest, ANewLevelShowsWhatItOpensBeforeItGoes) {
    UserProfile::Inst()->id = 1;
    // The level lies one above the lab's limit, so the lab has to be noticed although its own
    // level is not the one shown.
    auto* levelUp = PageMgr::ShowPopPage<PopPage_LevelUpPage>(GameFuncMgr::LabLimit() + 1, 2);
    EXPECT_TRUE(LocalUserProfile::Inst()->IsNewUnlockLab()) << "it has opened on the way";
    const auto goBack = [&] {
        Input::Feed({.kind = InputKind::KeyDown, .text = "Escape"});
        // Steps pass between pressing and releasing, so that the key is seen as held down for a
        // moment.
        Wait(0.1f);
        Input::Feed({.kind = InputKind::KeyUp, .text = "Escape"});
        Wait(0.5f);
    };
    Wait(0.5f);
    // Half a second after it appears the page ignores the key; four seconds later the same key
    // closes it.
    goBack();
    EXPECT_TRUE(levelUp->Shown());
    Wait(4);
    goBack();
    EXPECT_FALSE(levelUp->Shown());
}

}  // namespace
