#pragma once

#include "game/config/PlaneEtcInfoMgr.h"

/// A player as the catalogue of planes sees him: the one on this device, or one on the server. Knows which
/// planes he can buy.
class PlaneBuyer {
public:
    virtual ~PlaneBuyer() = default;

    virtual int Level() const = 0;
    /// His medals of this season.
    virtual int Medals() const = 0;
    virtual bool HasKilledBoss(int level) const = 0;
    virtual bool OwnsPlane(std::string_view planeCode) const = 0;
    /// His local time in seconds since 1970-01-01.
    virtual double LocalTime() const = 0;

    /// Whether he meets the plane's condition.
    bool HasUnlocked(const PlaneEtcInfo& plane) const;
    /// Whether he can buy the plane before he has its level: he must own the one before it.
    bool CanBuyEarly(const PlaneEtcInfo& plane) const;
    PlaneEtcInfoMgr::PurchaseInfo OfferOf(const PlaneEtcInfo& plane) const;
};
