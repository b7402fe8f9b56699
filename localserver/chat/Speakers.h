#pragma once

#include <functional>
#include <map>

#include "localserver/player/Players.h"

/// Whether a user may call off the battle in a room, and with it the invitation.
using MayCallOff = std::function<bool(const engine::Text& userId, const engine::Text& roomName)>;

/// Decides what players may say in the chats, and tells the others who says it: what a device writes about
/// its player is not believed.
class Speakers {
public:
    /// Without the function, everybody may call off the battles of his team.
    Speakers(std::string folder, MayCallOff mayCallOff)
        : _folder(std::move(folder)), _mayCallOff(std::move(mayCallOff)) {}

    /// The message as the others get it; none when the player may not say it. In world chat one only writes.
    engine::Ref<TextMessage> Admit(int playerId, const engine::Json& said, bool isInWorld);
    static void CorrectBan(Player& player, const ClockChange& clock);

private:
    /// How much more a player may say now. It is below 0 when he goes on although nobody hears him.
    struct Breath {
        double left;
        double at;
    };

    bool HasBreath(int playerId);
    void Ban(int playerId) const;

    std::string _folder;
    MayCallOff _mayCallOff;
    std::map<int, Breath> _breaths;
};
