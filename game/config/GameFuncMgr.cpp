/*
 * Decides whether a feature is open by comparing the player's progress with a limit from UtilArgs.
 * Where a feature has a limit method, its check goes through it, so callers read the same limit
 * that is checked. Nothing is kept here: limit and progress are read anew on each call.
 */
#include "game/config/GameFuncMgr.h"

#include "game/config/UtilArgs.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/UserProfile.h"

namespace {

// Reaching the limit is enough: with a limit of 5, level 5 opens the feature and level 4 does not.
bool HasLevel(int limit) { return UserProfile::Inst()->Level() >= limit; }
// Here the limit counts medals, not levels, so the two helpers can't be exchanged.
bool HasHadMedals(int limit) { return MedalRecordMgr::Inst()->GetMaxMedalInHistory() >= limit; }

}  // namespace

int GameFuncMgr::ChangeNameLimit() { return UtilArgs::Inst()->UnlockChangeNameLimit; }
int GameFuncMgr::ShopLimit() { return UtilArgs::Inst()->UnlockShopLimit; }
int GameFuncMgr::LabLimit() { return UtilArgs::Inst()->UnlockLabLimit; }
int GameFuncMgr::Pvp1Limit() { return UtilArgs::Inst()->Unlock1v1; }
int GameFuncMgr::Pvp2Limit() { return UtilArgs::Inst()->Unlock2v2; }
int GameFuncMgr::Pvp4Limit() { return UtilArgs::Inst()->Unlock4v4; }
int GameFuncMgr::SocialLimit() { return UtilArgs::Inst()->UnlockSocialLimit; }
int GameFuncMgr::DailyTaskLimit() { return UtilArgs::Inst()->UnlockDailyTaskLimit; }

bool GameFuncMgr::IsChangeNameOpened() { return HasLevel(ChangeNameLimit()); }
bool GameFuncMgr::IsShopOpened() { return HasLevel(ShopLimit()); }
bool GameFuncMgr::IsLabOpened() { return HasLevel(LabLimit()); }
bool GameFuncMgr::IsPvp1Opened() { return HasLevel(Pvp1Limit()); }
bool GameFuncMgr::IsPvp2Opened() { return HasLevel(Pvp2Limit()); }
bool GameFuncMgr::IsPvp4Opened() { return HasLevel(Pvp4Limit()); }
bool GameFuncMgr::IsSocialOpened() { return HasLevel(SocialLimit()); }
bool GameFuncMgr::IsDailyTaskOpend() { return HasLevel(DailyTaskLimit()); }
// There is no limit method for this one, so the limit is read directly, as in the medal checks
// below.
bool GameFuncMgr::IsUnlockDrGhost() { return HasLevel(UtilArgs::Inst()->UnlockDrGhost); }

bool GameFuncMgr::IsUnlockColSato() { return HasHadMedals(UtilArgs::Inst()->UnlockColSato); }
bool GameFuncMgr::IsUnlockLtGenVictor() { return HasHadMedals(UtilArgs::Inst()->UnlockLtGenVictor); }
bool GameFuncMgr::IsUnlockLimitedTimeAct() { return HasHadMedals(UtilArgs::Inst()->UnlockLimitedTimeAct); }
