/*
 * Turns battles and payments into lists of targets with amounts, and adds such lists to the
 * player's activities. OfBattle and OfPrice only build a list and change nothing. Count takes one,
 * applies each entry to each reward task and saves the profile.
 */
#include "localserver/operations/Activities.h"

#include "engine/reflect/TextConversion.h"
#include "game/config/GameModeHelper.h"
#include "game/operations/OAProfile.h"
#include "game/store/CostHelper.h"

using namespace engine;
using enum ActivityTarget;

void Activities::Count(Player& player, const Deeds& deeds, double time) {
    if (deeds.empty()) return;
    // His clock takes milliseconds, while time is in seconds. The tasks get both forms.
    const DateTime then = player.OnHisClock(time * 1000);
    auto activities = player.Get<OAProfile>();
    for (CommonRewardTaskProfile* activity : activities.RewardTasks())
        for (const auto& [target, amount] : deeds) activity->Count(ToText(target), amount, then, time);
    // The tasks have counted in a local profile, which reaches the player only here.
    player.Set(activities);
}

Activities::Deeds Activities::OfBattle(const BattleStatus& battle, const BattleResult& result) {
    const int kills = result.PlaneKills.value_or(0), victories = result.IsWon();
    const bool isMission = GameModeHelper::IsMapMode(battle.GameMode);
    const bool isAgainstOthers = GameModeHelper::IsPVPMode(battle.GameMode);
    // A victory is 1 or 0, and lost medals count as 0. A mission won with 5 kills, no medals and
    // no event gives K 5, C 1, W 1, MD 0 and MW 1.
    Deeds deeds{{K, kills}, {C, 1}, {W, victories}, {MD, std::max(result.Medals.value_or(0), 0)}};
    if (isMission) deeds.push_back({MW, victories});
    if (isAgainstOthers) deeds.insert(deeds.end(), {{VK, kills}, {VC, 1}, {VW, victories}});
    // Cups are battles against others and events at once.
    if (battle.ActMode != ActMode::None || !(isMission || isAgainstOthers))
        deeds.insert(deeds.end(), {{AK, kills}, {AC, 1}, {AW, victories}});
    return deeds;
}

Activities::Deeds Activities::OfPrice(const Cost& paid) {
    // A free purchase gives an empty list, for which Count returns before it loads the profile.
    if (paid.costValue <= 0) return {};
    switch (CostHelper::GetCostCategory(paid.costType)) {
        case CostCategory::Gold:
            return {{CJB, paid.costValue}};
        case CostCategory::Diamond:
            return {{CZS, paid.costValue}};
        case CostCategory::Chip:
            return {{CXP, paid.costValue}};
        case CostCategory::Parts:
            return {{CLJ, paid.costValue}};
        case CostCategory::PrototypeModules:
            return {{CMK, paid.costValue}};
        default:
            return {};
    }
}
