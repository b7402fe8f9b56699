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

    // How many blueprints of each category the player may ask his team for, and give for one request.
    UIBinding::IntProperty DonationHours;  // between two requests
    UIBinding::IntProperty TimesPerDay;    // how many he may give in a day
    UIBinding::Collection<LeastBpItem> RequestItemList;
    UIBinding::Collection<LeastBpItem> DonationItemList;

    void Show(int rank);
    void OnTapSeasonChest();

private:
    void ShowDonations();
};

/// Shows what a league brings: its rewards, and the blueprints that members of a team may give each other.
class PopPage_LeagueChestInfo : public PageWith<PopPage_LeagueChestInfoModel> {
public:
    struct Params {
        int Rank = 1;
    };

protected:
    void OnBringIn() override { StandardModel()->Show(Param.As<Params>().Rank); }
};
