/*
 * Keeps one set of conversations for each folder, opens a conversation when it is first asked for,
 * and stamps what is said so that the stored times rise within it. Say and Forget both reach a
 * conversation through operator[], which decides whether it gets a file in the folder.
 */
#include "localserver/chat/Conversations.h"

#include "engine/core/PerRun.h"
#include "engine/data/Numbers.h"
#include "engine/scene/Time.h"

using namespace engine;

namespace {

constexpr std::string_view PlayerPrefix = "player-";

std::string TeamPrefix(int founderId) { return "team-" + std::to_string(founderId) + "-"; }

}  // namespace

Conversations& Conversations::Of(const std::string& folder) {
    static PerRun<std::map<std::string, Conversations>> all;
    return all->try_emplace(folder, folder).first->second;
}

Text Conversations::OfPlayer(int playerId) { return std::string(PlayerPrefix) + std::to_string(playerId); }

Text Conversations::NewOf(int playerId) {
    return TeamPrefix(playerId) + std::to_string(Time::UtcMilliseconds());
}

bool Conversations::IsMadeFor(int playerId, const Text& id) {
    const std::string prefix = TeamPrefix(playerId);
    // The dash that ends the prefix keeps players apart: "team-1-" doesn't match "team-12-500".
    // The rest has to be a number, as NewOf writes it.
    return id.Str().starts_with(prefix) && ReadNumber<uint64_t>(id.Str().substr(prefix.size()));
}

Said Conversations::Say(const Text& id, Said said) {
    Conversation& conversation = (*this)[id];
    const double earliest = conversation.Texts().empty() ? 0 : conversation.Texts().back().time + 1;
    // Time 0 asks for the present. Two such texts in the same millisecond 5000 get 5000 and 5001,
    // even in different conversations, because they share _last.
    if (said.time == 0) said.time = std::max(static_cast<double>(Time::UtcMilliseconds()), _last + 1);
    // A time that came with the text is raised only when it isn't later than the last stored text.
    said.time = std::max(said.time, earliest);
    _last = std::max(_last, said.time);
    if (!said.isTransient) conversation.Add(said);
    News.InvokeContained(id, said);
    return said;
}

/// What the server tells a player is not stored: at his next login his game gets all that it needs.
Conversation& Conversations::operator[](const Text& id) {
    const bool isStored = !id.Str().starts_with(PlayerPrefix);
    return _open.try_emplace(id, isStored ? _folder + "/chat/" + id.Str() + ".txt" : "").first->second;
}

void Conversations::Forget(const Text& id) {
    (*this)[id].Delete();
    // This ends the life of the object, so a reference that operator[] gave out for this id must
    // not be used afterwards.
    _open.erase(id);
}
