#pragma once

#include "game/common/Cost.h"
#include "game/common/GameEvent.h"
#include "game/ui/binding/ItemContext.h"

/// How much the player has of a part.
class PartsItem : public UIBinding::ItemContext {
public:
    CostType PartType = CostType::none;
    UIBinding::IntProperty CostValue;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::BoolProperty Active;  // whether the player has any

    void SetUp(CostType type, int val);
    void OnTapOwnPart();
};

namespace MessengerName {

inline constexpr GameEvent<PartsItem*> MSG_PartsItemClick{"PartsItemClick"};

}  // namespace MessengerName
