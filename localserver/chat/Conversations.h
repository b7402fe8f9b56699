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

    const Conversation& operator[](const engine::Text& id) { return Open(id); }
    /// Adds what somebody says now. A transient message reaches those who are there, and is forgotten.
    Said Say(const engine::Text& id, Said said, bool isTransient = false);
    void Read(const engine::Text& id, int player) { Open(id).Read(player); }

    /// Something was said in the conversation with this id.
    engine::Event<const engine::Text&, const Said&> News;

    /// The players who are connected to the messaging service.
    std::set<int> online;

private:
    Conversation& Open(const engine::Text& id);

    std::string _folder;
    std::unordered_map<std::string, Conversation> _open;
    double _last = 0;  // when something was said last
};
