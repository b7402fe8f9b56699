#pragma once

#include <vector>

#include "engine/core/Text.h"

/// The avatars that the player has.
class AvatarProfile {
public:
    /// Reads the server's record, a list of ids: ["3", "7", 12]
    void LoadOwnAvatar(const engine::Text& json);

    bool IsOwn(const engine::Text& id) const;
    /// Whether an account has an avatar by itself. Those that were made before version 1.6.0 have all but the
    /// ones of festivals.
    static bool IsGiven(const engine::Text& id, bool isFromVersion160);

    /// Asks the server for an avatar that the player has paid for.
    void PurchaseAvatar(const engine::Text& id) const;
    /// Asks the server to let the player wear it.
    void SetActiveAvatar(const engine::Text& id) const;

private:
    std::vector<engine::Text> ownAvatarList;
};
