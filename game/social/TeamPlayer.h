#pragma once

#include "engine/core/Text.h"

/// A player as the rules of donations in his team see him: the one on this device, or one on the server.
class TeamPlayer {
public:
    virtual ~TeamPlayer() = default;

    /// The player on this device.
    static TeamPlayer& Own();

    virtual int Id() const = 0;
    /// His medals of this season.
    virtual int Medals() const = 0;
    /// Since when he is in his team, in seconds on the server's clock.
    virtual int64_t JoinTime() const = 0;
    /// The server's time in whole seconds.
    virtual int64_t Now() const = 0;

    virtual int OwnBlueprints(const engine::Text& planeCode) const = 0;
    /// Takes one of his blueprints. False when he has none.
    virtual bool TakeBlueprint(const engine::Text& planeCode) = 0;
};
