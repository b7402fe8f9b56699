/*
 * Works out what a player may buy, using only the virtual getters, so the same rules hold for each
 * kind of player. OfferOf asks HasUnlocked first and CanBuyEarly second.
 */
#include "game/config/PlaneBuyer.h"

#include "engine/data/Format.h"

using namespace engine;

bool PlaneBuyer::HasUnlocked(const PlaneEtcInfo& plane) const {
    switch (plane.UnlockType) {
        case PlaneUnlockType::level:
            return Level() >= plane.UnlockArg;
        case PlaneUnlockType::achi:
            return false;  // the server gives the plane
        case PlaneUnlockType::boss:
            return HasKilledBoss(plane.UnlockArg);
        case PlaneUnlockType::medal:
        case PlaneUnlockType::medalC:
        case PlaneUnlockType::medalB:
        case PlaneUnlockType::medalA:
        case PlaneUnlockType::medalS:
            // All medal types share one comparison; the grade in the type's name plays no part
            // here.
            return Medals() >= plane.UnlockArg;
        case PlaneUnlockType::date:
            return plane.IsAfterUnlockDate(LocalTime());
    }
    // Types without a case above are logged and stay locked.
    Log::Error(Format("飞机解锁错误{0}    {1}", plane.ID, static_cast<int>(plane.UnlockType)));
    return false;
}

bool PlaneBuyer::CanBuyEarly(const PlaneEtcInfo& plane) const {
    if (plane.AvailableLimt != PlaneAvailableLimit::unlock || plane.UnlockType != PlaneUnlockType::level)
        return false;
    const Text previous = PlaneEtcInfoMgr::Inst()->FindPreSameUnlockTypePlane(plane.ID);
    // If the lookup returns the plane itself, there is no earlier plane to own.
    return previous == plane.ID || OwnsPlane(previous);
}

PlaneEtcInfoMgr::PurchaseInfo PlaneBuyer::OfferOf(const PlaneEtcInfo& plane) const {
    // The order matters: a player who has reached the level pays Cost, even if he could also buy
    // early for AdvCost. If neither applies, the offer is left at its defaults.
    if (plane.IsPushPlane(LocalTime()) || HasUnlocked(plane)) return {1, plane.Cost};
    if (CanBuyEarly(plane)) return {2, plane.AdvCost};
    return {};
}
