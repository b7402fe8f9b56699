#pragma once

#include "tests/pilots/OddValues.h"
#include "tests/pilots/WatchedServer.h"

/// What a rogue does in the chats, and with a second account in the team of honest players.
class RogueInTeams {
public:
    RogueInTeams(WatchedServer& server, engine::Random& random, OddValues& values, engine::Text name)
        : _server(server), _random(random), _values(values), _name(std::move(name)) {}

    /// Chooses his victims: a new team that has talked a lot.
    void FindTeam();

    /// Comes into the team and leaves, again and again: its chat tells of that.
    void ComeAndGo();
    /// Invites the team to a battle, with marks in place of a plane.
    void InviteWithMarks();
    void TellAnything();

private:
    /// Carries out requests of the second account at different times.
    void Ask(const engine::Text& deed,
             const std::vector<std::pair<const char*, engine::Json::List>>& requests);
    size_t CountTexts() const;

    WatchedServer& _server;
    engine::Random& _random;
    OddValues& _values;
    const engine::Text _name;
    int _team = 0;
    engine::Text _conversation;
    std::shared_ptr<ChatDevice> _device;
};
