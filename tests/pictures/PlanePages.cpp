/*
 * Builds samples of the hangar and of the pages about planes, weapons and equipment, and offers
 * the two wrappers with which other samples are shown over a hangar. A wrapper returns a sample
 * whose function first loads a whole player, then brings the hangar to life, and only then opens
 * the page. The rich wrapper goes through the same steps and afterwards replaces much of the
 * player with larger numbers. The pages read this state from shared managers, so records have to
 * be loaded before a page is opened, and a change to one record can alter many pictures.
 */
#include "tests/pictures/PlanePages.h"
#include "game/store/pages/PopPage_RewardBP.h"

#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/common/SGData.h"
#include "game/config/ExpDataMgr.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/equipment/boosts/PopPage_BuyPremium.h"
#include "game/equipment/pages/PopPage_EquipmentIntroPage.h"
#include "game/equipment/pages/PopPage_EquipmentPage.h"
#include "game/equipment/pages/PopPage_ExchangeParts.h"
#include "game/equipment/pages/PopPage_Strengthen.h"
#include "game/equipment/popups/PopPage_CreateEquipConfirmPage.h"
#include "game/equipment/popups/PopPage_RecycleEquipPage.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/AutoPopPageManager.h"
#include "game/hangar/pages/PopPage_Alteration.h"
#include "game/hangar/pages/PopPage_BlueprintGiftConfirmPage.h"
#include "game/hangar/pages/PopPage_ChoosePlane.h"
#include "game/hangar/pages/PopPage_PlaneInfo.h"
#include "game/hangar/pages/PopPage_TechPage.h"
#include "game/hangar/pages/PopPage_TechUpgrade.h"
#include "game/hangar/pages/PopPage_UpgradePlanePage.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/RawMatRecordMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/TimingMgr.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/StatusManager.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "game/weapons/WeaponRecordHelper.h"
#include "game/weapons/pages/Main_Weapon.h"
#include "game/weapons/pages/PopPage_BuyWeapon.h"
#include "tests/game/ServerTime.h"

using namespace engine;

namespace {

/// Shows the boosts to a player who has a module factory.
void ShowBoosts(int tab) {
    // The building is loaded before the page opens, since the boosts are to be shown to somebody
    // who has the factory.
    MapBuildingRecordMgr::Inst()->LoadRecord(
        R"({"pos": {"bx2": {"bt": 3, "code": "9_4", "state": 2, "res": "P1"}}})");
    // Only the first entry names its type; the type of the list is deduced from it, and the others
    // are converted.
    for (const auto& [type, amount] :
         {Cost{CostType::P1, 4}, {CostType::P3, 2}, {CostType::P4, 1}, {CostType::P6, 12}})
        CostHelper::RefreshMoney(type, amount);
    // The start lies 5000 before the server's present time and is worked out on each run, so the
    // boost has run equally long in every picture.
    PremiumRecordMgr::Inst()->LoadPremiumRecord(
        Format("{{\"4\": \"86400@{0:0}\"}}", TimeManager::InstAC()->ServerTime() - 5000));
    PageMgr::ShowPopPage<Main_Weapon>(tab);
}

// Opens the page for an engine of the given rarity, at a price of 10 B1. The player has 34, so he
// can pay. The model is returned for samples that go on to change it.
PopPage_CreateEquipConfirmPageModel& ShowPress(EquipmentRarity level) {
    const Cost price{CostType::B1, 10};
    CostHelper::RefreshMoney(CostType::B1, 34);
    auto* page = PageMgr::ShowPopPage<PopPage_CreateEquipConfirmPage>(price, EquipmentType::engine, level);
    return *page->StandardModel();
}

/// Shows the hangar of a player who has played for some days.
void ShowHangar() {
    UserProfile::Inst()->id = 77;
    UserProfile::Inst()->UserAlias = "Captain Longname";
    UserProfile::Inst()->SetGold(8400);
    UserProfile::Inst()->SetDiamond(35);
    // The raw materials loaded further down also say 14 for T1. Keep both equal, so that it does
    // not matter which of them is read.
    CostHelper::RefreshMoney(CostType::T1, 14);
    UserProfile::Inst()->SetLevel(9);
    // C04 and B02 are left out here although there are blueprints of them below: the samples of
    // planes he does not own show these two.
    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01", "C02", "C03", "B01"])");
    // C01 at level 10 serves the sample of a plane at the top, and C02 at level 4 the one that can
    // still be upgraded.
    PlaneLevelRecordMgr::Inst()->LoadPlaneLevel(R"({"C01": 10, "C02": 4, "B01": 2})");
    BlueprintRecordMgr::Inst()->LoadRecord(
        R"({"C01": 7, "C02": 31, "C03": 7, "C04": 16, "B01": 3, "B02": 5, "A01": 2, "A02": 9, "S01": 1})");
    // Two samples open technologies of C02: number 4, which stands at 2, and number 1, which is
    // complete at 3.
    TechRecordMgr::Inst()->LoadTechnologyRecord(R"({"C02": {"1": 3, "2": 3, "3": 4, "4": 2, "5": 1}})");
    RawMatRecordMgr::Inst()->LoadRecord(
        R"({"A1": 37, "A2": 6, "B1": 8, "B2": 11, "C1": 124, "C3": 2, "D1": 9, "D2": 3, "AX": 42, "T1": 14})");
    // Other samples name these parts again: E_1_1_1_0 is strengthened in one, and A_3_2_1_1 has a
    // timer running in another. Change them together.
    EquipRecordMgr::Inst()->LoadActiveEquipmentsRecord(R"({"C02": ["E_1_1_1_0", "A_3_2_1_1", "C_2_1_2_0"]})");
    EquipRecordMgr::Inst()->LoadSpareSlotRecord(
        R"(["E_2_1_1_0", "R_1_0_3_0", "E_1_0_2_0", "A_1_0_1_0", "A_3_0_3_0", "C_1_2_1_0", "E_1_2_3_0",
            "R_2_1_1_0", "R_3_1_2_0", "C_2_0_3_0", "E_2_2_1_0", "E_3_1_2_1", "A_2_1_2_0"])");
    WeaponRecordHelper::LoadWeapon(R"({"M2": 36, "M4": 80, "C2": 1340, "C3": 12500})");
    // Weapons are chosen after their amounts have been loaded. One missile and one cannon are
    // switched to, each in its own call.
    WeaponRecordHelper::SwitchWeapon("M2");
    WeaponRecordHelper::SwitchWeapon("C3");

    // The managers are created ahead of the hangar, so they are there when it comes to life.
    SceneObject* managers = SceneObject::Create("Managers");
    managers->Add<SGData>();
    managers->Add<StatusManager>();
    // Created inert, so that nothing of it runs before its stand and its pendants are set.
    // Bringing it to life earlier would start it with these fields still empty.
    const Ref<SceneObject> hangar = SceneObject::CreateInert("Hangar");
    auto* han = hangar->Add<Han>();
    han->stand = SceneObject::Create("Stand", hangar);
    han->PlanePendantMgr = hangar->Add<PlanePendantMgr>();
    hangar->BringToLife();
    // Comes after the records, which contain C02 as an owned plane, and after the hangar is alive,
    // as it has to show the plane.
    PlaneRecordMgr::Inst()->SetCurrentPlane("C02");
    han->FocusPlane("C02");
}

