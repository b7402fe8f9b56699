#pragma once

#include "localserver/Requests.h"

/// The player's free gifts of the day, and the chest that fills with the points of gifts and tasks.
class DailyGifts {
public:
    explicit DailyGifts(Requests& request) : _request(request), _player(*request.player) {}

    /// Draws new gifts when the player's day has changed. He gets them from the same level on as the daily
    /// tasks.
    void Renew();
    /// Gives the player a gift; an error when it is not that gift's turn.
    void Receive(int number);

    void AddPoints(int points);
    /// Gives the player the full chest. The next one begins with the points that are left.
    void ReceiveScoreChest();

private:
    bool NoteDay(const engine::Text& today);
    engine::Text ForHim(const engine::Text& gift) const;
    void Give(const engine::Text& gift);
    void OpenChest(int chestId, std::string_view tag);

    Requests& _request;
    Player& _player;
};
