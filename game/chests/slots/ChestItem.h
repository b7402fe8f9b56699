#pragma once

#include "game/ui/binding/ItemContext.h"

/// A chest in a list of what one can win. A tap tells what is in it.
class ChestItem : public UIBinding::ItemContext {
public:
    int m_chestId = 0;
    int m_leagueLevel = 0;

    UIBinding::Property<engine::Text> ChestIcon;
    UIBinding::IntProperty BpAmount;

    void SetUp(int chestId, int leagueLevel);
    void Click() override;
};