/// The player has played for months: everything is as large as it gets. He lacks S203, the dearest plane.
void Enrich() {
    UserProfile& player = *UserProfile::Inst();
    // The smallest experience of the highest level, so experience and level agree.
    player.SetExp(ExpDataMgr::Inst()->GetMinExp(ExpDataMgr::Inst()->MaxLevel()));
    player.SetLevel(ExpDataMgr::Inst()->MaxLevel());
    player.SetGold(12'345'678);
    player.SetDiamond(123'456);
    MedalRecordMgr::Inst()->LoadRecord(R"({"cur": {"T": 12050, "startAt": "2026-12-16"}})");
    CostHelper::RefreshMoney(CostType::T1, 12'500);
    for (const CostType type : {CostType::A1, CostType::B1, CostType::C1, CostType::D1, CostType::A2,
                                CostType::B2, CostType::C2, CostType::D2, CostType::AX})
        CostHelper::RefreshMoney(type, 999);
    WeaponRecordHelper::LoadWeapon(R"({"M6": 123456, "C7": 123456})");
    WeaponRecordHelper::SwitchWeapon("M6");
    WeaponRecordHelper::SwitchWeapon("C7");
    // Replaces the list from the ordinary hangar, so C01, C03 and B01 are gone. A plane given to
    // the rich wrapper should be in this list, as S202 is.
    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C02", "B301", "A06", "S08", "S201", "S202"])");
    PlaneLevelRecordMgr::Inst()->LoadPlaneLevel(R"({"S08": 20, "S201": 22, "S202": 22})");
    const char* technologies = R"({"1": 3, "2": 3, "3": 4, "4": 4, "5": 4, "6": 4, "7": 4, "8": 4, "9": 4,
        "10": 4, "11": 4, "12": 4, "13": 4, "14": 4, "15": 3, "16": 3, "17": 2, "18": 1})";
    // The same technologies are put in for three planes. Braces are doubled in the format to stay
    // as text, but not in the inserted string, which is not read as a format.
    TechRecordMgr::Inst()->LoadTechnologyRecord(
        Format("{{\"S08\": {0}, \"S201\": {0}, \"S202\": {0}}}", technologies));
}

