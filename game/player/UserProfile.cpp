/*
 * Applies changes to the player that reach beyond a single field. SetExp derives the level and
 * passes it to SetLevel, which reports a rise to the hangar and the watchdog. LogIn clears the
 * records of another player, and SetZoom makes the clock find the start of its week again.
 */
#include "game/player/UserProfile.h"

#include "game/analytics/GameAnalysis.h"
#include "game/common/GameConfig.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/GameWatchdog.h"
#include "game/player/ProfileUtils.h"
#include "game/player/TimeManager.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;
using GameFramework::GameConfig;
using GameFramework::Platform;

void UserProfile::LogIn(int playerId) {
    // An id of 0 means that nobody has logged in yet, so there is nothing to forget; the same
    // player keeps his records.
    if (id != 0 && id != playerId) PlayerRecords::Forget();
    id = playerId;
}

Text UserProfile::SocialUserId() const {
    switch (GameConfig::Platform()) {
        case Platform::GooglePlay:
            return GooglePlayId;
        case Platform::AppStore:
            return GameCenterId;
        case Platform::Amazon:
            return AmazonId;
        default:
            return "";
    }
}

void UserProfile::SetLevel(int level) {
    // The first level after the start replaces -1 and is no gain, so logging in celebrates
    // nothing.
    const int gained = _level > 0 ? level - _level : 0;
    // Must be asked before the level changes, since NoteNewPlanes needs the planes from before it.
    const auto planes =
        gained > 0 ? PlaneEtcInfoMgr::Inst()->GetCurrentUnlockedAndOwnedPlane() : std::vector<Text>();
    _level = level;
    if (gained > 0) {
        ProfileUtils::NoteNewPlanes(planes);
        GameWatchdog::PutEvent_PlayerUpgrade(level, gained);
    }
    GA::GameAnalysis::SetLevel(level);
}

void UserProfile::SetExp(int exp) {
    const ExpDataMgr& levels = *ExpDataMgr::Inst();
    _exp = exp;
    SetLevel(levels.GetLevel(exp));
    // Needs the level that SetLevel has just stored. At the highest level the progress is full.
    ExpProgress = _level < levels.MaxLevel() ? levels.CalcLevelProgress(exp) : 1;
}

int UserProfile::Medal() const { return MedalRecordMgr::Inst()->GetCurrentSeasonMedal(); }

void UserProfile::SetZoom(double seconds) {
    constexpr double Day = 86400;
    // Written as a negation so that NaN, for which each comparison is false, is an error too.
    if (!(std::abs(seconds) <= Day)) throw Error("two time zones cannot differ by more than a day");
    _zoom = seconds;
    if (auto* clock = TimeManager::Inst()) clock->RefreshAfterTimeZoneUpdated();
}

void UserProfile::TakeSnapshot() {
    WeaponRecordHelper::TakeSnapshot();
    PremiumRecordMgr::Inst()->TakeSnapshoot();
}
