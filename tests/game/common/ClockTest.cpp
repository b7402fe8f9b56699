#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/core/Error.h"
#include "engine/scene/Time.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeEx.h"
#include "game/common/TimeFormatter.h"
#include "game/player/GameWatchdog.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "tests/game/SentRequests.h"
#include "tests/game/ServerTime.h"

using namespace engine;
using testing::ElementsAre;

namespace {

const DateTime Monday(2026, 6, 1);

struct ClockTest : testing::Test {
    Engine engine;
    TimeManager* clock = SceneObject::Create("clock")->Add<TimeManager>();
};

struct PauseListener : Component {
    std::vector<std::pair<bool, float>> heard;
    void OnPause(bool paused) { heard.emplace_back(paused, Time::Scale()); }
};

using Formatter = TimeFormatter;
constexpr auto Short = Formatter::TimeUnitType::t1;
constexpr auto Long = Formatter::TimeUnitType::t2;

}  // namespace

TEST_F(ClockTest, TheServerSetsTheClockAndRealTimeMovesIt) {
    EXPECT_EQ(clock->ServerTimestamp_MS(), Time::UtcMilliseconds());
    clock->ResetServerTime(1000500);
    EXPECT_EQ(clock->ServerTimestamp(), 1000);
    EXPECT_EQ(clock->ServerTimestamp_MS(), 1000500);
    TimeEx::PauseTime();
    engine.Step(1.5f);
    EXPECT_EQ(clock->ServerTimestamp(), 1002);
    EXPECT_EQ(clock->LastSyncServerTimestamp_MS(), 1000500);
    TimeEx::ResumeTime();
    clock->ResetServerTime(2000000);
    EXPECT_EQ(clock->ServerTimestamp(), 2000);
    for (int i = 0; i < 5; ++i) engine.Step(0.5f);
    EXPECT_EQ(clock->Object()->Need<TimeWatcher>()->tickCnt, 2);
}

TEST_F(ClockTest, ServerAndPlayerHaveTheirOwnClocks) {
    SetServerTime(Monday.AddHours(20));
    UserProfile::Inst()->SetZoom(5 * 3600);
    EXPECT_EQ(clock->Now(), Monday.AddHours(20));
    EXPECT_EQ(clock->ServerDateTimeAtServerTimeZoom(), Monday.AddHours(28));
    EXPECT_EQ(clock->SecondsOfDayServer(), 4 * 3600);
    EXPECT_EQ(clock->ClientTrustyNowTime(), Monday.AddHours(25));
    EXPECT_EQ(clock->SecondsToTomorrow(), 23 * 3600);
    EXPECT_EQ(clock->ServerTimeZoomNow(), clock->ServerTimestamp() - 3 * 3600);
}

/// Nobody is in the hangar, where the question would be asked at once.
TEST_F(ClockTest, WhenADayBeginsTheServerIsAskedWhatItHasBrought) {
    SentRequests requests;
    const std::pair<DateTime, bool> times[] = {{Monday.AddHours(12), false},
                                               {Monday.AddHours(16).AddSeconds(-2), true},  // at the server
                                               {Monday.AddHours(20), false},
                                               {Monday.AddHours(24).AddSeconds(-2), true}};
    for (const auto& [time, isAsked] : times) {
        SetServerTime(time);
        for (int i = 0; i < 5; ++i) engine.Step(1);
        EXPECT_EQ(GameWatchdog::SeekEvent_RequestUpdateUserProfile(), isAsked) << time.ToText();
    }
}

TEST_F(ClockTest, WeeksBeginOnMonday) {
    const DateTime sunday = Monday.AddDays(6), night = Monday.AddDays(7).AddSeconds(-1);
    EXPECT_EQ(TimeManager::GetWeekFirstDay(sunday.AddHours(18)), Monday);
    EXPECT_EQ(TimeManager::GetWeekFirstDay(Monday), Monday);
    EXPECT_EQ(TimeManager::GetSundayDate(sunday.AddHours(8)), night);
    EXPECT_EQ(TimeManager::GetSundayDate(Monday), night);

    const std::pair<DateTime, int> days[] = {
        {Monday, 1}, {Monday.AddDays(1), 1}, {Monday.AddDays(1).AddSeconds(1), 2}, {night, 7}};
    for (const auto& [time, day] : days) {
        SetServerTime(time);
        EXPECT_EQ(clock->GetClientTheDayOfThisWeek(), day) << time.ToText();
    }
}

