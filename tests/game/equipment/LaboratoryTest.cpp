/*
 * Drives the equipment pages through their models, as taps would, and checks what they then show,
 * what money is left and which requests were sent. The fixture builds a battlefield and a small
 * hangar once per test, and its constructor throws away the requests of that setup. The tests load
 * records into the shared managers first and open a page after that, so the page starts from the
 * loaded pieces. Pages answer over several frames, which is why most taps are followed by Wait or
 * Pay before the results are read.
 */
#include <gmock/gmock.h>

#include "game/battle/net/CloudContainer.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/common/Messenger.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/equipment/pages/Equipment_Create.h"
#include "game/equipment/pages/Equipment_Install.h"
#include "game/equipment/pages/Equipment_Storage.h"
#include "game/equipment/pages/PopPage_EquipmentPage.h"
#include "game/equipment/pages/PopPage_ExchangeParts.h"
#include "game/equipment/pages/PopPage_Strengthen.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/PopPage_Alteration.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/store/pages/PayConfirmPage.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/SentRequests.h"
#include "tests/game/battle/EmptyBattlefield.h"
#include "tests/game/hangar/SmallHangar.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// A player with the plane C01, and the game's own tables and pages.
struct LaboratoryTest : testing::Test {
    // The battlefield and hangar must stand before the profile and planes are filled in, and C01
    // must be owned before it is focused. The frames stepped here let the scene settle. The last
    // Take drops whatever the setup sent, so that a test can compare the full list of its own
    // requests.
    LaboratoryTest() {
        battle = OpenEmptyBattlefield(engine);
        AddSmallHangar();
        UserProfile::Inst()->id = 77;
        UserProfile::Inst()->SetGold(100000);
        PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01"])");
        Han::Inst()->FocusPlane("C01");
        Wait();
        requests.Take();
    }

    // Steps frames of 0.05 s, so one second is about twenty frames.
    void Wait(float seconds = 1) {
        for (float time = 0; time < seconds; time += 0.05f) engine.Step(0.05f);
    }
    // Returns the model of the page for the focused plane, C01. Load the equipment records before
    // this call, or call Refresh on the model afterwards.
    Equipment_InstallModel& OpenPlane() {
        auto* page = PageMgr::ShowPopPage<Equipment_Install>();
        Wait();
        return *page->StandardModel();
    }
    /// Agrees to pay, as the player would.
    void Pay() {
        // The question needs some frames to open, and the answer needs some to take effect, hence
        // a wait on both sides of the tap.
        Wait();
        auto* question = dynamic_cast<PayConfirmPage*>(PageMgr::GetPage("PayConfirmPage", nullptr, false));
        // A failure here leaves only Pay, not the test that called it, so the checks after it
        // still run.
        ASSERT_TRUE(question && question->Shown());
        question->OnTapRightBtn();
        Wait();
    }
    // Counts the items that are switched on. A list may hold items that are switched off, so its
    // plain Count would not tell what the player sees. The cast is unchecked: pass only
    // collections of EquipItem.
    static int ShownPieces(const UIBinding::AnyCollection& items) {
        return static_cast<int>(std::ranges::count_if(
            items.Items(), [](const auto& item) { return static_cast<EquipItem*>(item.Get())->Active; }));
    }

    // Declared first, so it is made before the managers and the request recorder below are
    // reached, and destroyed after them.
    Engine engine;
    SceneObject* battle = nullptr;
    EquipRecordMgr& equipment = *EquipRecordMgr::Inst();
    SentRequests requests;
};

}  // namespace

