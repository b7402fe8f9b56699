/*
 * Shows the amount of one part, hides it at zero, and broadcasts itself on a tap so that listeners
 * can read its PartType.
 */
#include "game/equipment/pages/PartsItem.h"

#include "game/common/Messenger.h"
#include "game/display/UIDataUtils.h"

void PartsItem::SetUp(CostType type, int val) {
    PartType = type;
    CostValue = val;
    CostIcon = UIDataUtils::GetCostSprite(type);
    Active = val > 0;
}

void PartsItem::OnTapOwnPart() { Messenger::Broadcast(MessengerName::MSG_PartsItemClick, this); }
