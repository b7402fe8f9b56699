/*
 * Turns experience into levels and progress, and finds the experience that a mission yields.
 * LoadConfig fills two maps, from a level to the least experience for it and from a kind of battle
 * to its rewards by mission number; the other methods only look things up there.
 */
#include "game/config/ExpDataMgr.h"

#include "engine/core/FindOr.h"
#include "engine/data/Numbers.h"
#include "game/config/ConfigTable.h"
#include "game/config/MissionFacts.h"

using namespace engine;

namespace {

int ReadMinExp(const ConfigRow& row) {
    const auto* text = row.Value().As<std::string>();
    const auto exp = text ? ReadNumber<int>(*text) : std::nullopt;
    if (!exp) row.Fail("", "its experience is no number written as a text");
    return *exp;
}

std::map<int, int> ReadRewards(const ConfigRow& row, const Json::Object& steps) {
    std::map<int, int> rewards;
    for (const Json::Member& step : steps)
        rewards[ConfigRow("expSource", step).Number()] = row.Read<int>(step.name);
    return rewards;
}

}  // namespace

void ExpDataMgr::LoadConfig() {
    // A reload uses the same object, so without clearing, rows deleted from the files would live
    // on.
    _expDataDic.clear();
    _expSourceDataDic.clear();
    ConfigTable("expData").ForEachRow(
        [this](const ConfigRow& row) { _expDataDic[row.Number()] = ReadMinExp(row); });
    ConfigTable("expSource").ForEachRow([this](const ConfigRow& row) {
        if (const auto* steps = row.Value().As<Json::Object>())
            _expSourceDataDic[row.Name()] = ReadRewards(row, *steps);
    });
}

int ExpDataMgr::MaxLevel() const { return _expDataDic.empty() ? 0 : _expDataDic.rbegin()->first; }

int ExpDataMgr::GetLevel(int exp) const {
    int reached = 1;
    for (const auto& [level, minExp] : _expDataDic)
        if (minExp <= exp) reached = std::max(reached, level);
    return reached;
}

float ExpDataMgr::CalcLevelProgress(int exp) const {
    const int level = GetLevel(exp);
    // The highest level has no next one to progress towards.
    if (level >= MaxLevel()) return 0;
    const int from = GetMinExp(level), to = GetMinExp(level + 1);
    // If level 2 starts at 100 and level 3 at 300, 150 gives 50 / 200 = 0.25. The max keeps
    // experience below the first level's start at 0.
    return static_cast<float>(std::max(exp, from) - from) / static_cast<float>(to - from);
}

int ExpDataMgr::GetMinExp(int level) const {
    constexpr int Unreachable = std::numeric_limits<int>::max();
    // Levels outside the table count as its nearest end, 0 as level 1.
    return FindOr(_expDataDic, std::clamp(level, 1, std::max(MaxLevel(), 1)), Unreachable);
}

int ExpDataMgr::GetRewardExp(GameMode mode, int missionId) const {
    const MissionFacts* mission = MissionFacts::Find(mode);
    if (!mission) return 0;
    const auto rewards = _expSourceDataDic.find(mission->experience);
    if (rewards == _expSourceDataDic.end()) {
        Log::Error(std::string(mission->experience) + " 没有定义经验奖励");
        return 0;
    }
    // A reward holds from its mission up to the next step. With steps 1 and 10, mission 7 gets
    // that of 1, mission 10 its own, and mission 0 nothing.
    const auto next = rewards->second.upper_bound(missionId);
    return next != rewards->second.begin() ? std::prev(next)->second : 0;
}
