#include "localserver/battle/rooms/FriendlyBattle.h"

#include <algorithm>

#include "engine/core/Error.h"

using namespace engine;

void FriendlyBattle::CheckEntry(const Fighter& fighter, const Players& players) const {
    const auto& others = Fighters().All();
    const int team = players.TeamIdOf(fighter.Id);
    if (team == 0 || (!others.empty() && players.TeamIdOf(others.front()->Id) != team))
        throw Error("only members of the team may fight here");
}

Ref<Fighter> FriendlyBattle::DrawRival(const Fighter& person) {
    const Players players = Records();
    const Team* team = players.TeamOf(person.Id);
    if (!team) return nullptr;
    std::vector<int> rivals;
    for (const auto& [id, member] : team->members) {
        const bool isHere =
            std::ranges::count(Fighters().All(), id, [](const auto& each) { return each->Id; });
        if (id < 0 && !isHere) rivals.push_back(id);
    }
    if (rivals.empty()) return nullptr;
    const Standing rival =
        players.StandingOf(rivals[Random::Shared().Range(0, static_cast<int>(rivals.size()))]);
    Ref<Fighter> fighter = VirtualPlayers::Draw(person, Fighters(), Units().NextActorNr());
    fighter->Id = rival.id;
    fighter->Data->NickName = rival.name;
    fighter->Data->Medal = rival.season.medals;
    return fighter;
}
