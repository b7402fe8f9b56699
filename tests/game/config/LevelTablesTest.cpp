/*
 * Checks the tables for experience, mission rewards and leagues, and the classes that read them.
 * The Mistakes functions walk a table row by row and use Growth to list values that fail to rise;
 * one test runs them on the game's own tables, another on faulty ones to prove that they notice.
 * The other tests call Load to put small tables in place and then ask ExpDataMgr or
 * RankEtcCfgData. ExpDataMgr keeps what it has read, so new tables need ManualReload.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/system/Files.h"
#include "game/common/ValueConversion.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ConfigTable.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "tests/engine/LogNotes.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Mistakes = std::vector<std::string>;

/// Finds columns whose values do not grow from row to row.
struct Growth {
    std::string file;
    Mistakes mistakes{};
    std::map<std::string, int> last{};  // keys are columns

    // The first value of a column is just remembered, as there is nothing to compare it with.
    // Later ones must exceed the last by leastStep; 0 allows equal values.
    void Check(const std::string& row, const std::string& column, int value, int leastStep = 1) {
        const auto [before, isFirst] = last.try_emplace(column, value);
        if (!isFirst && value < before->second + leastStep)
            mistakes.push_back(
                Format("{0}, row {1}: {2} {3} follows {4}", file, row, column, value, before->second));
        // Stored even after a mistake, so the next row is compared with its direct neighbour: 20,
        // 20, 10 gives two mistakes.
        before->second = value;
    }
    /// Checks that rows are named 1, 2, 3, …
    void CheckNumber(const ConfigRow& row) {
        // A missing entry starts at 0, so the first row must be 1.
        const int expected = last["number"] + 1;
        if (row.Number() != expected)
            mistakes.push_back(Format("{0}: row {1} in place of {2}", file, row.Name(), expected));
        // Goes on from the number found, so one gap is reported once: in 1, 2, 4, 5 just row 4 is
        // named.
        last["number"] = row.Number();
    }
};

Mistakes MistakesInExpData() {
    Growth levels{"expData.json"};
    ConfigTable("expData").ForEachRow([&](const ConfigRow& row) {
        levels.CheckNumber(row);
        levels.Check(row.Name(), "experience", NumberIn<int>(row.Value().ToText()));
    });
    return levels.mistakes;
}

Mistakes MistakesInExpSource() {
    Mistakes mistakes;
    ConfigTable("expSource").ForEachRow([&](const ConfigRow& row) {
        // Made anew for each row, because every type has its own steps. Starting both columns at 0
        // means that even the first mission and reward must be above 0.
        Growth rewards{"expSource.json", {}, {{"mission", 0}, {"reward", 0}}};
        for (const auto& [mission, reward] : *row.Value().As<Json::Object>()) {
            rewards.Check(row.Name(), "mission", NumberIn<int>(mission));
            rewards.Check(row.Name(), "reward", NumberIn<int>(reward.ToText()));
        }
        mistakes.insert(mistakes.end(), rewards.mistakes.begin(), rewards.mistakes.end());
    });
    return mistakes;
}

Mistakes MistakesInRankEtcData() {
    Growth ranks{"rankEtcData.json"};
    ConfigTable("rankEtcData").ForEachRow([&](const ConfigRow& row) {
        ranks.CheckNumber(row);
        for (const char* column : {"minMedal", "winRwd", "1v1Rwd", "2v2Rwd", "4v4Rwd"})
            ranks.Check(row.Name(), column, row.Read<int>(column));
        for (const char* column : {"bpReq", "bpDon"})
            for (const EnumValue& category : EnumInfo::Of(typeid(PlaneCategory))->values) {
                const Text limit = row.Value()[column][category.name].ToText();
                // A category that is not listed counts as 0. The step of 0 lets limits stay equal
                // from rank to rank, but not fall.
                ranks.Check(row.Name(), column + std::string(" ") + category.name,
                            limit.IsNone() ? 0 : NumberIn<int>(limit), 0);
            }
    });
    return ranks.mistakes;
}

struct LevelTablesTest : testing::Test {
    LevelTablesTest() { AddTemplateReaders(); }

    static void Load(std::initializer_list<std::pair<const char*, const char*>> tables) {
        std::vector<BundleFormat::Entry> entries;
        for (const auto& [name, text] : tables) entries.push_back({name, "json", text});
        // Earlier bundles go first, so a table left out of this call is really missing.
        Bundle::UnloadAll();
        Bundle::Load("encrypted/configfile", BundleFormat::Write(entries));
    }

    Engine engine;
    std::vector<std::string> logged;
    const LogNotes listener{logged, LogNotes::Everything};
};

}  // namespace

TEST_F(LevelTablesTest, TheFilesOfTheGameHaveNoMistakes) {
    GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    EXPECT_THAT(MistakesInExpData(), IsEmpty());
    EXPECT_THAT(MistakesInExpSource(), IsEmpty());
    EXPECT_THAT(MistakesInRankEtcData(), IsEmpty());

    const ExpDataMgr& levels = *ExpDataMgr::Inst();
    EXPECT_EQ(levels.GetMinExp(1), 0);
    // Three duels won at mission 1 must bring at least what level 2 asks for.
    EXPECT_GE(levels.GetRewardExp(GameMode::Map_Duel, 1) * 3, levels.GetMinExp(2))
        << "the first battles bring the second level";
    EXPECT_GT(levels.GetRewardExp(GameMode::Map_Boss, 1), levels.GetRewardExp(GameMode::Map_Duel, 1));
    EXPECT_EQ(CfgDataCollection::GetRankEtcCfgData().GetMinVSPoint(1), 0);
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(LevelTablesTest, MistakesAreNamedByFileAndRow) {
    Load({{"expData", R"({"1": "0", "2": "20", "4": "20", "5": "10"})"},
          {"expSource", R"({"type1": {"1": 10, "3": 10}, "type2": {"0": 5}})"},
          {"rankEtcData", R"({"1": {"minMedal": 0, "winRwd": 5, "1v1Rwd": 1, "2v2Rwd": 1, "4v4Rwd": 1,
                                    "bpReq": {"C": 2}},
                              "2": {"minMedal": 0, "winRwd": 6, "1v1Rwd": 2, "2v2Rwd": 2, "4v4Rwd": 2,
                                    "bpReq": {"C": 1}}})"}});
    EXPECT_THAT(MistakesInExpData(), ElementsAre("expData.json: row 4 in place of 3",
                                                 "expData.json, row 4: experience 20 follows 20",
                                                 "expData.json, row 5: experience 10 follows 20"));
    // In type1 the reward stays at 10. In type2 mission 0 does not rise above the starting 0,
    // though its reward of 5 does.
    EXPECT_THAT(MistakesInExpSource(), ElementsAre("expSource.json, row type1: reward 10 follows 10",
                                                   "expSource.json, row type2: mission 0 follows 0"));
    // Both rows lack "bpDon", which counts as 0 twice and is no mistake.
    EXPECT_THAT(MistakesInRankEtcData(), ElementsAre("rankEtcData.json, row 2: minMedal 0 follows 0",
                                                     "rankEtcData.json, row 2: bpReq C 1 follows 2"));
}

TEST_F(LevelTablesTest, ExperienceMakesLevels) {
    // The rows are out of order on purpose; the levels must still come out sorted.
    Load({{"expData", R"({"1": "0", "3": "300", "2": "100"})"}, {"expSource", "{}"}});
    const ExpDataMgr& levels = *ExpDataMgr::Inst();
    EXPECT_EQ(levels.MaxLevel(), 3);
    // Progress is the share of the way to the next level: 200 lies halfway between 100 and 300,
    // giving 0.5. The highest level has no next one, so its progress is 0, and negative experience
    // counts as level 1.
    const std::tuple<int, int, float> cases[] = {{-50, 1, 0},    {0, 1, 0},   {99, 1, 0.99f}, {100, 2, 0},
                                                 {200, 2, 0.5f}, {300, 3, 0}, {5000, 3, 0}};
    for (const auto& [exp, level, progress] : cases) {
        EXPECT_EQ(levels.GetLevel(exp), level) << exp;
        EXPECT_FLOAT_EQ(levels.CalcLevelProgress(exp), progress) << exp;
    }
    // Levels outside the table are held at its ends: -5 reads level 1 and 99 reads level 3.
    EXPECT_EQ(levels.GetMinExp(-5), 0);
    EXPECT_EQ(levels.GetMinExp(99), 300);
    EXPECT_THAT(logged, IsEmpty());

    // Row 2 holds a number where this table wants a text. The note names that row, and MaxLevel
    // falls to 1 although row 3 is well formed.
    Load({{"expData", R"({"1": "0", "2": 100, "3": "300"})"}, {"expSource", "{}"}});
    ExpDataMgr::ManualReload();
    EXPECT_THAT(logged, ElementsAre(testing::HasSubstr("table expData, row 2: ")));
    EXPECT_EQ(levels.MaxLevel(), 1);
    Load({});
    ExpDataMgr::ManualReload();
    // The reference taken before both reloads is still used. Without a table, any amount of
    // experience means level 1.
    EXPECT_EQ(levels.GetLevel(500), 1);
    EXPECT_EQ(levels.CalcLevelProgress(500), 0);
}

TEST_F(LevelTablesTest, MissionsBringWhatTheLastStepSays) {
    Load({{"expData", "{}"}, {"expSource", R"({"type1": {"0": 50, "20": "120", "10": 80}, "type3": 5})"}});
    const ExpDataMgr& levels = *ExpDataMgr::Inst();
    // The highest step not above the mission counts: 15 falls under step 10 and brings 80. Below
    // the first step nothing is earned, and past the last its reward stays. Steps may stand in any
    // order, with rewards as numbers or texts.
    const std::pair<int, int> cases[] = {{-3, 0}, {0, 50}, {15, 80}, {20, 120}, {99, 120}};
    for (const auto& [mission, exp] : cases)
        for (const GameMode mode : {GameMode::Map_Defence, GameMode::Map_AirRaid})
            EXPECT_EQ(levels.GetRewardExp(mode, mission), exp) << mission;
    // These modes bring 0 without a note, whereas Map_Boss needs type2, which this table lacks,
    // and logs that.
    EXPECT_EQ(levels.GetRewardExp(GameMode::PHOTON_VER_1V1, 15), 0);
    EXPECT_EQ(levels.GetRewardExp(GameMode::DrGhost, 15), 0);
    EXPECT_THAT(logged, IsEmpty());
    EXPECT_EQ(levels.GetRewardExp(GameMode::Map_Boss, 15), 0);
    EXPECT_THAT(logged, ElementsAre("type2 没有定义经验奖励"));
}

TEST_F(LevelTablesTest, MedalsMakeLeagues) {
    Load({{"rankEtcData", R"({
        "1": {"minMedal": 50, "winRwd": 10, "bpReq": {}, "bpDon": {}},
        "4": {"minMedal": 300, "winRwd": 40, "1v1Rwd": 1, "2v2Rwd": "2", "4v4Rwd": 3,
              "bpReq": {"C": 4, "S2": "1"}, "bpDon": {"C": 2, "dl": 10}},
        "2": {"minMedal": 100, "bpReq": {}, "bpDon": {}}})"}});
    const RankEtcCfgData& ranks = CfgDataCollection::GetRankEtcCfgData();
    // The rank is the highest whose minMedal is reached. Below the 50 of rank 1 it is still 1, and
    // since there is no rank 3, 300 medals lead from 2 straight to 4.
    const std::pair<int, int> cases[] = {{-10, 1}, {10, 1}, {299, 2}, {300, 4}, {9000, 4}};
    for (const auto& [medals, rank] : cases) EXPECT_EQ(ranks.GetRank(medals), rank) << medals;

    EXPECT_EQ(ranks.MaxRank(), 4);
    // Ranks outside the table are held at its ends: -1 reads rank 1 and 50 reads rank 4.
    EXPECT_EQ(ranks.GetPvPWinRwdGold(-1), 10);
    EXPECT_EQ(ranks.GetPvPWinRwdGold(50), 40);
    EXPECT_EQ(ranks.Get1v1KillGold(4), 1);
    EXPECT_EQ(ranks.Get2v2KillGold(4), 2);
    EXPECT_EQ(ranks.Get4v4KillGold(4), 3);
    EXPECT_EQ(ranks.GetBpRequestLimit(4, PlaneCategory::S2), 1);
    EXPECT_EQ(ranks.GetBpRequestLimit(4, PlaneCategory::A), 0);
    EXPECT_EQ(ranks.GetBpDonateLimit(4, PlaneCategory::C), 2);
    // The "dl" entry stands among the categories of "bpDon" but is the limit for donating as a
    // whole.
    EXPECT_EQ(ranks.GetDonateLimit(4), 10);
    // Rank 3 lies within the range but has no row, so it asks for 999999 points and allows no
    // donations.
    EXPECT_EQ(ranks.GetMinVSPoint(3), 999999);
    EXPECT_EQ(ranks.GetDonateLimit(3), 0);
}

TEST_F(LevelTablesTest, LeaguesWithMistakesAreRefused) {
    // In order: a rank that is no number, a row that is no object, a missing "bpDon", "dl" under
    // "bpReq" where it does not belong, a limit that is not whole, and a category given twice.
    for (const char* row :
         {R"("x": {"bpReq": {}, "bpDon": {}})", R"("1": 5)", R"("1": {"bpReq": {}})",
          R"("1": {"bpReq": {"dl": 1}, "bpDon": {}})", R"("1": {"bpReq": {"C": 1.5}, "bpDon": {}})",
          R"("1": {"bpReq": {}, "bpDon": {"C": 1, "C": 1}})"}) {
        // The joined text is a temporary that lives until Load returns, long enough for the bundle
        // to be written from it.
        Load({{"rankEtcData", ("{" + std::string(row) + "}").c_str()}});
        EXPECT_THROW(CfgDataCollection::GetRankEtcCfgData(), Error) << row;
    }
    Load({{"rankEtcData", "{}"}});
    // An empty table is no mistake, and the failed attempts before it leave nothing behind: every
    // number of medals tried here means rank 1.
    EXPECT_EQ(CfgDataCollection::GetRankEtcCfgData().GetRank(500), 1);
}
