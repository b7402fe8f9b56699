#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/RecordFields.h"

class Career;

enum class AchievementState {
    Open,
    WaitReceive,  // reached, and its reward can be taken
    Received
};

/// How far the player is on the way to an achievement.
struct AchievementDetail {
    AchievementState state = AchievementState::Open;
    int targetValue = 0;
    int currentValue = 0;
    float progress = 0;  // from 0 to 1
};

/// Stars that the player has just won with achievements of one kind.
struct UnlockAchievementInfo {
    engine::Text name;
    engine::Text tag;
    int fromStar = 0;
    int toStar = 0;
};

/// What the player has achieved in his career. What was reached stays reached, even if he leaves the team
/// that brought it.
class AchievementProfile {
public:
    static constexpr const char* ProfileKey = "Achievements";

    /// {"1": 2, "2": 1}: the states of achievements by their ids.
    void Fields(RecordFields& record);
    void LoadProfile(const engine::Text& json);

    AchievementState GetAchievementState(int id) const;
    /// The step of this kind that the player is at: the first one whose reward he has not taken, or the last
    /// one. -1 for an unknown kind.
    int GetActiveAchievementId(const engine::Text& tag) const;
    AchievementDetail CalcAchievementDetail(int id) const;
    /// How many steps of this kind the player has reached.
    int GetStarNum(const engine::Text& tag) const;
    int GetWaitReceiveAchiCnt() const;

    /// Notes which achievements the career has reached. False when there are no new ones.
    bool Reach(const Career& career);
    /// Marks the reward as taken. False when none waits.
    bool Receive(int id);

    // For the player on this device.

    /// Notes what he has reached, and shows him his new stars.
    void RefreshAchievement();
    /// Takes the reward. The server's answer brings it.
    void ReceiveAchievement(int id);

private:
    void CompareAchievements();
    void ReportAchievement() const;

    engine::OrderedMap<int, AchievementState> achievementsState;
    /// His stars of each kind when they were last compared. None before the first time: he had those already.
    engine::OrderedMap<engine::Text, int> seenStars;
};