TEST_F(ClockTest, WeeklyWindowsOpenAlsoWithoutAnAnswerOfTheServer) {
    struct Case {
        DateTime time;
        int open, close;
        bool isOpen;
        int rest;
    };
    const int day = 86400;
    const Case cases[] = {{Monday.AddHours(12), 0, day, true, day / 2},
                          {Monday.AddHours(36), 0, day, false, 475200},
                          {Monday.AddHours(12), 2 * day, 3 * day, false, 129600},
                          {Monday.AddDays(1), 0, day, true, 0}};
    int rest = 0;
    for (const auto& [time, open, close, isOpen, expected] : cases) {
        SetServerTime(time);
        EXPECT_EQ(clock->CalcOpenTimeOffset(open, close, rest), isOpen) << time.ToText();
        EXPECT_EQ(rest, expected) << time.ToText();
    }
    SetServerTime(Monday.AddSeconds(-1));
    engine.Step(2);  // Monday has come, but the server has not answered since
    EXPECT_TRUE(clock->CalcOpenTimeOffset(0, day, rest));
    EXPECT_EQ(rest, day - 1);
}

TEST_F(ClockTest, DaysAndStoredTimesAreCompared) {
    EXPECT_TRUE(TimeManager::IsSameDay(Monday.AddHours(10), Monday.AddHours(23.9)));
    EXPECT_FALSE(TimeManager::IsSameDay(DateTime(2026, 12, 31), DateTime(2027, 1, 1)));
    EXPECT_FALSE(TimeManager::IsSameDay(86399, 86400));
    const auto table =
        *Json::Parse(R"({"open": {"days": 1, "hours": "2", "minutes": 3}, "bad": {"days": 1.5}})");
    EXPECT_EQ(TimeManager::ReadTime("open", table), 86400 + 2 * 3600 + 3 * 60);
    EXPECT_EQ(TimeManager::ReadTime("close", table), 0);
    EXPECT_THROW(TimeManager::ReadTime("bad", table), Error);
}

TEST_F(ClockTest, OnlyAChangeOfThePauseIsTold) {
    auto* listener = SceneObject::Create("listener")->Add<PauseListener>();
    Messenger::AddListener(MessengerName::MSG_ManualPauseGame, listener, &PauseListener::OnPause);
    TimeEx::ResumeTime();
    TimeEx::PauseTime();
    TimeEx::PauseTime();
    EXPECT_TRUE(TimeEx::IsPaused());
    TimeEx::ResumeTime();
    EXPECT_FALSE(TimeEx::IsPaused());
    EXPECT_THAT(listener->heard,
                ElementsAre(std::pair(true, TimeEx::RESUME_SCALE), std::pair(false, TimeEx::PAUSE_SCALE)));
}

TEST_F(ClockTest, LengthsOfTimeShowTheirTwoLargestUnits) {
    const std::pair<double, const char*> countdowns[] = {
        {-5, "0 s"},  {0, "0 s"},      {59.9, "59s"}, {61, "1m 1s"}, {120, "2m"},
        {3601, "1h"}, {3660, "1h 1m"}, {86400, "1d"}, {86460, "1d"}, {90061, "1d 1h"}};
    for (const auto& [seconds, text] : countdowns) EXPECT_EQ(Formatter::FormatTime(seconds, Short), text);
    // No texts are loaded, so the result has their keys.
    EXPECT_EQ(Formatter::FormatTime(7200 + 60, Long), "2 H 1 MIN");
    EXPECT_EQ(Formatter::FormatFlyTime(100 * 3600 + 30 * 60, Short), "100h 30m");
    EXPECT_EQ(Formatter::FormatFlyTime(0, Long), "0 SEC");
    LanguageManager::SetLanguage(SystemLanguage::ChineseSimplified);
    EXPECT_EQ(Formatter::FormatTime(7260, Long), "2H1MIN");
    EXPECT_EQ(Formatter::FormatFlyTime(7260, Long), "2 H 1 MIN");
}

TEST_F(ClockTest, ClocksAndDatesAreWritten) {
    EXPECT_EQ(Formatter::ConvertToTime(3725.2f), "01:02:06");
    EXPECT_EQ(Formatter::ConvertToTime(97200), "27:00:00");
    EXPECT_EQ(Formatter::ConvertToTimeIgnoreHours(3725), "02:05");
    EXPECT_EQ(Formatter::SecondToMinSecFormate(247.9f, true), "4:07");
    EXPECT_EQ(Formatter::SecondToMinSecFormate(247.9f, false), "04:07");
    EXPECT_EQ(Formatter::DateTimeStrToSeconds("1970-01-02 01:00:00"), 90000);
    EXPECT_THROW(Formatter::DateTimeStrToSeconds("tomorrow"), Error);
}
