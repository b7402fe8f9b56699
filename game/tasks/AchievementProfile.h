#pragma once

/// The player's achievements. There are none yet.
class AchievementProfile {
public:
    /// Looks whether the player has completed an achievement.
    void RefreshAchievement() {}
};
