/*
 * Lists the growth of an event's chest, then the team's chest. Once IsChestUpgrade is set, gold,
 * blueprints and chips each get a row, even with an amount of 0. The text for no rewards is chosen
 * last, because it depends on the rows added before.
 */
#include "game/battle/results/PopPage_GameOverVertical.h"

#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/common/LanguageManager.h"

using namespace engine;

void PopPage_GameOverVertical::ShowBattle() {
    const FightStatusDataMgr& battle = *FightStatusDataMgr::Inst();
    if (battle.IsChestUpgrade) {
        const Text chest = LanguageManager::GetValue("GrowingChest");
        AddBound("Icon_Gold_Big", RewardWorth::Uncommon, chest)->SetAmount(battle.ChestIncreaseGold);
        AddBound("Icon_Blueprint_Gray", RewardWorth::Epic, chest)->SetAmount(battle.ChestIncreaseBlueprint);
        AddBound("Icon_Chip", RewardWorth::Rare, chest)->SetAmount(battle.ChestIncreaseChip);
    }
    AddTeamChest();
    BoundsTip = BoundsCount() == 0 ? NoBonusText() : "";
}
