#pragma once

#include "engine/core/PerRun.h"
#include "game/common/RewardContentItem.h"

class ProfileUtils {
public:
    /// What the server said last that the player got.
    static std::vector<RewardContentItem>& GetTempChestContent() { return *_content; }

private:
    inline static engine::PerRun<std::vector<RewardContentItem>> _content;
};
