#include "game/battle/results/PopPage_GameOverVertical.h"

#include "game/battle/missions/FightStatusDataMgr.h"

void PopPage_GameOverVertical::ShowBattle() {
    const FightStatusDataMgr& battle = *FightStatusDataMgr::Inst();
    HasBounds = battle.IsChestUpgrade;
    if (HasBounds) {
        AddBound("Icon_Gold_Big", RewardWorth::Uncommon)->SetAmount(battle.ChestIncreaseGold);
        AddBound("Icon_Blueprint_Gray", RewardWorth::Epic)->SetAmount(battle.ChestIncreaseBlueprint);
        AddBound("Icon_Chip", RewardWorth::Rare)->SetAmount(battle.ChestIncreaseChip);
    }
    TeamChestContributeScore = battle.TeamChestContributeScore;
    const bool hasAny = HasBounds || TeamChestContributeScore != 0;
    BoundsTip = hasAny ? "" : NoBonusText();
}
