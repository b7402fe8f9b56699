/*
 * Keeps one list of fighters and answers questions about it by walking that list, so nothing has
 * to be kept in step when somebody comes or goes. Add settles the camp, on which CountIn, Any and
 * NumberInCamp then rely. The order of the list matters too, since a fighter's number in his camp
 * follows from it.
 */
#include "localserver/battle/rooms/Lineup.h"

#include <algorithm>

using namespace engine;

void Lineup::Add(const Ref<Fighter>& fighter) {
    // The comparison is strict, so Blue gets the next player when both sides are equal: four
    // players go to Blue, Red, Blue, Red. With one side everybody is Blue.
    const bool isRed = !_hasOneSide && CountIn(Camp::Red) < CountIn(Camp::Blue);
    fighter->Data->Camp = isRed ? Camp::Red : Camp::Blue;
    _fighters.push_back(fighter);
}

void Lineup::Remove(int actorNr) {
    std::erase_if(_fighters, [&](const Ref<Fighter>& each) { return each->ActorNr() == actorNr; });
}

Fighter* Lineup::Find(int actorNr) const {
    const auto found =
        std::ranges::find(_fighters, actorNr, [](const auto& each) { return each->ActorNr(); });
    return found != _fighters.end() ? found->Get() : nullptr;
}

bool Lineup::AllPeople(const Test& test) const {
    // Virtual fighters and those who have gone count as passing, so the answer is true when nobody
    // is left to ask. AnyPerson negates this and is false then.
    return std::ranges::all_of(_fighters, [&](const Ref<Fighter>& each) {
        return each->IsVirtual() || each->HasGone || test(*each);
    });
}

bool Lineup::Any(Camp camp, const Test& test) const {
    return std::ranges::any_of(_fighters,
                               [&](const Ref<Fighter>& each) { return each->Camp() == camp && test(*each); });
}

Fighter* Lineup::OnlyPerson() const {
    Fighter* person = nullptr;
    for (const auto& each : _fighters) {
        if (each->IsVirtual()) continue;
        // A second person ends the search, so null means either nobody or several. Unlike
        // AllPeople, this also counts people who have gone.
        if (person) return nullptr;
        person = each;
    }
    return person;
}

int Lineup::CountIn(Camp camp) const {
    return static_cast<int>(
        std::ranges::count(_fighters, camp, [](const auto& each) { return each->Camp(); }));
}

int Lineup::NumberInCamp(const Fighter& fighter) const {
    int number = 0;
    for (const auto& each : _fighters) {
        // Compares the object itself, not its number. With A in Blue, B in Red and C in Blue, C
        // gets 1. When somebody is removed, those behind him in the same camp move up by one.
        if (each == &fighter) break;
        number += each->Camp() == fighter.Camp();
    }
    return number;
}

std::vector<Ref<PlayerGameData>> Lineup::Datas() const {
    std::vector<Ref<PlayerGameData>> datas;
    for (const auto& fighter : _fighters) datas.push_back(fighter->Data);
    return datas;
}
