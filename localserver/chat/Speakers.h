#pragma once

#include <map>

#include "localserver/player/Players.h"

/// Decides what players may say in the chats, and tells the others who says it: what a device writes about
/// its player is not believed.
class Speakers {
public:
    explicit Speakers(std::string folder) : _folder(std::move(folder)) {}

    /// The message as the others get it; none when the player may not say it. In world chat one only writes.
    engine::Ref<TextMessage> Admit(int playerId, const engine::Json& said, bool isInWorld);

private:
    /// How much more a player may say now. It is below 0 when he goes on although nobody hears him.
    struct Breath {
        double left;
        double at;
    };

    bool HasBreath(int playerId);
    void Ban(int playerId) const;

    std::string _folder;
    std::map<int, Breath> _breaths;
};
