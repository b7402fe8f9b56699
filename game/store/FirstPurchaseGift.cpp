/*
 * Combines two facts, the payment and the owned plane, to tell whether the gift can be collected
 * or is still on offer.
 */
#include "game/store/FirstPurchaseGift.h"

#include "game/config/GameFuncMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/GameEtcProfile.h"
#include "game/player/ProfileMgr.h"

namespace {

bool HasPaid() { return ProfileMgr::GameEtcProfile().IsBuyIAPAfterVersion160(); }
bool HasPlane() { return PlaneRecordMgr::Inst()->IsPlaneOwned(FirstPurchaseGift::Plane); }

}  // namespace

bool FirstPurchaseGift::CanReceive() { return HasPaid() && !HasPlane(); }
// Paying alone doesn't end the offer, because the plane may still wait.
bool FirstPurchaseGift::IsOffered() { return GameFuncMgr::IsShopOpened() && !(HasPaid() && HasPlane()); }
