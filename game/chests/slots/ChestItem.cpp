/*
 * Shows a chest's icon and its number of blueprints in a given league, and keeps both ids so that
 * a tap opens the bubble for the same pair.
 */
#include "game/chests/slots/ChestItem.h"

#include "game/chests/ChestLeagueCfgData.h"
#include "game/chests/ChestWorkflows.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"

void ChestItem::SetUp(int chestId, int leagueLevel) {
    // Click() uses these, so SetUp() must run before a tap.
    m_chestId = chestId;
    m_leagueLevel = leagueLevel;
    ChestIcon = UIDataUtils::GetChestIcon(chestId);
    BpAmount = CfgDataCollection::GetLeagueBattleChestCfgData().GetRewardBlueprintAmountByLeague(leagueLevel,
                                                                                                 chestId);
}

void ChestItem::Click() {
    ChestWorkflows::CallChestBubble(m_chestId, Direction::Top, m_leagueLevel, {}, Direction::Bottom);
}
