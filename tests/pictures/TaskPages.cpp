/*
 * Fills the task, chest, score, achievement and supply records with sample values and opens the
 * daily task pop-up on them. Show builds the records from a compact Day, and ShowCareer loads
 * battle counters and then switches to the achievements tab. Times are counted from a server clock
 * that is set first, so the pictures don't depend on when they are drawn.
 */
#include "tests/pictures/TaskPages.h"

#include "engine/data/Format.h"
#include "game/chests/FreeChestProfile.h"
#include "game/chests/ScoreChestProfile.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tasks/CommonTaskProfile.h"
#include "game/tasks/PvpBonusPkgRecordMgr.h"
#include "game/tasks/pages/PopPage_DailyTask.h"
#include "game/ui/pages/PageMgr.h"

namespace {

/// The day's tasks and gifts. Slots are {id, progress, received}; so many gifts were received, the last one
/// some time ago.
struct Day {
    std::array<std::array<int, 3>, 3> tasks;
    // Counts from the first of four gifts: 2 marks gifts 1 and 2 as received, and 4 marks the
    // whole row.
    int gifts;
    int minutesAgo;
    // Set against a target of 100, so 65 falls short and 112 goes beyond it.
    int score;
    // JSON text that is read as the whole PvpBonusPkgRecordMgr record.
    const char* supplies;
};

void Show(const Day& day) {
    // The clock takes milliseconds: 1.6e12 is 1600000000 seconds, the same moment as "start" in
    // the supplies of the "later" sample. It must be set before "now" is read.
    TimeManager::InstAC()->ResetServerTime(1.6e12);
    const auto now = static_cast<int64_t>(TimeManager::InstAC()->ServerTimestamp());
    engine::Json slots, gifts;
    const char* rewards[] = {"gold:12500", "diamond:5", "T1:8"};
    for (size_t i = 0; i < 3; ++i) {
        const auto& [id, done, isReceived] = day.tasks[i];
        // Slots are named s1 to s3. A received one gets a time ten minutes before now, and 0
        // stands for not received.
        slots.Set("s" + std::to_string(i + 1), engine::Json::Object{{"id", id},
                                                                    {"cur", done},
                                                                    {"itv", 7200},
                                                                    {"rcv", isReceived ? now - 600 : 0},
                                                                    {"rwd", rewards[i]}});
    }
    const char* all[] = {"gold:620", "T1:12", "BP-B03:5", "trunk:1"};
    // The braces turn the comparison into an int, so the record holds 1 or 0 instead of true or
    // false.
    for (int i = 0; i < 4; ++i)
        gifts.Set(std::to_string(i + 1),
                  engine::Json::Object{{"st", int{i < day.gifts}}, {"jf", 5}, {"rwd", all[i]}});
    // This profile loads from text, so the slots are written out first. The records below are read
    // and assigned whole.
    ProfileMgr::CommonTaskProfile().LoadProfile(engine::Json(engine::Json::Object{{"slot", slots}}).Write());
    ProfileMgr::FreeChestProfile() =
        ReadRecord<FreeChestProfile>(engine::Json::Object{{"day", TimeManager::InstAC()->ClientToday()},
                                                          {"time", now - 60 * day.minutesAgo},
                                                          {"chest", gifts}});
    // Doubled braces come out of Format as single ones: a score of 65 gives {"score": 65,
    // "target": 100, "id": 64}.
    ProfileMgr::ScoreChestProfile() = ReadRecord<ScoreChestProfile>(
        engine::Format(R"({{"score": {0}, "target": 100, "id": 64}})", day.score));
    UserProfile::Inst()->SetLevel(12);
    *PvpBonusPkgRecordMgr::Inst() = ReadRecord<PvpBonusPkgRecordMgr>(day.supplies);
    PageMgr::ShowPopPage<PopPage_DailyTask>();
}

/// A career of some weeks: some rewards wait, and one kind is complete.
void ShowCareer() {
    ProfileMgr::BattleRecordProfile().LoadProfile(
        R"({"GenKillCnt": 740, "NormalLevWinCnt": 96, "PVP1WinCount": 3, "TotalTime": 16200, "CritCnt": 61,
            "FreeBonusPkgCnt": 130, "PVP2KillCnt": 7, "SpendAXCnt": 35})");
    ProfileMgr::AchievementProfile().LoadProfile(R"({"1": 2, "4": 2, "7": 2, "8": 2, "9": 2, "28": 2})");
    UserProfile::Inst()->SetLevel(27);
    // The tab is a button of the opened page, so the click has to follow ShowPopPage.
    PageMgr::ShowPopPage<PopPage_DailyTask>()->StandardModel()->ClickButton(
        PopPage_DailyTaskModel::Achievements);
}

}  // namespace

std::vector<Sample> TaskPages() {
    return {
        {"DailyTask_Achievement", ShowCareer},
        {"PopPage_DailyTask",
         [] { Show({{{{2, 1, 0}, {111, 1, 0}, {15, 1, 1}}}, 1, 20, 65, R"({"cur": 1})"}); }},
        {"PopPage_DailyTask-full",
         [] { Show({{{{503, 3, 0}, {13, 0, 0}, {24, 0, 0}}}, 2, 5, 112, R"({"cur": 2, "achi": 1})"}); }},
        {"PopPage_DailyTask-later",
         [] {
             // Everything is received here: three tasks, and all four gifts, the last one five
             // minutes ago.
             Show({{{{1, 2, 1}, {9, 1, 1}, {17, 1, 1}}},
                   4,
                   5,
                   20,
                   R"({"cur": 2, "achi": 1, "rcv": 1, "start": 1600000000, "itv": 10800})"});
         }},
    };
}