TEST_F(LaboratoryTest, ABattleConfirmsWhatThePageSaysOfThePlane) {
    equipment.LoadSpareSlotRecord(R"(["E_3_2_1_0", "E_2_0_2_0", "A_3_2_1_0"])");
    Equipment_InstallModel& page = OpenPlane();
    // Finds the value by the translated name of its row. It reads the page anew at each call, so
    // the same call gives the old value before an installation and the new one after it. Without a
    // matching row the result is empty.
    const auto shown = [&](PlaneAttrType type) {
        const Text name = LocalizeUtils::GetPlaneAttrName(type);
        for (int i = 0; i < page.Values.Count(); ++i)
            if (page.Values.GetItem(i)->Name.Value == name) return page.Values.GetItem(i)->Value.Value;
        return Text();
    };
    // Both texts must be copied before the tap, because installing the piece changes the speed and
    // the list it came from.
    const Text slow = shown(PlaneAttrType::Speed);
    const Text promised = page.Engine->OwnEquip.GetItem(0)->Change;
    page.Engine->OwnEquip.GetItem(0)->OnTapInstall();
    Pay();
    page.Armor->OwnEquip.GetItem(0)->OnTapInstall();
    Pay();
    EXPECT_EQ(page.EngineEquip->EquipIdx, "E_3_2_1_0");
    // Two engines were loaded and one is now in the plane, so only E_2_0_2_0 is left to choose.
    EXPECT_EQ(ShownPieces(page.Engine->OwnEquip), 1);
    EXPECT_THAT(requests.Take(),
                ElementsAre("* InstallEquipment C01 E_3_2_1_0", "* InstallEquipment C01 A_3_2_1_0"));
    // The promise has the form "old → new". The new half is read from the page only now, after
    // both installations, so the armor must not have changed the speed.
    EXPECT_THAT(promised.Str(), testing::HasSubstr((slow + " → " + shown(PlaneAttrType::Speed)).Str()));

    Game::CloudContainer().CreatePlayerPlane("C01", "C1", "M1", {0, 900, 0}, {0, 90, 0}, 1);
    auto& units = *BattlefieldUnitsMgr::Inst();
    const auto* plane = dynamic_cast<PlayerPlaneAction*>(units.PlayerUnitManager->Action.Get());
    // Compares formatted texts, so the hit points are rounded in the same way as on the page.
    EXPECT_EQ(UIDataUtils::FormatAttr(PlaneAttrType::Armor, plane->HP), shown(PlaneAttrType::Armor));
    const float start = units.PlayerPosition().x;
    Wait(2);
    // The way along x in two seconds, halved, is the speed per second. The page's text must begin
    // with the number, for std::stof reads only that far; a difference of up to 5 is allowed.
    EXPECT_NEAR((units.PlayerPosition().x - start) / 2, std::stof(shown(PlaneAttrType::Speed).Str()), 5);
}

TEST_F(LaboratoryTest, APieceFitsAnEmptyPlaceAndComesBackFromIt) {
    equipment.LoadActiveEquipmentsRecord(R"({"C01": ["E_1_0_1_0"]})");
    equipment.LoadSpareSlotRecord(R"(["E_2_0_1_0", "R_3_0_1_4", "R_3_0_1_1"])");
    Equipment_InstallModel& page = OpenPlane();
    // Both radars are spare and differ only in the last figure, 4 and 1, yet one alone is shown
    // for C01.
    EXPECT_EQ(ShownPieces(page.Radar->OwnEquip), 1) << "the other one is for planes of another nature";
    EXPECT_EQ(page.CraneEquip->Icon, "Not_Installed_Crane");

    page.Engine->OwnEquip.GetItem(0)->OnTapInstall();
    Wait();
    EXPECT_TRUE(PageMgr::IsPageActice("ConfirmPage")) << "the place is taken";
    // Installing over another piece must stop at the message: nothing is sent until the place is
    // free.
    EXPECT_THAT(requests.Take(), IsEmpty());
    PageMgr::Hide("ConfirmPage");
    Wait();

    // Asked before the tap, while the piece is still installed, to compare it later with the gold
    // that is gone from the 100000.
    const Cost price = EquipmentSynthesizeMgr::Inst()->GetUninstalPrice("C01", EquipmentType::engine, 1);
    page.EngineEquip->OnTapUninstall();
    Pay();
    EXPECT_EQ(UserProfile::Inst()->Gold(), 100000 - price.costValue);
    EXPECT_TRUE(page.EngineEquip->EquipIdx->IsEmpty());
    // The removed E_1_0_1_0 has joined E_2_0_1_0 among the spare ones.
    EXPECT_EQ(ShownPieces(page.Engine->OwnEquip), 2);
    EXPECT_THAT(requests.Take(), ElementsAre("* UninstallEquipment C01 E_1_0_1_0"));

    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord("[]");
    // Loading the record does not by itself redraw the open page here, so the test asks for it.
    // Without the plane no piece may be offered, though two are still in store.
    page.Refresh();
    EXPECT_FALSE(page.PlaneOwn);
    EXPECT_EQ(ShownPieces(page.Engine->OwnEquip), 0);
}

