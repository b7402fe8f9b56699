/*
 * Lets members of one team fight each other. While an invited friend may still come, DrawRival
 * gives no rival; after that it offers a virtual member of the same team. Membership and standings
 * come from the stored players, and who is online from the conversations of the same folder.
 */
#include "localserver/battle/rooms/FriendlyBattle.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "game/config/UtilArgs.h"
#include "localserver/chat/Conversations.h"

using namespace engine;

FriendlyBattle::FriendlyBattle(IBattleRoom& room, std::string playersFolder)
    : BattleLeader(room, std::move(playersFolder)), _invited(Conversations::Of(Records().Folder()).online) {}

void FriendlyBattle::CheckEntry(const Fighter& fighter, const Players& players) const {
    const auto& others = Fighters().All();
    const int team = players.TeamIdOf(fighter.Id);
    // The first fighter settles the team for those after him; an empty room takes any team except
    // id 0.
    if (team == 0 || (!others.empty() && players.TeamIdOf(others.front()->Id) != team))
        throw Error("only members of the team may fight here");
}

Ref<Fighter> FriendlyBattle::DrawRival(const Fighter& person) {
    const Players players = Records();
    const Team* team = players.TeamOf(person.Id);
    if (!team || MayFriendsCome(*team)) return nullptr;
    // Virtual players have ids below 0. Those already here are left out, so that nobody fights
    // twice in one battle.
    std::vector<int> rivals;
    for (const auto& [id, member] : team->members)
        if (id < 0 && !IsHere(id)) rivals.push_back(id);
    if (rivals.empty()) return nullptr;
    const Standing rival =
        players.StandingOf(rivals[Random::Shared().Range(0, static_cast<int>(rivals.size()))]);
    // The draw supplies the whole pilot; only id, name and medals are then replaced by those of
    // the chosen member.
    Ref<Fighter> fighter = VirtualPlayers::Draw(person, Fighters(), Units().NextActorNr());
    fighter->Id = rival.id;
    fighter->Data->NickName = rival.name;
    fighter->Data->Medal = rival.season.medals;
    return fighter;
}

bool FriendlyBattle::IsHere(int playerId) const {
    return std::ranges::count(Fighters().All(), playerId, [](const auto& each) { return each->Id; }) > 0;
}

/// A friend who fights elsewhere, or is not looking, may accept until the invitation ends. Before that, the
/// rivals need a moment to take all places.
bool FriendlyBattle::MayFriendsCome(const Team& team) const {
    constexpr float Arrival = 20;
    const std::set<int>& online = Conversations::Of(Records().Folder()).online;
    // With an interval of 60 the room waits for friends for 40 seconds.
    const float patience = static_cast<float>(UtilArgs::Inst()->TeamBattleTimeoutInterval) - Arrival;
    // Each invited id is checked afresh, so once every friend is offline, out of the team or
    // already here, the waiting ends early.
    return WaitTime() < patience &&
           std::ranges::any_of(
               _invited,
               [&](int id) { return online.contains(id) && team.members.contains(id) && !IsHere(id); });
}
