#pragma once

#include "game/ui/binding/ItemContext.h"

/// A chest in a list of prizes. A tap shows its content.
class ChestItem : public UIBinding::ItemContext {
public:
    int m_chestId = 0;
    int m_leagueLevel = 0;

    UIBinding::Property<engine::Text> ChestIcon;
    UIBinding::IntProperty BpAmount;

    void SetUp(int chestId, int leagueLevel);
    void Click() override;
};
