#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/config/PlaneEtcData.h"

/// The catalogue of planes, and which of them the player may have now. All lists are in its order.
class PlaneEtcInfoMgr : public DataMgrSingleton<PlaneEtcInfoMgr> {
public:
    /// None for a plane that the catalogue lacks.
    const PlaneEtcInfo* GetPlaneEtcInfo(const engine::Text& planeCode) const;
    /// Whether the plane is in the game, and not only planned.
    bool IsValidPlane(const engine::Text& planeCode) const;
    PlaneCategory GetPlaneCategory(const engine::Text& planeCode) const;
    PlaneNature GetPlaneNature(const engine::Text& planeCode) const;

    /// The first one.
    engine::Text GetBasicPlane() const;
    /// Whether every player can fly it.
    engine::Text GetBasicPlaneByPlaneCategory(PlaneCategory category) const;
    const std::vector<PlaneEtcInfo>& GetPlaneEtcInfoList() const { return _planeEtcData->EtcInfos; }
    std::vector<engine::Text> GetPlaneList() const;
    std::vector<engine::Text> GetPlaneList(PlaneCategory category) const;

    /// The store offers it, to some players at least.
    bool IsPushPlane(const engine::Text& planeCode) const;
    /// The player has done what it takes.
    bool IsPlaneUnlocked(const engine::Text& planeCode) const;
    /// He owns the one before it, and need not wait for his level.
    bool CanAdvanceBuy(const engine::Text& planeCode) const;
    /// Of planes with the same rule, the one that asks for a little less; the plane itself when it is the
    /// first.
    engine::Text FindPreSameUnlockTypePlane(const engine::Text& planeCode) const;

    struct PurchaseInfo {
        int flag = 0;  // 0: not for sale now, 1: at its price, 2: at the price for those who do not wait
        Cost cost;
    };
    PurchaseInfo GetPurchaseInfo(const engine::Text& planeCode) const;

    /// Without what the store offers.
    std::vector<engine::Text> GetCurrentUnlockedAndOwnedPlane() const;
    /// What he could buy in the hangar.
    std::vector<const PlaneEtcInfo*> GetCurrentUnlockedAndDontOwnedPlane() const;
    /// What the store can offer him: planes of C, B, A and S, the first to be offered first.
    engine::OrderedMap<PlaneCategory, std::vector<engine::Text>> GetCurrentUnlockedPushPlane() const;

protected:
    void LoadConfig() override;

private:
    static bool IsPlaneUnlockedByInfo(const PlaneEtcInfo& info);
    const PlaneEtcInfo* RequireInfo(const engine::Text& planeCode) const;

    engine::Ref<PlaneEtcData> _planeEtcData;
};
