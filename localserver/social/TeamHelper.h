#pragma once

#include "game/social/DonationProfile.h"
#include "game/social/DonationRequestProfile.h"
#include "localserver/player/Players.h"

/// A member of a team who asks the others for blueprints, and gives them some: a player, or a rival, who has
/// some of all planes.
class TeamHelper : public TeamPlayer {
public:
    /// The time is in seconds.
    TeamHelper(Players& players, Team& team, int id, double now);
    TeamHelper(const TeamHelper&) = delete;

    int Id() const override { return _id; }
    int Medals() const override;
    int64_t JoinTime() const override { return Record().joined; }
    int64_t Now() const override { return static_cast<int64_t>(_now); }
    int OwnBlueprints(const engine::Text& planeCode) const override;
    bool TakeBlueprint(const engine::Text& planeCode) override;

    /// The last request for blueprints.
    const IDonationRequestProfile& Request() const { return _asked; }
    /// How many blueprints of a plane the league lets him ask for.
    int RequestLimit(const engine::Text& planeCode) const;
    /// Asks the team. It is an error when he may not.
    void Ask(const engine::Text& planeCode);

    bool CanGive(const TeamHelper& asker) const;
    /// Gives a blueprint for the other's request. It is an error when he may not.
    void GiveTo(TeamHelper& asker);

private:
    Team::Member& Record() const { return _team.members.at(_id); }
    int WhyNotAsk(const engine::Text& planeCode) const;
    void Receive(const TeamHelper& giver);

    Players& _players;
    Team& _team;
    Player* _player;  // none for a rival
    int _id;
    double _now;
    DonationRequestProfile _asked{*this};
    DonationProfile _given{*this};
};
