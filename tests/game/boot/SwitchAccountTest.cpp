/*
 * Steps the game against a test server until a page is active, then compares the profile with the
 * first player's id, after a login that leads to a successor and after switches during a battle.
 */
#include <gmock/gmock.h>

#include "game/boot/BattleStart.h"
#include "game/boot/Utils.h"
#include "game/tutorial/TutorialMgr.h"
#include "localserver/player/Players.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/GameWithServer.h"

using namespace engine;

namespace {

struct SwitchAccountTest : GameWithServer {
    bool Reaches(const char* page) {
        // Gives up after 3000 steps of 0.05, which are 150 seconds of game time. The page is asked
        // for once more at the end, so one that opens in the last step still counts.
        for (int i = 0; i < 3000 && !PageMgr::IsPageActice(page); ++i) Step(0.05f);
        return PageMgr::IsPageActice(page);
    }
};

}  // namespace

TEST_F(SwitchAccountTest, TheServerKnowsWhoPlaysOnANewInstallation) {
    TutorialMgr::LeaveOut();
    const int ana = player.id;
    const Text device = Identifys::DeviceId();
    Players all(players);
    all.Open(device, device).SetSuccessor("ana");
    all.Save();
    Identifys::SetUserId(device);
    Scenes::Load("Level1");
    ASSERT_TRUE(Reaches("MainPage"));
    EXPECT_EQ(Identifys::UserId(), "ana");
    EXPECT_EQ(UserProfile::Inst()->id, ana);
    for (int i = 0; i < 100; ++i) Step(0.05f);
    EXPECT_FALSE(Scenes::IsLoaded("Level1"));
}

TEST_F(SwitchAccountTest, AnotherPlayerComesInTheMiddleOfABattle) {
    TutorialMgr::LeaveOut();
    std::vector<std::string> faults;
    // The listener gets faults to write to, so faults is declared first and outlives it.
    const LogNotes listener{faults, LogNotes::Complaints};
    const int ana = player.id;
    Scenes::Load("Level1");
    ASSERT_TRUE(Reaches("MainPage"));
    for (const char* next : {"ben", "ana"}) {
        BattleStart::Open(GameMode::Map_Duel, TerrainName::HL, 1);
        ASSERT_TRUE(Reaches("HUDPage"));
        for (int i = 0; i < 100; ++i) engine.Step(0.05f);
        ZQ::Utils::SwitchAccount(next);
        ASSERT_TRUE(Reaches("MainPage"));
        // For "ben" both sides have to be false, for "ana" both true.
        EXPECT_EQ(UserProfile::Inst()->id == ana, next == std::string_view("ana"));
    }
    EXPECT_THAT(faults, testing::IsEmpty());
}