/// Opens the hangar without what opens by itself.
void ShowMainPage() {
    // Has to come before the page is opened, or other pages could open on top of it.
    AutoPopPageManager::LeaveOut();
    SetServerTime({2026, 12, 26, 12});
    // The week begins on Monday, 2026-12-21, and the server's time is the Saturday after it, so
    // the discount on C3 and M3 is running. C3 is also the cannon that the ordinary player has
    // chosen.
    WeaponDiscountRecordMgr::Inst()->BeginWeek("2026-12-21", "t1", "C3", "M3");
    PageMgr::ShowBasePage("MainPage");
}

// Opens the workshop, switches it to the page of the equipment with the wanted inner tab, and
// returns that page's model, so that a sample can go on from there. The cast relies on the tab
// page being of this type.
PopPage_EquipmentPageModel* OpenLab(int tab) {
    auto* workshop = PageMgr::ShowPopPage<PopPage_Alteration>();
    auto* lab = workshop->ShowTabPage("PopPage_EquipmentPage", {{"Index", tab}});
    return dynamic_cast<PopPage_EquipmentPage*>(lab)->StandardModel();
}

}  // namespace

// Joins the hangar and the page into one function. Nothing is run here: the player is loaded anew
// each time the sample is shown, and the page is opened after that. What the page's function sets
// therefore wins over the values of the hangar.
Sample OverHangar(const char* name, std::function<void()> show) {
    return {name, [show = std::move(show)] {
                ShowHangar();
                show();
            }};
}

// Wraps the ordinary hangar, so its player is loaded first and then made rich. The plane is kept
// as a pointer, so its text has to live as long as the sample, as a literal does.
Sample OverRichHangar(const char* name, const char* plane, std::function<void()> show) {
    return OverHangar(name, [plane, show = std::move(show)] {
        Enrich();
        // The hangar came to life with the earlier planes. Its names have to be renewed before it
        // can focus on a plane that was only added by the enrichment.
        Han::Inst()->RefreshShowPlaneNames();
        Han::Inst()->FocusPlane(plane);
        PlaneRecordMgr::Inst()->SetCurrentPlane(plane);
        show();
    });
}

