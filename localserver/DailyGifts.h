#pragma once

#include "localserver/requests/Requests.h"

/// The player's free gifts of the day, and the chest that he fills with the points of gifts and tasks.
class DailyGifts {
public:
    explicit DailyGifts(Requests& request) : _request(request), _player(*request.player) {}

    /// New ones when his day has changed. He has them from the same level on as the daily tasks.
    void Renew();
    /// An error when it is not its turn.
    void Receive(int number);

    void AddPoints(int points);
    /// The next one follows, with the points that are left.
    void ReceiveScoreChest();

private:
    engine::Text ForHisPlane(const engine::Text& gift) const;
    void Give(const engine::Text& gift);
    void OpenChest(int chestId, std::string_view tag);

    Requests& _request;
    Player& _player;
};
