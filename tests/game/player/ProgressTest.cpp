/*
 * Checks three kinds of saved progress without a real server: tutorial stages, the week of the
 * activity events and the battles against the ghost. A test loads a record, moves the clock or
 * acts as the player would, and compares what the profile then answers. The clock matters most,
 * since weeks and returning battles are worked out from the time of the server and not stored.
 * Each test builds its own Engine before it touches anything that lives in it.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/activities/DrGhostCfgData.h"
#include "game/activities/GM_DrGhostProfile.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/tutorial/TutorialMgr.h"
#include "tests/game/SentRequests.h"
#include "tests/game/ServerTime.h"

using namespace engine;
using testing::ElementsAre;
using enum TutorialStage;

TEST(TutorialMgr, StagesFollowOneAnother) {
    Engine engine;
    SentRequests sent;
    TutorialMgr& tutorial = *TutorialMgr::Inst();
    // Values may be texts or numbers; 1 means complete, and 2 does not.
    tutorial.LoadRecordData(R"({"LearnFight": "1", "ChangeName": 2, "Landing": 1})");
    EXPECT_TRUE(tutorial.IsComplete(LearnFight));
    EXPECT_FALSE(tutorial.IsComplete(ChangeName));

    tutorial.EnterHangar();
    EXPECT_EQ(tutorial.CurrentStage(), ChangeName);
    tutorial.CompleteStage(ChangeName);
    // Completing a stage twice must send one request only.
    tutorial.CompleteStage(ChangeName);
    EXPECT_THAT(sent.Take(), ElementsAre("CompleteTutorialStage ChangeName"));
    tutorial.StopWork();
    tutorial.EnterHangar();
    EXPECT_EQ(tutorial.CurrentStage(), EnterBattlefield);
    tutorial.StopWork();
    tutorial.CompleteStage(EnterBattlefield);
    tutorial.EnterHangar();
    EXPECT_FALSE(tutorial.IsWork());

    tutorial.LoadRecordData("");
    EXPECT_FALSE(tutorial.IsComplete(LearnFight));
}

TEST(ActivityModeProfile, KnowsWhoseWeekItIs) {
    Engine engine;
    ActivityModeProfile events;
    events.LoadProfile(R"({"week": {"day": "2019-03-04", "seed": "12"}})");
    SetServerTime({2019, 3, 6});
    EXPECT_TRUE(events.IsUpdatedThisWeek());
    EXPECT_EQ(events.RandomSeed(), 12);
    SetServerTime({2019, 3, 10});
    // 10 March 2019 is a Sunday, so one more day starts the next week.
    engine.Step(86400);  // the server does not answer
    EXPECT_FALSE(events.IsUpdatedThisWeek());
    events.LoadProfile("{}");
    EXPECT_EQ(events.RandomSeed(), -1);
    EXPECT_EQ(events.LastWeekFirstDay(), "");
}

TEST(GM_DrGhostProfile, UsedBattlesComeBackOneByOne) {
    Engine engine;
    AddTemplateReaders();
    GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    auto* clock = SceneObject::Create("clock")->Add<TimeManager>();
    const double start = TimeManager::GetUnixTimeStamp({2027, 1, 5});
    // The start is in seconds, while the clock takes milliseconds.
    const auto wait = [&](double seconds) { clock->ResetServerTime((start + seconds) * 1000); };
    GM_DrGhostProfile ghost;
    const DrGhostCfgData& rules = CfgDataCollection::GetDrGhostCfgData();
    const int interval = rules.CoolingInterval(), all = rules.AttackTimes();

    ghost = ReadRecord<GM_DrGhostProfile>(Json::Object{{"tms", 2}, {"cst", start}});
    wait(interval + 50);
    // Two battles were used and one interval has passed, so one is back; the next needs what
    // remains, interval - 50.
    EXPECT_EQ(ghost.GetRestAttackTimes(), all - 1);
    EXPECT_EQ(ghost.CoolingTime(), interval - 50);
    wait(2 * interval + 50);
    EXPECT_EQ(ghost.GetRestAttackTimes(), all);
    EXPECT_EQ(ghost.CoolingTime(), interval);
    ghost.RecordAttack();
    EXPECT_EQ(ghost.GetRestAttackTimes(), all - 1) << "those that are back do not count again";
    // More used battles than the rules allow must give 0, not a negative rest.
    ghost = ReadRecord<GM_DrGhostProfile>(Json::Object{{"tms", 99}, {"cst", start + 2 * interval}});
    EXPECT_EQ(ghost.GetRestAttackTimes(), 0);
}
