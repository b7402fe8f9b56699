#pragma once

#include "game/league/pages/Leaderboard_TopPlayers.h"

/// A friend's row. A tap shows his profile.
class UGUILeaderboardModel : public LeaderboardItemContext {
public:
    void Click() override;
};

/// The player's friends, ranked by their medals. They come from a network to which he connects the game.
class Profile_Friends : public AbstractPage {
public:
    UIBinding::BoolProperty IsConnected;
    UIBinding::Collection<UGUILeaderboardModel> FriendsList;

    void ConnectFB();
    void DisconnectFB();

protected:
    void OnBringIn() override;

private:
    void OnConnected(bool success, const engine::Text& friends);
    /// Hears of a friend who was tapped.
    void ShowProfile(engine::Vector3 position, int id, int teamId, engine::Text alias, bool isGlobal);
    void ShowFriends(const Leaderboards& friends);
};
