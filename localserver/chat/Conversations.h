#pragma once

#include <set>
#include <unordered_map>

#include "engine/core/Event.h"
#include "localserver/chat/Conversation.h"

/// All conversations of the messaging service.
class Conversations {
public:
    /// The conversations of the players in this folder.
    static Conversations& Of(const std::string& folder);

    explicit Conversations(std::string folder) : _folder(std::move(folder)) {}

    /// The chat of all players.
    static constexpr const char* World = "world";
    /// The conversation in which the server tells a player's game what to do.
    static engine::Text OfPlayer(int playerId);

    /// A new conversation, for the team that the player founds.
    static engine::Text NewOf(int playerId);
    /// Whether it was made for this player. A team may have it already.
    static bool IsMadeFor(int playerId, const engine::Text& id);

    Conversation& operator[](const engine::Text& id);
    /// Adds what somebody says now, or has said at its time, while nobody listened. The answer has the time
    /// that it got.
    Said Say(const engine::Text& id, Said said);

    /// Deletes all that was said there.
    void Forget(const engine::Text& id);

    /// Something was said in the conversation with this id.
    engine::Event<const engine::Text&, const Said&> News;

    /// The players who are connected to the messaging service.
    std::set<int> online;

private:
    std::string _folder;
    std::unordered_map<std::string, Conversation> _open;
    double _last = 0;  // when something was said last
};
