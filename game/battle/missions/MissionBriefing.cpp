/*
 * Puts together the localized name and goal of a mission. For the goal, the level's row is looked
 * up, and the mode then decides which derived type the row is read as and which of its numbers go
 * into the text. Air raids have a path of their own, because their text depends on how many kinds
 * of target there are.
 */
#include "game/battle/missions/MissionBriefing.h"

#include "game/battle/missions/MapLevelTables.h"
#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"

using namespace engine;

namespace {

/// Names the kinds of targets, but no more than two.
Text DescribeTargets(const OrderedMap<SpecificType, int>& targets) {
    LocalizeUtils::Arguments arguments;
    for (const auto& [type, amount] : targets) {
        // The amount goes before the name for each kind, so two kinds give amount, name, amount,
        // name, and the texts must number their placeholders in that order.
        arguments.emplace_back(amount);
        arguments.emplace_back(LanguageManager::GetValue("EtcUnit_" + ToText(type)));
    }
    return LanguageManager::Fill(targets.size() == 1 ? "Map_AirRaid_Info1" : "Map_AirRaid_Info2", arguments);
}

/// The numbers that the mode's text mentions.
LocalizeUtils::Arguments NumbersOf(GameMode mode, const Map_BasicLevelData& level) {
    // The casts below are unchecked, so the mode and the row must belong together. GetGoal sees to
    // that by passing the mode it searched with.
    switch (mode) {
        case GameMode::Map_Survival:
            return {static_cast<const Map_SurvivalData&>(level).MaxWave()};
        case GameMode::Map_Blitz:
            return {static_cast<const Map_BlitzData&>(level).tgtAiAmt};
        case GameMode::Map_Sweep:
            return {static_cast<const Map_SweepData&>(level).killTgtAmt};
        case GameMode::Map_Pilotless: {
            const auto& targets = static_cast<const Map_PilotlessData&>(level);
            return {targets.targetPlaneAmt, targets.targetPilotlessAmt};
        }
        case GameMode::Map_Boss:
            return {LocalizeUtils::GetBossName(level.level)};
        default:
            return {};
    }
}

}  // namespace

Text MissionBriefing::GetName(GameMode mode, int level) {
    return mode == GameMode::Map_Boss ? LocalizeUtils::GetBossName(level)
                                      : LocalizeUtils::GetGameModeName(mode);
}

Text MissionBriefing::GetGoal(GameMode mode, int level) {
    const Map_BasicLevelData* data = FindMapLevel(mode, level);
    if (!data) return LocalizeUtils::GetGameModeInfo(mode);
    // Handled before NumbersOf, whose default case would leave the text without numbers.
    if (mode == GameMode::Map_AirRaid)
        return DescribeTargets(static_cast<const Map_AirRaidData*>(data)->tagetAmt);
    return LocalizeUtils::GetGameModeInfo(mode, NumbersOf(mode, *data));
}
