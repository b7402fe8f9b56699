#pragma once

#include <functional>

#include "localserver/rooms/Fighter.h"

/// All who fight in a battle, in the order in which they came.
class Lineup {
public:
    using Test = std::function<bool(const Fighter&)>;

    explicit Lineup(int places) : _places(places) {}

    const std::vector<engine::Ref<Fighter>>& All() const { return _fighters; }
    bool IsFull() const { return static_cast<int>(_fighters.size()) >= _places; }

    /// On the smaller side.
    void Add(const engine::Ref<Fighter>& fighter);
    void Remove(int actorNr);
    /// None when there is none of this number.
    Fighter* Find(int actorNr) const;

    // Of those with a device of their own, but for who can't come back.
    bool AllPeople(const Test& test) const;
    bool AnyPerson(const Test& test) const {
        return !AllPeople([&](const Fighter& fighter) { return !test(fighter); });
    }
    bool Any(Camp camp, const Test& test) const;

    /// On his side, from 0.
    int NumberInCamp(const Fighter& fighter) const;
    /// As the room tells of them.
    std::vector<engine::Ref<PlayerGameData>> Datas() const;

private:
    int CountIn(Camp camp) const;

    int _places;
    std::vector<engine::Ref<Fighter>> _fighters;
};
