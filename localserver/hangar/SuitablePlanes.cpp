/*
 * Picks planes whose blueprints a player can still use, and planes for store offers. Draw weighs
 * the strongest owned planes and the next one on sale, with RoomFor deciding which can take more.
 * Blueprints noted by Expect lower RoomFor, so several draws with one object can spread over more
 * planes.
 */
#include "localserver/hangar/SuitablePlanes.h"

#include <cmath>

#include "engine/core/FindOr.h"
#include "game/common/RandomUtils.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"

using namespace engine;

namespace {

using Planes = std::vector<const PlaneEtcInfo*>;

/// Whether the plane can be bought in the hangar, at some level.
bool IsForSale(const PlaneEtcInfo& plane) {
    return plane.AvailableLimt == PlaneAvailableLimit::unlock &&
           (plane.UnlockType == PlaneUnlockType::level || plane.UnlockType == PlaneUnlockType::boss);
}

}  // namespace

/// Draws a plane. The catalogue begins with the weakest ones.
const PlaneEtcInfo& SuitablePlanes::Draw(PlaneCategory category) const {
    constexpr size_t MostFlown = 2;
    Planes planes;
    const PlaneEtcInfo *best = nullptr, *next = nullptr;
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList()) {
        if (!plane.IsOpen || (category != PlaneCategory::None && plane.Category != category)) continue;
        // The list runs from weak to strong, so inserting at the front puts the strongest first,
        // and best ends as the strongest owned. An owned plane on sale clears next, which thus
        // ends as the first missing one after it.
        if (_player.OwnsPlane(plane.ID)) {
            best = &plane;
            if (IsForSale(plane)) next = nullptr;
            if (RoomFor(plane) > 0) planes.insert(planes.begin(), &plane);
        } else if (!next && IsForSale(plane)) {
            next = &plane;
        }
    }
    planes.resize(std::min(planes.size(), MostFlown));
    if (next && RoomFor(*next) > 0) planes.push_back(next);
    // When no candidate has room, the strongest owned plane is drawn although it is full.
    if (planes.empty()) return best ? *best : *next;
    std::vector<float> weights;  // each plane is half as likely as the one before
    // With a BpDropProb of 1 each, three planes weigh 1, 0.5 and 0.25.
    for (size_t i = 0; i < planes.size(); ++i)
        weights.push_back(planes[i]->BpDropProb * std::ldexp(1.0f, -static_cast<int>(i)));
    return *RandomUtils::RandomChoose(planes, weights, 1, true).at(0);
}

int SuitablePlanes::BlueprintsForLevel(const PlaneEtcInfo& plane) const {
    const int needed =
        PlaneUpgradeDataMgr::Inst()->GetUpgradeBlueprint(plane.Category, _player.PlaneLevel(plane.ID));
    const int room = RoomFor(plane);
    // A plane without room, which Draw can return, still gets the whole number. Otherwise needed
    // 50 and room 30 give 30.
    return room > 0 ? std::min(needed, room) : needed;
}

int SuitablePlanes::RoomFor(const PlaneEtcInfo& plane) const {
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    const int level = _player.PlaneLevel(plane.ID);
    if (level >= upgrades.GetPlaneMaxLevel(plane.Category)) return 0;
    // A limit of 100 with 60 owned and 25 expected leaves 15. Expect can push this below zero, so
    // callers test for more than 0.
    return upgrades.GetMaxBlueprint(plane.Category, level) - _player.Blueprints(plane.ID) -
           FindOr(_expected, plane.ID, 0);
}

const PlaneEtcInfo* SuitablePlanes::DrawOffer() const {
    const int level = _player.Level();
    Planes owned, missing;
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList())
        if (plane.IsOpen && plane.AvailableLimt == PlaneAvailableLimit::push && plane.UnlockArg <= level)
            (_player.OwnsPlane(plane.ID) ? owned : missing).push_back(&plane);
    // Owned planes are offered only when none is missing.
    const Planes& planes = missing.empty() ? owned : missing;
    if (planes.empty()) return nullptr;
    return planes[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(planes.size())))];
}
