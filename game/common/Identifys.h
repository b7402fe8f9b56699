#pragma once

#include <functional>

#include "engine/core/PerRun.h"
#include "engine/core/Text.h"

/// Who plays, on which device, in which installation. Absent while it is not known.
class Identifys {
public:
    /// It is kept for the next start; an absent one forgets it.
    static engine::Text UserId();
    static void SetUserId(const engine::Text& id);
    /// Files have ids as their names: all but letters, digits, "-" and "_" is an error.
    static void CheckUserId(const engine::Text& id);

    /// What others hear of a player's id: it tells who he is, but nobody can log in with it.
    static engine::Text PublicId(const engine::Text& userId);
    static engine::Text PublicId();

    static engine::Text DeviceId();
    /// Platforms may know the device better than its system does, and may want to remember it.
    inline static std::function<engine::Text()> GetDeviceId;
    inline static std::function<void(const engine::Text& id)> SetDeviceId;

    /// It is made at the first start.
    static engine::Text InstallId();

    /// 32 random digits, as RFC 4122 wants them.
    static engine::Text NewUuid();

private:
    struct Ids {
        engine::Text user, device, install;
        engine::Text publicUser;  // belongs to the user's id
    };

    inline static engine::PerRun<Ids> _ids;
};
