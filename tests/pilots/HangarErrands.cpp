#include "tests/pilots/HangarErrands.h"

#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;

namespace {

/// Whether the first plane is the weaker one: the catalogue begins with the weakest.
bool IsWeaker(const PlaneEtcInfo* a, const PlaneEtcInfo* b) { return a < b; }

/// The best of his planes that are as wanted; none when there is none.
const PlaneEtcInfo* BestOwnPlane(bool (*isWanted)(const Text&) = [](const Text&) { return true; }) {
    const PlaneEtcInfo* best = nullptr;
    for (const Text& code : PlaneRecordMgr::Inst()->GetOwnedPlanes()) {
        const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(code);
        if (isWanted(code) && (!best || IsWeaker(best, plane))) best = plane;
    }
    return best;
}

}  // namespace

void HangarErrands::Run() {
    BuyPlane();
    if (HasToWait(BestOwnPlane()->ID)) {
        ImproveAnotherPlane();
        DevelopAnotherPlane();
    }
    TakeBestPlane();
    Arm("Missile", "M", 10);
    Arm("Cannon", "C", 300);
    UpgradePlane();
    _lacking = FindLack(PlaneRecordMgr::Inst()->CurrentPlane());
    LearnTechnologies();
    _lab.Run(true);
    UseBoosts();
}

/// When his best plane can't get any better, he spends on the next one for which he has blueprints.
void HangarErrands::ImproveAnotherPlane() {
    const PlaneEtcInfo* next = BestOwnPlane([](const Text& plane) {
        const PlaneLevelRecordMgr& levels = *PlaneLevelRecordMgr::Inst();
        return !levels.IsLevelFull(plane) && levels.GetUpgradeBlueprintProgress(plane) >= 1;
    });
    if (!next) return;
    Show(*next);
    UpgradePlane();
    LearnTechnologies();
    _lab.Run(false);
}

void HangarErrands::DevelopAnotherPlane() {
    const PlaneEtcInfo* next =
        BestOwnPlane([](const Text& plane) { return TechRecordMgr::Inst()->HasTechToUpgradeDirect(plane); });
    if (!next) return;
    Show(*next);
    LearnTechnologies();
}

const PlaneEtcInfo* HangarErrands::FindNextPlane() {
    const auto planes = PlaneEtcInfoMgr::Inst()->GetCurrentUnlockedAndDontOwnedPlane();
    const auto next = std::ranges::find_if(
        planes, [](const PlaneEtcInfo* plane) { return IsWeaker(BestOwnPlane(), plane); });
    if (next != planes.end()) return *next;
    return planes.empty() ? nullptr : planes.front();
}

void HangarErrands::BuyPlane() {
    for (const PlaneEtcInfo* plane : PlaneEtcInfoMgr::Inst()->GetCurrentUnlockedAndDontOwnedPlane()) {
        if (!CostHelper::IsMoneyEnough(PlaneEtcInfoMgr::Inst()->GetPurchaseInfo(plane->ID).cost)) continue;
        const int before = UserProfile::Inst()->Gold();
        Show(*plane);
        if (!_player.Press("MainPage", "Buy") || !_player.Press("PopPage_PlaneInfo", "Buy"))
            throw Error("the pilot cannot buy " + plane->ID.Str());
        _player.Leave("PurchasePage", "Center");
        _player.Leave("PopPage_PlaneInfo", "Close");
        return _diary.Note(Format("bought {0} for {1}", plane->ID, before - UserProfile::Inst()->Gold()));
    }
}

void HangarErrands::TakeBestPlane() {
    const PlaneEtcInfo* best = BestOwnPlane();
    if (best->ID != Han::Inst()->CurrentPlaneCode()) Show(*best);
}

/// The dots below a plane lead to the others of its category. News may come between two taps.
void HangarErrands::Show(const PlaneEtcInfo& plane) {
    _player.WaitFor(plane.ID.Str(), [&] {
        if (Han::Inst()->CurrentPlaneCode() == plane.ID) return true;
        _player.Press("MainPage", ToText(plane.Category).Str());
        const auto& planes = Han::Inst()->GetDisplayPlanes(plane.Category);
        _player.PressItem("MainPage", "Dots", std::ranges::find(planes, plane.ID) - planes.begin());
        return false;
    });
}

/// Takes the best weapon of which he has enough shots. When he has few of all, he buys one that suits his
/// level. Beginners take the cheapest one that is better than the free one.
void HangarErrands::Arm(const char* slot, const char* kind, int few) {
    constexpr int Best = 7;
    const int suitable = std::min(2 + UserProfile::Inst()->Level() / 10, 5);
    int grade = Best;
    while (grade > suitable && WeaponRecordHelper::GetAmountLeft(kind + ToText(grade)) < few) --grade;
    const Text weapon = kind + ToText(grade);
    const std::string cards = "Weapon_" + std::string(slot);
    const bool hasFew = WeaponRecordHelper::GetAmountLeft(weapon) < few;
    if (!hasFew && WeaponRecordHelper::IsWeaponActive(weapon)) return;
    _player.Press("MainPage", slot);
    if (hasFew) {
        _player.PressItem(cards, "Cards/Content", grade - 1, "Buy");
        _player.Press("PopPage_BuyWeapon", "Buy");
        _player.Leave("PopPage_BuyWeapon", "Close");
    }
    if (!WeaponRecordHelper::IsWeaponActive(weapon))
        _player.PressItem(cards, "Cards/Content", grade - 1, "Take");
    _player.Leave("Main_Weapon", "Back");
    if (WeaponRecordHelper::GetAmountLeft(weapon) >= few && WeaponRecordHelper::IsWeaponActive(weapon))
        _diary.Note((hasFew ? "bought " : "took ") + weapon, 1);
}

