/*
 * Answers questions about the catalogue of planes by filtering one list, so LoadConfig must have
 * found the asset before any other method runs. Filters go through Choose, which yields pointers
 * into that list, and CodesOf turns these into codes where callers want them. What depends on the
 * player is asked of ThisPlayer, which connects the rules of PlaneBuyer to the profile and
 * records. Results are computed anew on each call and follow the player's progress.
 */
#include "game/config/PlaneEtcInfoMgr.h"

#include <algorithm>
#include <ranges>

#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/common/DataAsset.h"
#include "game/config/PlaneBuyer.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"

using namespace engine;

namespace {

// Holds no state, so a temporary is enough for each question. HasUnlocked, CanBuyEarly and OfferOf
// come from PlaneBuyer, which gets its facts through these overrides.
struct ThisPlayer : PlaneBuyer {
    int Level() const override { return UserProfile::Inst()->Level(); }
    int Medals() const override { return MedalRecordMgr::Inst()->GetCurrentSeasonMedal(); }
    bool HasKilledBoss(int level) const override { return MapBuildingRecordMgr::Inst()->IsKilledBoss(level); }
    bool OwnsPlane(std::string_view code) const override {
        return PlaneRecordMgr::Inst()->IsPlaneOwned(code);
    }
    double LocalTime() const override { return TimeManager::InstAC()->ClientTrustyNowTimeUnix(); }
};

bool IsOwned(const PlaneEtcInfo& info) { return ThisPlayer().OwnsPlane(info.ID); }
bool IsUnlocked(const PlaneEtcInfo& info) { return ThisPlayer().HasUnlocked(info); }

// Keeps the order of the catalogue. The pointers lead into its vector, so they are valid only
// until that vector changes or goes away.
template <class Condition>
std::vector<const PlaneEtcInfo*> Choose(const std::vector<PlaneEtcInfo>& infos, Condition condition) {
    std::vector<const PlaneEtcInfo*> chosen;
    for (const PlaneEtcInfo& info : infos)
        if (condition(info)) chosen.push_back(&info);
    return chosen;
}

std::vector<Text> CodesOf(const std::vector<const PlaneEtcInfo*>& infos) {
    std::vector<Text> codes;
    for (const PlaneEtcInfo* info : infos) codes.push_back(info->ID);
    return codes;
}

}  // namespace

void PlaneEtcInfoMgr::LoadConfig() { _planeEtcData = FindDataAsset<PlaneEtcData>("PlaneEtcData"); }

// Searches from the front, so the first entry wins if a code is there twice. Nothing is logged for
// an unknown code; RequireInfo does that.
const PlaneEtcInfo* PlaneEtcInfoMgr::GetPlaneEtcInfo(const Text& planeCode) const {
    const auto found = std::ranges::find(GetPlaneEtcInfoList(), planeCode, &PlaneEtcInfo::ID);
    return found != GetPlaneEtcInfoList().end() ? &*found : nullptr;
}

const PlaneEtcInfo* PlaneEtcInfoMgr::RequireInfo(const Text& planeCode) const {
    const PlaneEtcInfo* info = GetPlaneEtcInfo(planeCode);
    if (!info) Log::Error(planeCode + " not config!");
    return info;
}

bool PlaneEtcInfoMgr::IsValidPlane(const Text& planeCode) const {
    const PlaneEtcInfo* info = GetPlaneEtcInfo(planeCode);
    return info && info->IsOpen;
}

// None lets the caller recognize an unknown plane, whereas GetPlaneNature answers with Blance,
// which known planes can have too.
PlaneCategory PlaneEtcInfoMgr::GetPlaneCategory(const Text& planeCode) const {
    const PlaneEtcInfo* info = RequireInfo(planeCode);
    return info ? info->Category : PlaneCategory::None;
}

PlaneNature PlaneEtcInfoMgr::GetPlaneNature(const Text& planeCode) const {
    const PlaneEtcInfo* info = RequireInfo(planeCode);
    return info ? info->Nature : PlaneNature::Blance;
}

Text PlaneEtcInfoMgr::GetBasicPlane() const {
    return GetPlaneEtcInfoList().empty() ? "C01" : GetPlaneEtcInfoList().front().ID;
}

Text PlaneEtcInfoMgr::GetBasicPlaneByPlaneCategory(PlaneCategory category) const {
    switch (category) {
        case PlaneCategory::B:
            return "B01";
        case PlaneCategory::A:
            return "A01";
        case PlaneCategory::S:
            return "S01";
        default:
            return "C01";
    }
}

std::vector<Text> PlaneEtcInfoMgr::GetPlaneList() const {
    return CodesOf(Choose(GetPlaneEtcInfoList(), [](const PlaneEtcInfo&) { return true; }));
}

std::vector<Text> PlaneEtcInfoMgr::GetPlaneList(PlaneCategory category) const {
    return CodesOf(Choose(GetPlaneEtcInfoList(),
                          [category](const PlaneEtcInfo& info) { return info.Category == category; }));
}

std::vector<Text> PlaneEtcInfoMgr::GetOpenPlaneList() const {
    return CodesOf(Choose(GetPlaneEtcInfoList(), [](const PlaneEtcInfo& info) { return info.IsOpen; }));
}

