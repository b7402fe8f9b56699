#include "tests/pilots/HangarErrands.h"

#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/player/UserProfile.h"
#include "game/settings/LocalizeUtils.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;

namespace {

/// The order of the laboratory's pages.
constexpr std::pair<EquipmentType, const char*> Places[] = {{EquipmentType::engine, "Engine"},
                                                            {EquipmentType::armor, "Armor"},
                                                            {EquipmentType::radar, "Radar"},
                                                            {EquipmentType::crane, "Crane"}};

/// Whether the first plane is the weaker one.
bool IsWeaker(const PlaneEtcInfo* a, const PlaneEtcInfo* b) {
    return std::pair(a->Category, a->Ord) < std::pair(b->Category, b->Ord);
}

const PlaneEtcInfo* BestOwnPlane() {
    std::vector<const PlaneEtcInfo*> planes;
    for (const Text& code : PlaneRecordMgr::Inst()->GetOwnedPlanes())
        planes.push_back(PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(code));
    return *std::ranges::max_element(planes, &IsWeaker);
}

bool IsPlaceEmpty(int place) {
    const Text plane = PlaneRecordMgr::Inst()->CurrentPlane();
    return EquipRecordMgr::Inst()->GetActiveEquipment(plane, Places[place].first).IsEmpty();
}

bool HasSpare(int place) { return !EquipRecordMgr::Inst()->GetSpareEquipList(Places[place].first).empty(); }

}  // namespace

void HangarErrands::Run() {
    BuyPlane();
    if (PlaneLevelRecordMgr::Inst()->IsLevelFull(BestOwnPlane()->ID)) ImproveAnotherPlane();
    TakeBestPlane();
    Arm("Missile", "M", 10);
    Arm("Cannon", "C", 300);
    UpgradePlane();
    LearnTechnologies();
    FitEquipment();
    UseBoosts();
}

/// When his best plane can't get any better, he spends on the next one.
void HangarErrands::ImproveAnotherPlane() {
    const PlaneEtcInfo* next = nullptr;
    for (const Text& code : PlaneRecordMgr::Inst()->GetOwnedPlanes()) {
        const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(code);
        if (!PlaneLevelRecordMgr::Inst()->IsLevelFull(code) && (!next || IsWeaker(next, plane))) next = plane;
    }
    if (!next) return;
    Show(*next);
    UpgradePlane();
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
        _player.Leave("PopPage_PlaneInfo", "Close");
        return _diary.Note(Format("bought {0} for {1}", plane->ID, before - UserProfile::Inst()->Gold()));
    }
}

void HangarErrands::TakeBestPlane() {
    const PlaneEtcInfo* best = BestOwnPlane();
    if (best->ID != PlaneRecordMgr::Inst()->CurrentPlane()) Show(*best);
}

/// The dots below a plane lead to the others of its category.
void HangarErrands::Show(const PlaneEtcInfo& plane) {
    _player.Press("MainPage", ToText(plane.Category).Str());
    const auto& planes = Han::Inst()->GetDisplayPlanes(plane.Category);
    _player.PressItem("MainPage", "Dots", std::ranges::find(planes, plane.ID) - planes.begin());
}

