#pragma once

#include "engine/ui/ScrollView.h"
#include "game/league/pages/MyRankItem.h"
#include "game/ui/pages/AbstractMode.h"

class Leaderboard_MyRankModel : public AbstractMode {
public:
    UIBinding::Collection<MyRankItem> MyRankItemList;  // the highest first

    // The player
    UIBinding::IntProperty Medal;
    UIBinding::Property<engine::Text> RankIcon;
    UIBinding::Property<engine::Text> LeagueRank;
    UIBinding::Property<engine::Text> LeagueName;
    UIBinding::FloatProperty Progress;  // to the next league
    UIBinding::Property<engine::Text> NextLeague;
    UIBinding::Property<engine::Text> Season;

    // The league that he has just left; none when there is no icon.
    UIBinding::Property<engine::Text> OldIcon;
    UIBinding::Property<engine::Text> Change;
    UIBinding::BoolProperty IsPromoted;
    UIBinding::Property<engine::Text> Opened;  // an event that waits on the map now

    void Refresh();
    void ShowChange(int fromLeague, int toLeague);
    /// What the next league brings.
    void OnTapNext();

private:
    void ShowWayToNext(int rank, int medal);
};

/// All leagues, and which one the player has reached.
class Leaderboard_MyRank : public PageWith<Leaderboard_MyRankModel> {
public:
    struct Params {
        // After a battle that brought him from one to the other.
        int fromLeague = 0;
        int toLeague = 0;
    };

    engine::Ref<engine::ScrollView> scrollRect;

protected:
    void OnCreate() override;
    void OnBringIn() override;
    void OnDismiss() override { Param.Clear(); }

private:
    engine::Routine Move(int index, bool animate);
};
