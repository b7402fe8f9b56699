#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// The network where players meet their friends outside of the game. This build has none, and this class
/// stands in for it: some rivals of the ranking are the player's friends, and nothing leaves the device.
class FriendNetwork : public Singleton<FriendNetwork> {
public:
    /// How the player answers when he is asked for permissions, and whether the network can be reached. Tests
    /// choose.
    enum class Mood { Agrees, Cancels, Refuses, Unreachable };
    Mood mood = Mood::Agrees;

    /// What it answers, a frame later.
    struct Answer {
        engine::Text error = "";
        bool isCancelled = false;
        engine::Text content = "";
    };
    using Callback = std::function<void(const Answer&)>;

    /// Whom the player is there, and what he has allowed the game.
    struct Access {
        engine::Text userId;
        std::vector<engine::Text> permissions;
    };
    const std::optional<Access>& CurrentAccess() const { return _access; }

    void LogIn(const std::vector<engine::Text>& permissions, const Callback& callback);
    void LogOut() { _access.reset(); }

    /// {"data": [{"id": "-12"}]} are the friends who play this game, by their ids here.
    void GetFriends(const Callback& callback) const;
    /// Tells the address of the picture.
    void Upload(const engine::Text& name, std::string_view picture, const Callback& callback) const;
    /// Shows a page to the player's friends.
    void ShareLink(const engine::Text& link, const Callback& callback) const;

private:
    void Reply(Answer answer, const Callback& callback) const;

    std::optional<Access> _access;
};