std::vector<Sample> PlanePages() {
    return {
        OverHangar("MainPage", ShowMainPage),
        OverRichHangar("MainPage-rich", "S202", ShowMainPage),
        OverRichHangar("MainPage-dearest", "S202",
                       [] {
                           ShowMainPage();
                           Han* hangar = Han::Inst();
                           // Waits a moment, so that the focus moves after the main page has
                           // opened with S202. S203 is not among the owned planes.
                           hangar->CallLater({hangar, [=] { hangar->FocusPlane("S203"); }}, 0.1f);
                       }),
        OverRichHangar("PopPage_PlaneInfo-rich", "S202",
                       [] { PageMgr::ShowPopPage<PopPage_PlaneInfo>("S202"); }),
        OverRichHangar("PopPage_TechPage-rich", "S202",
                       [] {
                           auto* workshop = PageMgr::ShowPopPage<PopPage_Alteration>();
                           // The workshop opens with the technologies, so its current tab page is
                           // taken without switching. The plain sample of this page relies on the
                           // same.
                           auto* page = dynamic_cast<PopPage_TechPage*>(workshop->CurrentShownTabPage());
                           // Scrolled with a delay, when the page has had time to lay out its
                           // content.
                           page->CallLater({page, [=] { page->scroll->SetVerticalPosition(0.3f); }}, 1);
                       }),
        OverRichHangar("Equipment_Create-rich", "S202", [] { OpenLab(PopPage_EquipmentPageModel::Create); }),
        OverHangar("Main_Weapon", [] { PageMgr::ShowPopPage<Main_Weapon>(int{Main_Weapon::Missiles}); }),
        OverHangar("Main_Weapon-cannons",
                   [] { PageMgr::ShowPopPage<Main_Weapon>(int{Main_Weapon::Cannons}); }),
        OverHangar("PopPage_BuyWeapon", [] { PageMgr::ShowPopPage<PopPage_BuyWeapon>("C5"); }),
        OverHangar("Main_Weapon-boosts", [] { ShowBoosts(Main_Weapon::Boosts); }),
        OverHangar("PopPage_BuyPremium",
                   [] {
                       ShowBoosts(Main_Weapon::Boosts);
                       // Opened on top of the boosts, which remain underneath.
                       PageMgr::ShowPopPage<PopPage_BuyPremium>(*PremiumDataMgr::Inst()->GetPremium(3));
                   }),
        OverHangar("PopPage_CreateEquipConfirmPage", [] { ShowPress(EquipmentRarity::Common); }),
        OverHangar("PopPage_CreateEquipConfirmPage-made",
                   [] {
                       auto& model = ShowPress(EquipmentRarity::Epic);
                       // Gives the page the finished part. The lines after it stop the running
                       // animation and set its end by hand: the press at rest, the blank hidden,
                       // the part at full size and revealed. Stopping comes first, or a routine
                       // could overwrite these values.
                       model.Refresh("E_3_2_1_1");
                       // A cast to a reference throws if the page is of another type, where a cast
                       // to a pointer would give null.
                       auto& page = dynamic_cast<PopPage_CreateEquipConfirmPage&>(*model.Page);
                       page.StopRoutines();  // the picture would be taken before the press has finished
                       page.press->Rest();
                       page.press->blank->SetActive(false);
                       page.anim->Object()->SetLocalScale(Vector3::One);
                       model.IsRevealed = true;
                   }),
        OverHangar("PopPage_RecycleEquipPage",
                   [] { PageMgr::ShowPopPage<PopPage_RecycleEquipPage>("C_3_1_2_2"); }),
        OverHangar("PopPage_PlaneInfo", [] { PageMgr::ShowPopPage<PopPage_PlaneInfo>("C02"); }),
        OverHangar("PopPage_PlaneInfo-early", [] { PageMgr::ShowPopPage<PopPage_PlaneInfo>("B02"); }),
        OverHangar("PopPage_PlaneInfo-locked", [] { PageMgr::ShowPopPage<PopPage_PlaneInfo>("C04"); }),
        OverHangar("PopPage_UpgradePlanePage", [] { PageMgr::ShowPopPage<PopPage_UpgradePlanePage>("C02"); }),
        OverHangar("PopPage_UpgradePlanePage-top",
                   [] { PageMgr::ShowPopPage<PopPage_UpgradePlanePage>("C01"); }),
        OverHangar("PopPage_TechPage", [] { PageMgr::ShowPopPage<PopPage_Alteration>(); }),
        OverHangar("PopPage_TechUpgrade", [] { PageMgr::ShowPopPage<PopPage_TechUpgrade>("C02", 4); }),
        OverHangar("PopPage_TechUpgrade-complete",
                   [] { PageMgr::ShowPopPage<PopPage_TechUpgrade>("C02", 1); }),
        OverHangar("PopPage_BlueprintPage",
                   [] {
                       auto* workshop = PageMgr::ShowPopPage<PopPage_Alteration>();
                       // Changes the tab through its button, as a tap would do.
                       workshop->StandardModel()->ClickButton(PopPage_AlterationModel::Blueprints);
                   }),
        OverHangar("Equipment_Create",
                   [] { OpenLab(PopPage_EquipmentPageModel::Create)->ShowBubble(CostType::C1); }),
        OverHangar("Equipment_Install",
                   [] {
                       // The timer is started before the page opens. Its key is built from the
                       // plane and a part which that plane wears in the hangar's record; with
                       // another part the timer would belong to nothing on the page. It runs for
                       // 7200 seconds, which is two hours.
                       TimingMgr::Inst()->StartTiming(
                           EquipRecordMgr::GetStrengthenTimingKey("C02", "A_3_2_1_1"), 7200);
                       OpenLab(PopPage_EquipmentPageModel::Install);
                   }),
        OverHangar("Equipment_Storage", [] { OpenLab(PopPage_EquipmentPageModel::Storage); }),
        OverHangar("PopPage_EquipmentIntroPage", [] { PageMgr::ShowPopPage<PopPage_EquipmentIntroPage>(); }),
        OverHangar("PopPage_Strengthen", [] { PageMgr::ShowPopPage<PopPage_Strengthen>("E_1_1_1_0"); }),
        OverHangar("PopPage_ExchangeParts",
                   [] { PageMgr::ShowPopPage<PopPage_ExchangeParts>(CostType::C1); }),
        OverHangar("PopPage_BlueprintGiftConfirmPage",
                   [] {
                       // The callback is empty, so confirming has no effect of its own.
                       PageMgr::ShowPopPage<PopPage_BlueprintGiftConfirmPage>(
                           "C02", Cost{CostType::diamond, 30}, 12, Callable<void()>([] {}));
                   }),
        OverHangar("PopPage_RewardBP",
                   [] {
                       const StringIntDictionary planes{{"C02", 12}, {"B01", 4}, {"S01", 1}};
                       auto* page = PageMgr::ShowPopPage<PopPage_RewardBP>("Your reward",
                                                                           "Turn the cards over.", planes);
                       // Turns over the first two cards. The reward has three planes, so one card
                       // is left as it was.
                       page->Blueprint.GetItem(0)->OnTapBp();
                       page->Blueprint.GetItem(1)->OnTapBp();
                   }),
        OverHangar("PopPage_ChoosePlane",
                   [] {
                       PageMgr::ShowPopPage<PopPage_ChoosePlane>("PopPage_ColSato", PlaneCategory::C,
                                                                 "ColSato", "C02");
                   }),
    };
}
