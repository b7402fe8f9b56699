/*
 * Loads the achievements from a table, groups them by tag and answers questions about them.
 * LoadConfig sorts each group by id, and the check for the last one of a tag depends on that
 * order.
 */
#include "game/tasks/AchievementCfgData.h"

#include <algorithm>

#include "game/config/ConfigTable.h"

using namespace engine;

const std::vector<Achievement>& AchievementCfgData::GetAchievementList(const Text& tag) const {
    static const std::vector<Achievement> none;
    const auto found = achievementListData.find(tag);
    return found != achievementListData.end() ? found->second : none;
}

const Achievement* AchievementCfgData::GetAchievement(int id) const {
    for (const auto& [tag, steps] : achievementListData)
        if (const auto found = std::ranges::find(steps, id, &Achievement::id); found != steps.end())
            return &*found;
    return nullptr;
}

bool AchievementCfgData::IsLastAchievementWithSameTag(int id) const {
    const Achievement* achievement = GetAchievement(id);
    // An unknown id counts as last. Otherwise the group holds at least this achievement, so back()
    // has an element; with ids 3, 5 and 7, only 7 is the last.
    return !achievement || GetAchievementList(achievement->tag).back().id == id;
}

void AchievementCfgData::LoadConfig() {
    // Both are built aside and moved in at the end, so a row that throws leaves the earlier data
    // whole.
    OrderedMap<Text, std::vector<Achievement>> kinds;
    std::vector<Text> tags;
    ConfigTable("achievementData").ForEachRow([&](const ConfigRow& row) {
        const auto tag = row.Read<Text>("tag");
        // Notes a tag at its first row, which keeps the table's order: rows tagged b, a, b give b,
        // a.
        if (!kinds.contains(tag)) tags.push_back(tag);
        kinds[tag].push_back({row.Number(), tag, row.Read<int>("cond"), row.Read<int>("rwd")});
    });
    for (auto& [tag, steps] : kinds) std::ranges::sort(steps, {}, &Achievement::id);
    achievementListData = std::move(kinds);
    allTags = std::move(tags);
}