/// Buys a weapon that suits his level, whenever there are few shots left. Beginners take the cheapest one
/// that is better than the free one.
void HangarErrands::Arm(const char* slot, const char* kind, int few) {
    const int grade = std::min(2 + UserProfile::Inst()->Level() / 10, 5);
    const Text weapon = kind + ToText(grade);
    const std::string cards = "Weapon_" + std::string(slot);
    const bool hasFew = WeaponRecordHelper::GetAmountLeft(weapon) < few;
    if (!hasFew && WeaponRecordHelper::IsWeaponActive(weapon)) return;
    _player.Press("MainPage", slot);
    if (hasFew) {
        _player.PressItem(cards, "Cards/Content", grade - 1, "Buy");
        _player.Press("PopPage_BuyWeapon", "Buy");
        _player.Leave("PopPage_BuyWeapon", "Close");
    } else {
        _player.PressItem(cards, "Cards/Content", grade - 1, "Take");
    }
    _player.Leave("Main_Weapon", "Back");
    if (WeaponRecordHelper::GetAmountLeft(weapon) >= few && WeaponRecordHelper::IsWeaponActive(weapon))
        _diary.Note((hasFew ? "bought " : "took ") + weapon);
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
           _player.Press("PopPage_BlueprintPage", LocalizeUtils::GetPlaneShortName(plane))) {
        const int before = UserProfile::Inst()->Gold();
        _player.Press("PopPage_UpgradePlanePage", "Upgrade");
        _player.Leave("PopPage_UpgradePlanePage", "Close");
        if (UserProfile::Inst()->Gold() == before) break;
        ++levels;
    }
    _player.Leave("PopPage_Alteration", "Back");
    if (levels > 0) _diary.Note("upgrades", levels);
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

void HangarErrands::FitEquipment() {
    if (!GameFuncMgr::IsLabOpened()) return;
    _player.Press("MainPage", "Lab");
    _player.Press("PopPage_Alteration", "Lab");
    for (int place = 0; place < static_cast<int>(std::size(Places)); ++place) {
        if (!IsPlaceEmpty(place)) continue;
        if (!HasSpare(place)) MakePiece(place);
        FitPiece(place);
    }
    ExchangeParts();
    _player.Leave("PopPage_Alteration", "Back");
}

/// Better gears are made of many common ones.
void HangarErrands::ExchangeParts() {
    constexpr int Many = 100;
    for (const CostType part : {CostType::A1, CostType::B1, CostType::C1, CostType::D1, CostType::A2,
                                CostType::B2, CostType::C2, CostType::D2}) {
        if (CostHelper::GetOwnVal(part) < Many) continue;
        const int place = static_cast<int>(part) - static_cast<int>(CostType::A1);
        _player.PressItem("PopPage_EquipmentPage", "Parts", place);
        _player.Press("PopPage_EquipmentPage", "Exchange");
        _player.Press("PopPage_ExchangeParts", "Exchange");
        _player.Leave("PopPage_ExchangeParts", "Close");
        _diary.Note("gears exchanged", 1);
    }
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

/// Has the best piece made that the player has parts for.
void HangarErrands::MakePiece(int place) {
    const auto& [type, name] = Places[place];
    for (int level = 3; level >= 1; --level) {
        if (!CostHelper::IsMoneyEnough(EquipmentSynthesizeMgr::Inst()->GetPrice(type, level))) continue;
        _player.Press("PopPage_EquipmentPage", "Create");
        _player.PressItem("Equipment_Create", Format("Kinds/{0}/Pieces", name).Str(), level - 1);
        _player.Press("PopPage_CreateEquipConfirmPage", "Create");
        _player.Wait(5);
        _player.Leave("PopPage_CreateEquipConfirmPage", "Keep");
        if (HasSpare(place)) _diary.Note("equipment made", 1);
        return;
    }
}

/// Puts the first piece that fits into the plane.
void HangarErrands::FitPiece(int place) {
    _player.Press("PopPage_EquipmentPage", "Install");
    const AbstractPage* page = PageMgr::GetPage("Equipment_Install", nullptr, false);
    const SceneObject* places = page ? page->Object()->Find("Places") : nullptr;
    const SceneObject* stored =
        places ? places->Children()[static_cast<size_t>(place)]->Find("Stored/Content") : nullptr;
    if (!stored || stored->Children().empty() || !stored->Children().front()->IsActive()) return;
    _player.Press(*stored->Children().front());
    _player.Press("PayConfirmPage", "Right");
    if (!IsPlaceEmpty(place)) _diary.Note("equipment fitted", 1);
}
