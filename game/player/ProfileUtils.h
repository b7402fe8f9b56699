#pragma once

#include "engine/core/PerRun.h"
#include "game/common/RewardContentItem.h"

/// What the server gives the player, as texts of rewards.
class ProfileUtils {
public:
    // Of the profile's keys.
    static void LoadTempChestContent(const engine::Text& json) {}
    static void LoadOARwd(const engine::Text& json) {}
    static void LoadEtcRwd(const engine::Text& json) {}

    /// What the server said last that the player got.
    static std::vector<RewardContentItem>& GetTempChestContent() { return *_content; }

    /// Experience that the server will confirm.
    static void LocalAddExp(int exp) {}

private:
    inline static engine::PerRun<std::vector<RewardContentItem>> _content;
};
