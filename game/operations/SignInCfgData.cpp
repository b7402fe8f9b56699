/*
 * Loads the weekly lists of rewards and looks them up by list and day. A list's number is clamped
 * to those that exist, while a day outside the week gives an empty text.
 */
#include "game/operations/SignInCfgData.h"

#include <algorithm>

#include "game/config/ConfigTable.h"

using namespace engine;

std::vector<Text> SignInCfgData::GetWeeklyRewardScheme(int schemeIdx) const {
    // Without lists the upper bound would be -1, below the lower one, which std::clamp doesn't
    // allow.
    if (rewardList.empty()) return {};
    return rewardList[static_cast<size_t>(std::clamp(schemeIdx, 0, CountOfSchemes() - 1))];
}

Text SignInCfgData::GetDailyReward(int schemeIdx, int rewardIdx) const {
    const std::vector<Text> week = GetWeeklyRewardScheme(schemeIdx);
    return rewardIdx >= 0 && rewardIdx < std::ssize(week) ? week[static_cast<size_t>(rewardIdx)] : "";
}

void SignInCfgData::LoadConfig() {
    std::vector<std::vector<Text>> weeks;
    ConfigTable("signInReward").ForEachRow([&](const ConfigRow& row) {
        std::vector<Text>& week = weeks.emplace_back();
        row.ForEachRow([&](const ConfigRow& day) { week.push_back(day.Value().ToText()); });
    });
    // Replaces the old lists, so that loading again doesn't add to them.
    rewardList = std::move(weeks);
}
