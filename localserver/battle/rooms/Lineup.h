#pragma once

#include <functional>

#include "localserver/battle/rooms/Fighter.h"

/// The players of a battle, in the order in which they have come.
class Lineup {
public:
    using Test = std::function<bool(const Fighter&)>;

    /// On one side, all fight together against the computer.
    explicit Lineup(int places, bool hasOneSide = false) : _places(places), _hasOneSide(hasOneSide) {}

    const std::vector<engine::Ref<Fighter>>& All() const { return _fighters; }
    bool IsFull() const { return static_cast<int>(_fighters.size()) >= _places; }
    /// Whether players have comrades on their side, against others.
    bool IsForTeams() const { return !_hasOneSide && _places > 2; }

    /// Adds a player, to the smaller side if there are two.
    void Add(const engine::Ref<Fighter>& fighter);
    void Remove(int actorNr);
    /// The player with this number; none when there is none.
    Fighter* Find(int actorNr) const;

    // These ask only players with a device of their own who can still come back.
    bool AllPeople(const Test& test) const;
    bool AnyPerson(const Test& test) const {
        return !AllPeople([&](const Fighter& fighter) { return !test(fighter); });
    }
    bool Any(Camp camp, const Test& test) const;
    /// The one player with a device of his own; none when there are several.
    Fighter* OnlyPerson() const;

    /// His place on his side, beginning with 0.
    int NumberInCamp(const Fighter& fighter) const;
    /// The data of all players, as the room sends them.
    std::vector<engine::Ref<PlayerGameData>> Datas() const;

private:
    int CountIn(Camp camp) const;

    int _places;
    bool _hasOneSide;
    std::vector<engine::Ref<Fighter>> _fighters;
};
