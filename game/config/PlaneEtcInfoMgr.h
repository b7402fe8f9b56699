#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/config/PlaneEtcData.h"

/// The catalogue of planes, and which of them the player can get now. All lists are in its order.
class PlaneEtcInfoMgr : public DataMgrSingleton<PlaneEtcInfoMgr> {
public:
    /// None for a plane that the catalogue lacks.
    const PlaneEtcInfo* GetPlaneEtcInfo(const engine::Text& planeCode) const;
    /// Whether the plane is in the game, and not only planned.
    bool IsValidPlane(const engine::Text& planeCode) const;
    PlaneCategory GetPlaneCategory(const engine::Text& planeCode) const;
    PlaneNature GetPlaneNature(const engine::Text& planeCode) const;

    /// The first plane that every player has.
    engine::Text GetBasicPlane() const;
    /// The plane of a category that every player can fly.
    engine::Text GetBasicPlaneByPlaneCategory(PlaneCategory category) const;
    const std::vector<PlaneEtcInfo>& GetPlaneEtcInfoList() const { return _planeEtcData->EtcInfos; }
    std::vector<engine::Text> GetPlaneList() const;
    std::vector<engine::Text> GetPlaneList(PlaneCategory category) const;
    // For scripts
    std::vector<engine::Text> GetOpenPlaneList() const;  // those that are in the game, and not only planned
    int GetOwnedPlaneCount(PlaneCategory category) const;
    /// The last of these planes in the catalogue, where the better ones stand later; empty for none.
    engine::Text GetBestPlane(const std::vector<engine::Text>& planeCodes) const;

    /// Whether the store offers the plane, at least to some players.
    bool IsPushPlane(const engine::Text& planeCode) const;
    /// Whether the player meets the plane's condition.
    bool IsPlaneUnlocked(const engine::Text& planeCode) const;
    /// Whether the player can buy the plane before he has its level: he must own the one before it.
    bool CanAdvanceBuy(const engine::Text& planeCode) const;
    /// The previous plane with the same kind of condition; the plane itself when it is the first.
    engine::Text FindPreSameUnlockTypePlane(const engine::Text& planeCode) const;

    struct PurchaseInfo {
        int flag = 0;  // 0: not for sale now, 1: at its price, 2: at the price for buying early
        Cost cost;

        friend bool operator==(const PurchaseInfo&, const PurchaseInfo&) = default;
    };
    PurchaseInfo GetPurchaseInfo(const engine::Text& planeCode) const;

    /// All planes that the player owns or can buy, except for the store's offers.
    std::vector<engine::Text> GetCurrentUnlockedAndOwnedPlane() const;
    /// The planes that the player can buy in the hangar.
    std::vector<const PlaneEtcInfo*> GetCurrentUnlockedAndDontOwnedPlane() const;
    /// The planes of C, B, A and S that the store can offer the player, in the order in which it does.
    engine::OrderedMap<PlaneCategory, std::vector<engine::Text>> GetCurrentUnlockedPushPlane() const;

protected:
    void LoadConfig() override;

private:
    const PlaneEtcInfo* RequireInfo(const engine::Text& planeCode) const;

    engine::Ref<PlaneEtcData> _planeEtcData;
};
