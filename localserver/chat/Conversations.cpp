#include "localserver/chat/Conversations.h"

#include "engine/core/PerRun.h"
#include "engine/scene/Time.h"

using namespace engine;

namespace {

constexpr std::string_view PlayerPrefix = "player-";

}  // namespace

Conversations& Conversations::Of(const std::string& folder) {
    static PerRun<std::map<std::string, Conversations>> all;
    return all->try_emplace(folder, folder).first->second;
}

Text Conversations::OfPlayer(int playerId) { return std::string(PlayerPrefix) + std::to_string(playerId); }

Said Conversations::Say(const Text& id, Said said, bool isTransient) {
    Conversation& conversation = Open(id);
    if (!conversation.All().empty()) _last = std::max(_last, conversation.All().back().time);
    _last = said.time = std::max(static_cast<double>(Time::UtcMilliseconds()), _last + 1);
    if (!isTransient) conversation.Add(said);
    News.InvokeContained(id, said);
    return said;
}

/// What the server tells a player is not stored: at his next login his game gets all that it needs.
Conversation& Conversations::Open(const Text& id) {
    const bool isStored = !id.Str().starts_with(PlayerPrefix);
    return _open.try_emplace(id, isStored ? _folder + "/chat/" + id.Str() + ".txt" : "").first->second;
}
