/*
 * Chooses planes by what the player owns and how far he has brought them. Draw picks one for
 * blueprints, with a preference for his best, and CanGrow keeps out those that can't use more.
 * DrawOffer picks a whole plane, and takes one that he owns only if he lacks none of the suitable
 * ones.
 */
#include "localserver/SuitablePlanes.h"

#include "game/common/RandomUtils.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"

using namespace engine;

namespace {

using Planes = std::vector<const PlaneEtcInfo*>;

/// In the hangar, for whoever plays for long enough.
bool IsForSale(const PlaneEtcInfo& plane) {
    return plane.AvailableLimt == PlaneAvailableLimit::unlock &&
           (plane.UnlockType == PlaneUnlockType::level || plane.UnlockType == PlaneUnlockType::boss);
}

}  // namespace

/// The catalogue goes from the weakest to the best.
const PlaneEtcInfo& SuitablePlanes::Draw(PlaneCategory category) const {
    constexpr size_t MostFlown = 2;
    Planes planes;
    const PlaneEtcInfo *best = nullptr, *next = nullptr;
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList()) {
        if (!plane.IsOpen || (category != PlaneCategory::None && plane.Category != category)) continue;
        if (_player.OwnsPlane(plane.ID)) {
            best = &plane;
            // Forgets a missing plane that is weaker than one he has bought. If he owns the first
            // and third of four planes for sale, the second is dropped here and the fourth becomes
            // next.
            if (IsForSale(plane)) next = nullptr;
            // Inserted in front, so that the best come first and the cut to MostFlown drops the
            // weakest.
            if (CanGrow(plane)) planes.insert(planes.begin(), &plane);
        } else if (!next && IsForSale(plane)) {
            next = &plane;
        }
    }
    planes.resize(std::min(planes.size(), MostFlown));
    if (next && CanGrow(*next)) planes.push_back(next);
    // Nothing can grow: his best plane is the answer although it has no use for blueprints, or the
    // next one if he owns none that fits.
    if (planes.empty()) return best ? *best : *next;
    std::vector<float> weights;
    // The factor falls with the position: with two owned planes and the next one it is 3, 2 and 1,
    // each times the plane's own BpDropProb.
    for (size_t i = 0; i < planes.size(); ++i)
        weights.push_back(planes[i]->BpDropProb * static_cast<float>(planes.size() - i));
    return *RandomUtils::RandomChoose(planes, weights, 1, true).at(0);
}

int SuitablePlanes::BlueprintsForLevel(const PlaneEtcInfo& plane) const {
    return PlaneUpgradeDataMgr::Inst()->GetUpgradeBlueprint(plane.Category, LevelOf(plane));
}

// Room is needed in both: the level must be below the highest of its category, and the stored
// blueprints below what may be kept at that level.
bool SuitablePlanes::CanGrow(const PlaneEtcInfo& plane) const {
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    const int level = LevelOf(plane);
    return level < upgrades.GetPlaneMaxLevel(plane.Category) &&
           _player.Number("Blueprint", plane.ID, 0) < upgrades.GetMaxBlueprint(plane.Category, level);
}

const PlaneEtcInfo* SuitablePlanes::DrawOffer() const {
    const int level = ExpDataMgr::Inst()->GetLevel(_player.Number("Exp"));
    Planes owned, missing;
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList())
        if (plane.IsOpen && plane.AvailableLimt == PlaneAvailableLimit::push && plane.UnlockArg <= level)
            (_player.OwnsPlane(plane.ID) ? owned : missing).push_back(&plane);
    const Planes& planes = missing.empty() ? owned : missing;
    if (planes.empty()) return nullptr;
    return planes[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(planes.size())))];
}
