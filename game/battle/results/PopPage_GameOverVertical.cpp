#include "game/battle/results/PopPage_GameOverVertical.h"

#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/common/LanguageManager.h"

using namespace engine;

void PopPage_GameOverVertical::ShowBattle() {
    const FightStatusDataMgr& battle = *FightStatusDataMgr::Inst();
    HasBounds = battle.IsChestUpgrade;
    if (HasBounds) {
        const Text chest = LanguageManager::GetValue("GrowingChest");
        AddBound("Icon_Gold_Big", RewardWorth::Uncommon, chest)->SetAmount(battle.ChestIncreaseGold);
        AddBound("Icon_Blueprint_Gray", RewardWorth::Epic, chest)->SetAmount(battle.ChestIncreaseBlueprint);
        AddBound("Icon_Chip", RewardWorth::Rare, chest)->SetAmount(battle.ChestIncreaseChip);
    }
    TeamChestContributeScore = battle.TeamChestContributeScore;
    const bool hasAny = HasBounds || TeamChestContributeScore != 0;
    BoundsTip = hasAny ? "" : NoBonusText();
}
