#pragma once

#include <vector>

#include "engine/core/Callable.h"
#include "engine/core/Text.h"

/// The game's way to the network where players have their friends. Every call is answered, by whether it went
/// well and what the network says or what was wrong; a callback may also be none.
class FBHelper {
public:
    using Callback = engine::Callable<void(bool success, const engine::Text& answer)>;

    /// The player's id there; absent while he is not logged in.
    static engine::Text UserId();
    /// Lets the player log in if he has to, and gets his friends.
    static void ConnectFB(const Callback& callback);
    static void DisconnectFB();
    static void LogInWithReadPermissions(const std::vector<engine::Text>& permissions,
                                         const Callback& callback);
    /// Gets {"data": [{"id": "-12"}]}: the friends who play this game.
    static void GetFriendIds(const Callback& callback);
    /// Lets the player log in if he has to, and shows his friends a picture, which is a JPEG.
    static void PostImage(const std::string& picture, int width, int height, const engine::Text& title,
                          const engine::Text& description, const Callback& callback);
};
