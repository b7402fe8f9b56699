/*
 * Keeps the state of each achievement step by id and derives stars, progress and popups from it
 * together with the achievement table. A step moves from Open to WaitReceive in Reach, when the
 * career meets its condition, and on to Received in Receive; nothing here moves it back. An id
 * without an entry counts as Open. RefreshAchievement is the pass for the player on this device:
 * it notes new steps, shows the stars gained since the last comparison and reports what was
 * reached.
 */
#include "game/tasks/AchievementProfile.h"

#include <algorithm>

#include "engine/core/FindOr.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/LocalizeUtils.h"
#include "game/player/net/Client.h"
#include "game/player/platform/SocialManager.h"
#include "game/tasks/AchievementCfgData.h"
#include "game/tasks/AchievementSocialID.h"
#include "game/tasks/Career.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

// The popup's star count for a kind with a single step. DailyTask_Achievement.cpp has the same
// constant for its rows, so change both together.
constexpr int MaxStars = 3;

const AchievementCfgData& Table() { return CfgDataCollection::GetAchievementCfgData(); }

}  // namespace

// Goes by the table's ids, so a state whose id the table lacks is neither read nor written.
void AchievementProfile::Fields(RecordFields& record) {
    for (const Text& tag : Table().GetAllAchievementTag())
        for (const Achievement& step : Table().GetAchievementList(tag)) {
            // The optional keeps "no entry" apart from Open. Indexing the map without the check
            // would add an entry for each step in the table.
            std::optional<AchievementState> state;
            if (achievementsState.contains(step.id)) state = achievementsState[step.id];
            record(std::to_string(step.id), state);
            if (state) achievementsState[step.id] = *state;
        }
}

/// Keeps which stars the player has seen.
void AchievementProfile::LoadProfile(const Text& json) {
    // Takes over just the states. Replacing the whole object would empty seenStars, and the next
    // comparison would then pass for the first one and show no popup.
    achievementsState = ReadRecord<AchievementProfile>(json).achievementsState;
}

AchievementState AchievementProfile::GetAchievementState(int id) const {
    return FindOr(achievementsState, id, AchievementState::Open);
}

int AchievementProfile::GetActiveAchievementId(const Text& tag) const {
    const auto& steps = Table().GetAchievementList(tag);
    if (steps.empty()) return -1;
    // With the states Received, WaitReceive, Open this finds the second step, so a waiting reward
    // comes before the next goal.
    const auto active = std::ranges::find_if(steps, [this](const Achievement& step) {
        return GetAchievementState(step.id) != AchievementState::Received;
    });
    return active != steps.end() ? active->id : steps.back().id;
}

AchievementDetail AchievementProfile::CalcAchievementDetail(int id) const {
    const Achievement* achievement = Table().GetAchievement(id);
    if (!achievement) return {};
    const int target = achievement->condition;
    const AchievementState state = GetAchievementState(id);
    // A reached step shows its target as the current value and full progress, even if the career's
    // number has dropped since, as after leaving a team.
    if (state != AchievementState::Open) return {state, target, target, 1};
    const int current = OwnCareer().Reached(achievement->tag);
    return {state, target, current,
            target > 0 ? static_cast<float>(current) / static_cast<float>(target) : 0};
}

// Steps whose reward still waits count too, so taking a reward doesn't change the number of stars.
int AchievementProfile::GetStarNum(const Text& tag) const {
    return static_cast<int>(std::ranges::count_if(Table().GetAchievementList(tag), [&](const auto& step) {
        return GetAchievementState(step.id) != AchievementState::Open;
    }));
}

int AchievementProfile::GetWaitReceiveAchiCnt() const {
    return static_cast<int>(std::ranges::count_if(achievementsState, [](const auto& achievement) {
        return achievement.second == AchievementState::WaitReceive;
    }));
}

bool AchievementProfile::Reach(const Career& career) {
    bool hasNew = false;
    for (const Text& tag : Table().GetAllAchievementTag()) {
        const auto& steps = Table().GetAchievementList(tag);
        // With all steps reached there is nothing left to note, which saves asking the career.
        if (GetStarNum(tag) == static_cast<int>(steps.size())) continue;
        const int reached = career.Reached(tag);
        for (const Achievement& step : steps) {
            // One pass can reach several steps: with conditions 10, 50 and 100 and a career at 60,
            // the first two become WaitReceive. Steps already reached are passed over, so a
            // received one is not offered again.
            if (GetAchievementState(step.id) != AchievementState::Open || reached < step.condition) continue;
            achievementsState[step.id] = AchievementState::WaitReceive;
            hasNew = true;
        }
    }
    return hasNew;
}

bool AchievementProfile::Receive(int id) {
    if (GetAchievementState(id) != AchievementState::WaitReceive) return false;
    achievementsState[id] = AchievementState::Received;
    return true;
}

void AchievementProfile::RefreshAchievement() {
    // Has to come first, since the comparison and the report both work from the states that it
    // sets.
    Reach(OwnCareer());
    CompareAchievements();
    ReportAchievement();
}

void AchievementProfile::ReceiveAchievement(int id) {
    // The state changes before the request goes out, so a second call for the same id sends
    // nothing.
    if (Receive(id)) Client::Request("ReceiveAchievmentReward", {id});
}

/// Tells the platform's game service of all that was reached. What this one doesn't know is left out.
void AchievementProfile::ReportAchievement() const {
    for (const auto& [id, state] : achievementsState) {
        const Text known = AchievementSocialID::GetAchiSocialID(id);
        if (state != AchievementState::Open && !known.IsEmpty())
            SocialManager::Inst()->ReportAchievement(known, 100);
    }
}

void AchievementProfile::CompareAchievements() {
    const bool isFirst = seenStars.empty();
    std::vector<UnlockAchievementInfo> news;
    for (const Text& tag : Table().GetAllAchievementTag()) {
        // Indexing adds an entry even for a kind without stars. After the first pass the map is
        // therefore no longer empty, and isFirst is false from then on.
        int& seen = seenStars[tag];
        const int stars = GetStarNum(tag);
        if (stars <= seen) continue;
        const bool isOnly = Table().GetAchievementList(tag).size() == 1;
        // Has the old count as the start, so it must be built before seen is updated. Going from 1
        // star to 3 gives one entry from 1 to 3.
        news.push_back({LocalizeUtils::GetAchievementName(tag), tag, seen, isOnly ? MaxStars : stars});
        seen = stars;
    }
    if (!isFirst && !news.empty() && PageMgr::UIParent())
        PageMgr::ShowPopPage("PopPage_Achieve", {{"info", news}});
}