int PlaneEtcInfoMgr::GetOwnedPlaneCount(PlaneCategory category) const {
    return static_cast<int>(std::ranges::count_if(
        GetPlaneEtcInfoList(),
        [category](const PlaneEtcInfo& info) { return info.Category == category && IsOwned(info); }));
}

// Walks the catalogue backwards, so the first hit is the best plane. With C01, C02, B01 in the
// catalogue and C02, C01 given, it returns C02. Codes that the catalogue lacks are ignored.
Text PlaneEtcInfoMgr::GetBestPlane(const std::vector<Text>& planeCodes) const {
    for (const PlaneEtcInfo& info : std::views::reverse(GetPlaneEtcInfoList()))
        if (std::ranges::find(planeCodes, info.ID) != planeCodes.end()) return info.ID;
    return "";
}

bool PlaneEtcInfoMgr::IsPushPlane(const Text& planeCode) const {
    const PlaneEtcInfo* info = GetPlaneEtcInfo(planeCode);
    return info && info->IsPushPlane();
}

bool PlaneEtcInfoMgr::IsPlaneUnlocked(const Text& planeCode) const {
    const PlaneEtcInfo* info = GetPlaneEtcInfo(planeCode);
    return info && IsUnlocked(*info);
}

Text PlaneEtcInfoMgr::FindPreSameUnlockTypePlane(const Text& planeCode) const {
    const PlaneEtcInfo* info = GetPlaneEtcInfo(planeCode);
    if (!info) return planeCode;
    // The chain holds open planes that are bought by meeting a condition of the same type. With
    // levels 3, 5 and 8, the plane for 5 yields the one for 3, and the plane for 3 yields itself.
    auto chain = Choose(GetPlaneEtcInfoList(), [info](const PlaneEtcInfo& other) {
        return other.IsOpen && other.AvailableLimt == PlaneAvailableLimit::unlock &&
               other.UnlockType == info->UnlockType;
    });
    // Planes with equal arguments stay in the order of the catalogue, because the sort is stable.
    std::ranges::stable_sort(chain, {}, &PlaneEtcInfo::UnlockArg);
    // Compares addresses, which works because info and the chain point into the same vector. A
    // plane that the filter left out is not found and yields its own code.
    const auto found = std::ranges::find(chain, info);
    return found == chain.end() || found == chain.begin() ? planeCode : found[-1]->ID;
}

bool PlaneEtcInfoMgr::CanAdvanceBuy(const Text& planeCode) const {
    const PlaneEtcInfo* info = GetPlaneEtcInfo(planeCode);
    return info && ThisPlayer().CanBuyEarly(*info);
}

// An unknown plane gets the default flag 0 and so counts as not for sale.
PlaneEtcInfoMgr::PurchaseInfo PlaneEtcInfoMgr::GetPurchaseInfo(const Text& planeCode) const {
    const PlaneEtcInfo* info = GetPlaneEtcInfo(planeCode);
    return info ? ThisPlayer().OfferOf(*info) : PurchaseInfo();
}

// A plane that the player owns stays in the list even if he doesn't meet its condition.
std::vector<Text> PlaneEtcInfoMgr::GetCurrentUnlockedAndOwnedPlane() const {
    return CodesOf(Choose(GetPlaneEtcInfoList(), [](const PlaneEtcInfo& info) {
        return info.IsOpen && !info.IsPushPlane() && (IsUnlocked(info) || IsOwned(info));
    }));
}

std::vector<const PlaneEtcInfo*> PlaneEtcInfoMgr::GetCurrentUnlockedAndDontOwnedPlane() const {
    return Choose(GetPlaneEtcInfoList(), [](const PlaneEtcInfo& info) {
        // Gifts need their own test here: they are never sold, even when their condition is met.
        return info.IsOpen && !info.IsPushPlane() && info.AvailableLimt != PlaneAvailableLimit::gift &&
               IsUnlocked(info) && !IsOwned(info);
    });
}

OrderedMap<PlaneCategory, std::vector<Text>> PlaneEtcInfoMgr::GetCurrentUnlockedPushPlane() const {
    auto offers = Choose(GetPlaneEtcInfoList(), [](const PlaneEtcInfo& info) {
        return info.IsOpen && info.IsPushPlane() && IsUnlocked(info) && !IsOwned(info);
    });
    std::ranges::stable_sort(offers, {}, &PlaneEtcInfo::PushOrd);
    // All four categories are there from the start, so callers find an empty list where the store
    // has nothing to offer.
    OrderedMap<PlaneCategory, std::vector<Text>> planes{
        {PlaneCategory::C, {}}, {PlaneCategory::B, {}}, {PlaneCategory::A, {}}, {PlaneCategory::S, {}}};
    // Going through the sorted offers keeps each category's list in the order of PushOrd. A plane
    // of another category is logged and left out, so no fifth key appears.
    for (const PlaneEtcInfo* info : offers)
        if (planes.contains(info->Category))
            planes[info->Category].push_back(info->ID);
        else
            Log::Error(Format("unkowned PlaneCategory:{0}", info->Category));
    return planes;
}
