#pragma once

#include <optional>

#include "game/activities/BasicActivityCfgPeriod.h"
#include "game/operations/ActivityType.h"

class CommonRewardTaskProfile;

/// Where ActivityManager learns of an activity. Each has a row in ActivitySource.cpp.
struct ActivitySource {
    ActivityType type = ActivityType::End;
    /// For activities whose table has dates: the period that is open at this time of the player's clock.
    const BasicActivityCfgPeriod* (*dated)(const engine::DateTime& now) = nullptr;
    /// For all others: none while the activity is closed. The id is 1, and the times may be left out.
    std::optional<BasicActivityCfgPeriod> (*standing)() = nullptr;
    /// How many rewards the player can take now.
    int (*canReceive)() = nullptr;
    /// The record of an activity with tasks.
    CommonRewardTaskProfile& (*tasks)() = nullptr;
    // The ends of the keys of its title and its theme, if they are not the period's tag.
    const char* title = nullptr;
    const char* theme = nullptr;

    /// An activity without a row is always closed.
    static const ActivitySource& Of(ActivityType type);
};
