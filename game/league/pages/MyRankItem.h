#pragma once

#include "game/ui/binding/ItemContext.h"

/// A league in the list of all. A tap tells what it brings.
class MyRankItem : public UIBinding::ItemContext {
public:
    UIBinding::IntProperty Rank;
    UIBinding::Property<engine::Text> LeagueRank;
    UIBinding::Property<engine::Text> LeagueName;
    UIBinding::IntProperty MedalValue;  // from which on one is in it
    UIBinding::IntProperty ResetMedal;  // with which its best begin the next season
    UIBinding::Property<engine::Text> RankIcon;
    UIBinding::IntProperty WinGold;
    UIBinding::Property<engine::Text> OpensIcon;  // the event that opens with it
    UIBinding::BoolProperty Myself;
    UIBinding::BoolProperty AnimEnable;  // just reached

    void SetUp(int rank);
    /// Whether it is the player's own.
    bool Refresh();
    void Click() override;
};
