#pragma once

#include "game/ui/binding/ItemContext.h"

/// A league in the list of all leagues. A tap shows what it brings.
class MyRankItem : public UIBinding::ItemContext {
public:
    UIBinding::IntProperty Rank;
    UIBinding::Property<engine::Text> LeagueRank;
    UIBinding::Property<engine::Text> LeagueName;
    UIBinding::IntProperty MedalValue;  // the medals that it needs
    UIBinding::IntProperty ResetMedal;  // the medals with which its best players begin the next season
    UIBinding::Property<engine::Text> RankIcon;
    UIBinding::IntProperty WinGold;
    UIBinding::Property<engine::Text> OpensIcon;  // the event that opens with it
    UIBinding::BoolProperty Myself;
    UIBinding::BoolProperty AnimEnable;  // whether the player has just reached it

    void SetUp(int rank);
    /// Refreshes the entry. Returns whether it is the player's own league.
    bool Refresh();
    void Click() override;
};
