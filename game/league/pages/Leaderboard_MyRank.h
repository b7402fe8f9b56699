#pragma once

#include "engine/ui/ScrollView.h"
#include "game/league/pages/MyRankItem.h"
#include "game/ui/pages/AbstractMode.h"

class Leaderboard_MyRankModel : public AbstractMode {
public:
    UIBinding::Collection<MyRankItem> MyRankItemList;  // the highest league first

    // About the player
    UIBinding::IntProperty Medal;
    UIBinding::Property<engine::Text> RankIcon;
    UIBinding::Property<engine::Text> LeagueRank;
    UIBinding::Property<engine::Text> LeagueName;
    UIBinding::FloatProperty Progress;  // how far he is on the way to the next league, from 0 to 1
    UIBinding::Property<engine::Text> NextLeague;
    UIBinding::Property<engine::Text> Season;

    // The league that he has just left. The icon is none when nothing has changed.
    UIBinding::Property<engine::Text> OldIcon;
    UIBinding::Property<engine::Text> Change;
    UIBinding::BoolProperty IsPromoted;
    UIBinding::Property<engine::Text> Opened;  // an event on the map that has opened with the new league

    void Refresh();
    void ShowChange(int fromLeague, int toLeague);
    /// Shows what the next league brings.
    void OnTapNext();

private:
    void ShowWayToNext(int rank, int medal);
};

/// Shows all leagues, and which one the player has reached.
class Leaderboard_MyRank : public PageWith<Leaderboard_MyRankModel> {
public:
    struct Params {
        // The old and the new league, after a battle that has changed it.
        int fromLeague = 0;
        int toLeague = 0;
    };

    engine::Ref<engine::ScrollView> scrollRect;

protected:
    void OnCreate() override;
    void OnBringIn() override;
    void OnDismiss() override { Param.Clear(); }

private:
    void OnProfileUpdate();
    void Refresh();
    engine::Routine Move(int index, bool celebrates);
};
