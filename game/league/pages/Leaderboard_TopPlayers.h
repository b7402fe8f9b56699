#pragma once

#include "engine/ui/ScrollView.h"
#include "game/league/LeaderboardManager.h"
#include "game/league/pages/PlayerItemContext.h"
#include "game/ui/pages/AbstractMode.h"

/// A player's row in the ranking. A tap tells more of him.
class LeaderboardItemContext : public PlayerItemContext {
public:
    /// Shows the player at this place of the list, from 0 on.
    void Show(const Leaderboard& player, int place);
    void Click() override;
};

/// One of the best players of the last season.
class LastSeasonItemContext : public UIBinding::ItemContext {
public:
    UIBinding::BoolProperty Active;
    UIBinding::Property<engine::Text> UserAlias;
    UIBinding::Property<engine::Text> RankSprite;
    UIBinding::IntProperty VSPoint;
};

class Leaderboard_TopPlayersModel : public AbstractMode {
public:
    UIBinding::Collection<LastSeasonItemContext> LastSeasonList;
    UIBinding::Collection<LeaderboardItemContext> LeaderboardItemList;
    UIBinding::Property<engine::Text> Season;
    UIBinding::Property<engine::Text> SeasonLeftTime;
    UIBinding::Property<engine::Text> LastSeason;
    UIBinding::BoolProperty IsFullFilled;  // whether the server has answered
    UIBinding::IntProperty MyPlace;

    void ShowSeasons();
    void ShowTimeLeft();
    void ShowPlayers(const Leaderboards& top, const Leaderboards& around, const Leaderboards& lastTop);
    void ClickInfo();

private:
    void ShowLastSeason(const Leaderboards& best);
    void ShowTop(const Leaderboards& players);
};

/// Shows the players with the most medals, in this season and at the end of the last one.
class Leaderboard_TopPlayers : public PageWith<Leaderboard_TopPlayersModel> {
public:
    engine::Ref<engine::ScrollView> scroll;

protected:
    void OnBringIn() override;

private:
    /// Counts down to the end of the season, and then shows the next one.
    engine::Routine Follow();
};
