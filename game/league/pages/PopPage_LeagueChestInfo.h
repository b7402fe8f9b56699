#pragma once

#include "game/chests/slots/ChestItem.h"
#include "game/chests/slots/ChestPreview.h"
#include "game/ui/pages/AbstractMode.h"

class PopPage_LeagueChestInfoModel : public AbstractMode {
public:
    int Rank = 0;
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> RankIcon;
    UIBinding::Property<engine::Text> LeagueRank;
    UIBinding::BoolProperty HasSeasonChest;
    UIBinding::IntProperty SeasonBp;
    UIBinding::IntProperty WinRewardGold;
    UIBinding::Collection<ChestItem> ChestItemList;

    void Show(int rank);
    void OnTapSeasonChest();
};

/// Shows the rewards of a league.
class PopPage_LeagueChestInfo : public PageWith<PopPage_LeagueChestInfoModel> {
public:
    struct Params {
        int Rank = 1;
    };

protected:
    void OnBringIn() override { StandardModel()->Show(Param.As<Params>().Rank); }
};
