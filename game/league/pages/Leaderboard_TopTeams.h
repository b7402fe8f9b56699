#pragma once

#include "engine/ui/ScrollView.h"
#include "game/social/TeamLeaderboardManager.h"
#include "game/social/pages/TeamItemContext.h"
#include "game/ui/pages/AbstractMode.h"

/// A team in the ranking; between the tenth and the fiftieth and those after them stands a gap.
class TeamLeaderboardItemContext : public TeamItemContext {
public:
    UIBinding::IntProperty Rank;
    UIBinding::Property<engine::Text> RankSprite;  // only for the first three

    /// Shows the team at this place of the list, from 0 on.
    void Show(const TeamLeaderboard& team, int place, AbstractPage* page);
};

class Leaderboard_TopTeamsModel : public AbstractMode {
public:
    UIBinding::Collection<TeamLeaderboardItemContext> TeamLeaderboardItemList;
    UIBinding::BoolProperty HasTeamSeasonReward;  // whether diamonds wait for the player
    UIBinding::IntProperty TeamSeasonReward;
    UIBinding::Property<engine::Text> SeasonTitle;
    UIBinding::Property<engine::Text> SeasonLeftTime;
    UIBinding::BoolProperty IsFullFilled;  // whether the server has answered
    UIBinding::IntProperty MyPlace;        // that of the player's team; 0 for none

    void ShowSeason();
    void ShowTeams(const TeamLeaderboards& teams, int count, bool isNew);
    void ReceiveTeamSeasonreward();
    void ClickInfo();
};

/// Shows the teams with the most medals, and gives the player his part of his team's reward.
class Leaderboard_TopTeams : public PageWith<Leaderboard_TopTeamsModel> {
public:
    engine::Ref<engine::ScrollView> scroll;

protected:
    void OnBringIn() override;

private:
    /// Counts down to the end of the season, and then shows the next one.
    engine::Routine Follow();
};
