#pragma once

/// What the player has achieved. There are no achievements yet.
class AchievementProfile {
public:
    /// Looks whether what he has done since makes one.
    void RefreshAchievement() {}
};
