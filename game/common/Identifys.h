#pragma once

#include <functional>

#include "engine/core/PerRun.h"
#include "engine/core/Text.h"

/// Knows who plays, at whose server, on which device, and in which installation. Ids that are not known yet
/// are absent.
class Identifys {
public:
    /// The player's id. It is stored for the next start; setting an absent one forgets it.
    static engine::Text UserId();
    static void SetUserId(const engine::Text& id);
    /// The id becomes the name of files, so any character but letters, digits, "-" and "_" is an error.
    static void CheckUserId(const engine::Text& id);

    /// The player is a guest at somebody's server, which tells such a text about itself. He is somebody else
    /// there than at home, and at each host's: what he does at one server must never reach another.
    static void VisitHost(const engine::Text& host);
    /// The id of that server, made of its text; none at home.
    static const engine::Text& Host() { return _ids->host; }
    static engine::Text HostId(const engine::Text& host);
    /// The name under which this device keeps something that belongs to one server only, such as a battle
    /// there: `name` itself at home.
    static engine::Text NameHere(const engine::Text& name);

    /// The id by which other players know this one. Nobody can log in with it.
    static engine::Text PublicId(const engine::Text& userId);
    static engine::Text PublicId();

    static engine::Text DeviceId();
    /// Can be set by platforms that know the device better than its system does, or want to store its id.
    inline static std::function<engine::Text()> GetDeviceId;
    inline static std::function<void(const engine::Text& id)> SetDeviceId;

    /// What this device signs with. Nobody else may see it but the game server, which is told once.
    static engine::Text DeviceSecret();

    /// The id of this installation, created at the first start.
    static engine::Text InstallId();

    /// A random id of 32 digits, in the form of RFC 4122.
    static engine::Text NewUuid();

private:
    struct Ids {
        engine::Text user, device, secret, install;
        engine::Text publicUser;  // the public id of `user`, once it was asked for
        engine::Text host;        // at whose server he is a guest; none at home
    };

    inline static engine::PerRun<Ids> _ids;
};
