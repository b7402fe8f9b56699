/*
 * Turns the battle's reward figures into rows, in the order in which PlayRewards later reveals
 * them. Zero means no row, while a negative chest or gold figure is a signal that becomes a row
 * with a text instead of a number.
 */
#include "game/battle/results/PopPage_GameOverHorizontal.h"

#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"

using namespace engine;

void PopPage_GameOverHorizontal::ShowBattle() {
    const FightStatusDataMgr& battle = *FightStatusDataMgr::Inst();
    const auto add = [this](const char* icon, RewardWorth worth, int amount, const Text& what = "") {
        if (amount != 0) AddBound(icon, worth, what)->SetAmount(amount);
    };
    AddChest(battle.RewardChestId);
    add("icon-medal", RewardWorth::Epic, battle.RewardMedal);
    AddGold(battle.VictoryGold, "WinBonus", RewardWorth::Rare);
    // RewardGold includes the gold for winning, so that is taken off: 500 in all with 200 for the
    // win leaves 300. A VictoryGold of -1 is no amount and must count as 0, or the difference
    // would grow to 501.
    AddGold(battle.RewardGold - std::max(battle.VictoryGold, 0), "Kill", RewardWorth::Uncommon);
    for (const Cost& find : battle.Finds)
        add(UIDataUtils::GetCostSprite(find.costType), RewardWorth::Rare, find.costValue);
    AddTeamChest();
    add("Icon_xp", RewardWorth::Common, battle.RewardExp);
    // Has to stay behind the last row that is added, because it goes by their count.
    BoundsTip = BoundsCount() == 0 ? NoBonusText() : "";
}

void PopPage_GameOverHorizontal::AddChest(int chestId) {
    if (chestId > 0)
        AddBound(UIDataUtils::GetChestIcon(chestId), RewardWorth::Legendary)->RewardNum =
            LocalizeUtils::GetFightChestName(chestId);
    // A negative id stands for a chest that found no room; 0 adds nothing at all.
    if (chestId < 0)
        AddBound("Icon_NOChest", RewardWorth::Common)->RewardNum = LanguageManager::GetValue("ChestFull");
}

/// Adds the gold; -1 says that no more of it is paid today.
void PopPage_GameOverHorizontal::AddGold(int gold, const char* what, RewardWorth worth) {
    if (gold == 0) return;
    BoundItem* item = AddBound("Icon_Gold_Big", worth, LanguageManager::GetValue(what));
    if (gold < 0) {
        item->RewardNum = LanguageManager::GetValue("DailyRewardLimit");
        return;
    }
    item->SetAmount(gold);
    // Reached only with a real amount, so the text about the daily limit keeps its usual colour.
    if (FightStatusDataMgr::Inst()->VipGold > 0) item->RewardNumColor = UIDataUtils::GREEN_TXT_COLOR;
}