/// Raises the plane that he flies.
void HangarErrands::UpgradePlane() {
    const Text plane = PlaneRecordMgr::Inst()->CurrentPlane();
    const PlaneLevelRecordMgr& planes = *PlaneLevelRecordMgr::Inst();
    _player.Press("MainPage", "Lab");
    _player.Press("PopPage_Alteration", "Blueprints");
    _player.Wait(2);  // until the page has scrolled to his plane
    int levels = 0;
    while (!planes.IsLevelFull(plane) && planes.GetUpgradeBlueprintProgress(plane) >= 1 &&
           _player.Press("PopPage_BlueprintPage", LocalizeUtils::GetPlaneFullName(plane))) {
        const int before = UserProfile::Inst()->Gold();
        _player.Press("PopPage_UpgradePlanePage", "Upgrade");
        _player.Leave("PopPage_UpgradePlanePage", "Close");
        if (UserProfile::Inst()->Gold() == before) break;
        ++levels;
    }
    _player.Leave("PopPage_Alteration", "Back");
    if (levels > 0) _diary.Note("upgrades", levels);
}

/// Nothing when the plane has its highest level.
HangarErrands::Lack HangarErrands::FindLack(const Text& plane, int levelsToPay) {
    const PlaneLevelRecordMgr& levels = *PlaneLevelRecordMgr::Inst();
    if (levels.IsLevelFull(plane)) return {};
    const int price = PlaneUpgradeDataMgr::Inst()->GetUpragdeGold(plane, levels.GetPlaneLevel(plane));
    return {levels.GetUpgradeBlueprintProgress(plane) < 1,
            !CostHelper::IsMoneyEnough(CostType::gold, levelsToPay * price)};
}

/// Whether gold can't help the plane now: it has its highest level, or lacks only blueprints while he could
/// pay several.
bool HangarErrands::HasToWait(const Text& plane) {
    constexpr int Several = 4;
    const Lack lack = FindLack(plane, Several);
    return PlaneLevelRecordMgr::Inst()->IsLevelFull(plane) || (lack.blueprints && !lack.gold);
}

void HangarErrands::LearnTechnologies() {
    // Beginners save for their next plane.
    const int atOnce = UserProfile::Inst()->Level() < 10 ? 3 : 12;
    _player.Press("MainPage", "Lab");
    _player.Press("PopPage_Alteration", "Tech");
    int learnt = 0;
    while (learnt < atOnce && OpenTechnology()) {
        const int before = UserProfile::Inst()->Gold();
        _player.Press("PopPage_TechUpgrade", "Learn");
        _player.Leave("PopPage_TechUpgrade", "Close");
        if (UserProfile::Inst()->Gold() == before) break;
        ++learnt;
    }
    _player.Leave("PopPage_Alteration", "Back");
    if (learnt > 0) _diary.Note("technologies", learnt);
}

/// Taps the first technology that he can learn now, wherever it is on the tree.
bool HangarErrands::OpenTechnology() {
    constexpr const char *Page = "PopPage_TechPage", *Nodes = "Tree/Content/Nodes";
    const AbstractPage* page = PageMgr::GetPage(Page, nullptr, false);
    const SceneObject* nodes = page ? page->Object()->Find(Nodes) : nullptr;
    for (int place = 0; nodes && place < nodes->ChildCount(); ++place)
        if (const SceneObject* hint = nodes->Child(place)->Find("Hint"); hint && hint->IsActive())
            return _player.PressItem(Page, Nodes, place);
    return false;
}

/// Buys each boost that he has the modules for, when it is not active.
void HangarErrands::UseBoosts() {
    const auto types = PremiumDataMgr::DisplayPremiums();
    const auto wants = [](PremiumType type) {
        const Premium* boost = PremiumDataMgr::Inst()->GetPremium(type);
        return boost && !PremiumRecordMgr::Inst()->IsActive(type) && CostHelper::IsMoneyEnough(boost->Price);
    };
    if (!MapBuildingRecordMgr::Inst()->IsCapturedPMResourceBase() || std::ranges::none_of(types, wants))
        return;
    _player.Press("MainPage", "Missile");
    _player.Press("Main_Weapon", "Boosts");
    for (size_t place = 0; place < types.size(); ++place) {
        if (!wants(types[place])) continue;
        _player.PressItem("Weapon_Premium", "Cards/Content", static_cast<ptrdiff_t>(place));
        _player.Press("PopPage_BuyPremium", "Buy");
        _player.Leave("PopPage_BuyPremium", "Close");
        if (!wants(types[place])) _diary.Note("boosts", 1);
    }
    _player.Leave("Main_Weapon", "Back");
}
