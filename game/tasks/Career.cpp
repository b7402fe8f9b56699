/*
 * Turns the kind of an achievement into a single number that can be compared with a step's
 * condition. Reached picks the source, and the virtual methods supply the data, so the same rules
 * hold for whichever player a subclass stands for. OwnCareer reads from the managers and profiles
 * of the player on this device.
 */
#include "game/tasks/Career.h"

#include <algorithm>
#include <cmath>

#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"

using namespace engine;

int Career::Reached(const Text& tag) const {
    // Membership becomes 1 or 0, so a condition of 1 means being in a team.
    if (tag == "Team") return IsInTeam();
    if (tag == "Level") return Level();
    if (tag == "BossKill") return KilledBosses();
    if (tag == "Medal") return MostMedals();
    if (tag == "Tech") return CompletePlanes();
    if (tag == "A") return PlanesOf(PlaneCategory::A);
    if (tag == "S") return PlanesOf(PlaneCategory::S);
    // Any other kind is taken as the name of a counter. Fractions are rounded up: 9.2 gives 10 and
    // so meets a condition of 10.
    return static_cast<int>(std::ceil(Counter(tag)));
}

// Counts the owned planes whose technologies pass IsFullTech; a plane that is partly developed
// adds nothing.
int Career::CompletePlanes() const {
    return static_cast<int>(std::ranges::count_if(
        Planes(), [this](const Text& plane) { return TechRecordMgr::IsFullTech(Technologies(plane)); }));
}

int Career::PlanesOf(PlaneCategory category) const {
    const auto all = PlaneEtcInfoMgr::Inst()->GetPlaneList(category);
    // The inner count serves as a yes or no: a plane listed in the category adds one, however
    // often the list names it.
    return static_cast<int>(
        std::ranges::count_if(Planes(), [&](const Text& plane) { return std::ranges::count(all, plane); }));
}

double OwnCareer::Counter(const Text& name) const { return ProfileMgr::BattleRecordProfile().Counter(name); }
bool OwnCareer::IsInTeam() const { return UserProfile::Inst()->InTeam(); }
int OwnCareer::Level() const { return UserProfile::Inst()->Level(); }
int OwnCareer::KilledBosses() const { return MapBuildingRecordMgr::Inst()->KilledBossNum(); }
int OwnCareer::MostMedals() const { return MedalRecordMgr::Inst()->GetMaxMedalInHistory(); }
std::vector<Text> OwnCareer::Planes() const { return PlaneRecordMgr::Inst()->GetOwnedPlanes(); }
IntIntDictionary OwnCareer::Technologies(const Text& planeCode) const {
    return TechRecordMgr::Inst()->GetTechRecordDic(planeCode);
}
