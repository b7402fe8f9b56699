#pragma once

#include "engine/core/PerRun.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/chests/BattleChestProfile.h"
#include "game/chests/FreeChestProfile.h"
#include "game/chests/ScoreChestProfile.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/GameEtcProfile.h"
#include "game/player/LocalSettings.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/PlayerRecord.h"
#include "game/player/ReputationProfile.h"
#include "game/player/SnapshotProfile.h"
#include "game/store/VipProfile.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tasks/BulletinProfile.h"
#include "game/tasks/CommonTaskProfile.h"
#include "game/tasks/RegisterRewardProfile.h"
#include "game/tasks/SignInRewardProfile.h"

/// Gives access to the player's records that are no managers of their own. Each is created when it is first
/// used.
class ProfileMgr {
public:
    static ::BattleChestProfile& BattleChestProfile() { return Part<::BattleChestProfile>(); }
    static ::ScoreChestProfile& ScoreChestProfile() { return Part<::ScoreChestProfile>(); }
    static ::FreeChestProfile& FreeChestProfile() { return Part<::FreeChestProfile>(); }
    static ::CommonTaskProfile& CommonTaskProfile() { return Part<::CommonTaskProfile>(); }
    static ::SignInRewardProfile& SignInRewardProfile() { return Part<::SignInRewardProfile>(); }
    static ::RegisterRewardProfile& RegisterRewardProfile() { return Part<::RegisterRewardProfile>(); }
    static ::AchievementProfile& AchievementProfile() { return Part<::AchievementProfile>(); }
    static ::BulletinProfile& BulletinProfile() { return Part<::BulletinProfile>(); }
    static ::ActivityModeProfile& ActivityModeProfile() { return Part<::ActivityModeProfile>(); }
    static ::GameEtcProfile& GameEtcProfile() { return Part<::GameEtcProfile>(); }
    static ::GM_DrGhostProfile& GM_DrGhostProfile() { return ActivityModeProfile().DrGhost; }
    static ::GM_ColSatoProfile& GM_ColSatoProfile() { return ActivityModeProfile().ColSato; }
    static ::GM_LtGenVictorProfile& GM_LtGenVictorProfile() { return ActivityModeProfile().LtGenVictor; }
    static ::LimitedTimeActivityProfile& LimitedTimeActivityProfile() {
        return ActivityModeProfile().Challenges;
    }
    static ::CommonPayActivityProfile& CommonPayActivityProfile() { return ActivityModeProfile().Cups; }
    static ::BattleRecordProfile& BattleRecordProfile() { return Part<::BattleRecordProfile>(); }
    static ::ReputationProfile& ReputationProfile() { return Part<::ReputationProfile>(); }
    static ::VipProfile& VipProfile() { return Part<::VipProfile>(); }
    static ::LocalUserProfile& LocalUserProfile() { return *::LocalUserProfile::Inst(); }
    static ::LocalSettings& LocalSettings() { return *::LocalSettings::Inst(); }
    static ::SnapshotProfile& SnapshotProfile() { return *::SnapshotProfile::Inst(); }

private:
    template <class T>
    static T& Part() {
        static engine::PerRun<T> part;
        [[maybe_unused]] static const bool isKnown = PlayerRecords::Add([] { *part = T(); });
        return *part;
    }
};
