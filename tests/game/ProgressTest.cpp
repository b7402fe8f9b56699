/*
 * Gives saved progress as JSON to the tutorial and to the weekly events, and checks what they make
 * of it. The tutorial's requests end in a SentRequests, so the test can tell which ones went out.
 * The events are judged by a TimeManager whose clock the test sets itself.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/player/TimeManager.h"
#include "game/tutorial/TutorialMgr.h"
#include "tests/game/SentRequests.h"

using namespace engine;
using testing::ElementsAre;
using enum TutorialStage;

TEST(TutorialMgr, StagesFollowOneAnother) {
    Engine engine;
    SentRequests sent;
    TutorialMgr& tutorial = *TutorialMgr::Inst();
    // Both "1" as text and 1 as a number must count as complete, while 2 must not.
    tutorial.LoadRecordData(R"({"LearnFight": "1", "ChangeName": 2, "Landing": 1})");
    EXPECT_TRUE(tutorial.IsComplete(LearnFight));
    EXPECT_FALSE(tutorial.IsComplete(ChangeName));

    tutorial.EnterHangar();
    EXPECT_EQ(tutorial.CurrentStage(), ChangeName);
    tutorial.CompleteStage(ChangeName);
    // Completing a stage twice must send one request, and one without the mask, or its text would
    // begin with a star.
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
    auto* clock = SceneObject::Create("clock")->Add<TimeManager>();
    const auto setDay = [&](const DateTime& day) {
        clock->ResetServerTime(TimeManager::GetUnixTimeStamp(day) * 1000);
    };
    ActivityModeProfile events;
    events.LoadProfile(R"({"week": {"day": "2019-03-04", "seed": "12"}})");
    setDay({2019, 3, 6});
    EXPECT_TRUE(events.IsUpdatedThisWeek());
    EXPECT_EQ(events.RandomSeed(), 12);
    setDay({2019, 3, 10});
    // The step adds a day to Sunday, 10 March, so the clock reaches Monday and the week of 4 March
    // is over.
    engine.Step(86400);  // without an answer of the server
    EXPECT_FALSE(events.IsUpdatedThisWeek());
    events.LoadProfile("{}");
    EXPECT_EQ(events.RandomSeed(), -1);
    EXPECT_EQ(events.LastWeekFirstDay(), "");
}