TEST_F(LaboratoryTest, AStrengthenedPieceDoesTwiceAsMuchUntilItsTimeIsUp) {
    equipment.LoadActiveEquipmentsRecord(R"({"C01": ["E_1_0_1_0"]})");
    const auto& prices = *EquipmentSynthesizeMgr::Inst();
    const Cost price = prices.GetStrengthenPrice(EquipmentType::engine, 1);
    Equipment_InstallModel& page = OpenPlane();
    // A copy, since the same field is compared with it twice: while the effect lasts and after it
    // has ended.
    const Text usual = page.EngineEquip->Attr;
    page.EngineEquip->OnTapStrengthen();
    Wait();
    auto* offer = dynamic_cast<PopPage_Strengthen*>(PageMgr::GetPage("PopPage_Strengthen"));
    offer->OnTapOk();
    // The player has none of this money yet. The tap must only mark the lack of it and send
    // nothing.
    EXPECT_FALSE(offer->MoneyEnough);
    EXPECT_THAT(requests.Take(), IsEmpty());

    // Gives exactly the price, so that the balance must end at 0.
    CostHelper::RefreshMoney(price.costType, price.costValue);
    const Text twice = offer->StrengthenedAttr;
    offer->OnTapOk();
    EXPECT_EQ(CostHelper::GetOwnVal(price.costType), 0);
    EXPECT_EQ(ProfileMgr::BattleRecordProfile().SpendAXCnt, price.costValue);
    EXPECT_TRUE(page.EngineEquip->IsStrengthening);
    EXPECT_THAT(page.EngineEquip->Attr->Str(), testing::EndsWith(twice.Str()));
    EXPECT_NE(page.EngineEquip->Attr, usual);

    const int seconds = prices.GetStrengthenSustain(EquipmentType::engine, 1);
    // ServerTime is in seconds and ResetServerTime takes milliseconds, hence the factor. The clock
    // jumps to the end of the effect, and the page has to notice that by itself during the wait.
    TimeManager::Inst()->ResetServerTime((TimeManager::Inst()->ServerTime() + seconds) * 1000);
    Wait(2);
    EXPECT_FALSE(page.EngineEquip->IsStrengthening);
    EXPECT_EQ(page.EngineEquip->Attr, usual);
}

