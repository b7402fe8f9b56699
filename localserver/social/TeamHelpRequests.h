#pragma once

#include "localserver/Requests.h"

/// What the members of a team do for each other. The device doesn't say when, since new members have to wait.
class TeamHelpRequests : public Requests {
public:
    /// Asks the team for blueprints of a plane.
    void DonationRequest(const engine::Text& planeCode);
    /// Gives a blueprint for the request that a team-mate has made at this time, in seconds.
    void Donation(const engine::Text& planeCode, int playerId, int64_t requestTime);
    /// Takes a copy of what a team-mate has bought for all.
    void ReceiveTeamGift(int giftId);
};