TEST_F(LaboratoryTest, TheStorageIsSortedAndAFullOneShowsTheWay) {
    equipment.LoadSpareSlotRecord(
        R"(["C_1_0_1_0", "R_1_0_1_0", "E_2_0_1_0", "A_1_0_1_0", "E_1_2_1_0", "E_1_0_2_0", "E_1_0_1_0"])");
    auto& storage = *PageMgr::ShowPopPage<Equipment_Storage>()->StandardModel();
    std::vector<std::string> order;
    for (const auto& item : storage.OwnEquipItemList.Items())
        order.push_back(static_cast<EquipItem*>(item.Get())->EquipIdx.Value.Str());
    // Engines come first, then A, R and C. Within a kind the first figure decides, then the third,
    // then the second: E_1_2_1_0 stands before E_1_0_2_0 because its third figure is 1 against 2,
    // though its second is higher.
    EXPECT_THAT(order, ElementsAre("E_1_0_1_0", "E_1_2_1_0", "E_1_0_2_0", "E_2_0_1_0", "A_1_0_1_0",
                                   "R_1_0_1_0", "C_1_0_1_0"));
    equipment.ReclaimEquipment("E_2_0_1_0");
    // Seven pieces less the reclaimed one. The open page follows without a Refresh.
    EXPECT_EQ(ShownPieces(storage.OwnEquipItemList), 6);
    PageMgr::Hide("Equipment_Storage");

    // As many copies of one piece as the configured limit allows, so the storage is exactly full
    // and the next creation must be refused.
    Json::List pieces(CfgDataCollection::GetMiscCfgData().EquipRepMaxVolume, "E_1_0_1_0");
    equipment.LoadSpareSlotRecord(Json(pieces).ToText());
    UserProfile::Inst()->SetLevel(20);
    auto& workshop = *PageMgr::ShowBaseTabPage("MainPage", "PopPage_Alteration");
    auto& lab = *dynamic_cast<PopPage_EquipmentPage*>(workshop.ShowTabPage("PopPage_EquipmentPage"));
    // The laboratory opens on its Create tab, which the hint must later leave for Storage.
    EXPECT_EQ(lab.StandardModel()->Index, int{PopPage_EquipmentPageModel::Create});
    Wait();
    dynamic_cast<Equipment_Create*>(lab.CurrentShownTabPage())
        ->StandardModel()
        ->Engine.GetItem(0)
        ->OnTapCreateEquipItem();
    Wait();
    auto* hint = dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage", nullptr, false));
    ASSERT_TRUE(hint && hint->Shown());
    hint->OnTapCenterBtn();
    Wait();
    EXPECT_EQ(lab.StandardModel()->Index, int{PopPage_EquipmentPageModel::Storage});
    // The outer page must stay on its laboratory tab while the inner one changes.
    EXPECT_EQ(dynamic_cast<PopPage_Alteration&>(workshop).StandardModel()->Index,
              int{PopPage_AlterationModel::Lab});
}

TEST_F(LaboratoryTest, TenPartsBecomeABetterOne) {
    auto& lab = *PageMgr::ShowPopPage<PopPage_EquipmentPage>(int{PopPage_EquipmentPageModel::Create})
                     ->StandardModel();
    // Sets the amount, lets the list take it in and only then taps, so that the tap is judged by
    // the new amount.
    const auto tap = [&](int place, int owned) {
        CostHelper::RefreshMoney(CostType::A1, owned);
        lab.RefreshOwnParts();
        lab.PartsItemList.GetItem(place)->OnTapOwnPart();
    };
    tap(0, 9);
    EXPECT_TRUE(lab.BubbleActive);
    EXPECT_FALSE(lab.ButtonActive);
    // This tap only closes the bubble, even though the amount would now be enough. The button can
    // be checked after the next one.
    tap(0, 37);
    EXPECT_FALSE(lab.BubbleActive) << "the second touch closes it";
    tap(0, 37);
    EXPECT_TRUE(lab.ButtonActive);
    lab.OnTapExchange();
    Wait();
    auto* offer = dynamic_cast<PopPage_ExchangeParts*>(PageMgr::GetPage("PopPage_ExchangeParts"));
    // Ten parts make one better part, and only whole tens count: of 37 parts 30 go in, 3 come out
    // and 7 stay.
    EXPECT_EQ(offer->StandardModel()->OriginValue, 30);
    EXPECT_EQ(offer->StandardModel()->ConvertValue, 3);
    offer->StandardModel()->OnTapExchange();
    EXPECT_THAT(requests.Take(), ElementsAre("* ExchangeParts A1"));
    Wait();
    EXPECT_FALSE(offer->Shown());
}
