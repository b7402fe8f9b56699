/*
 * Drives the pages for equipment, boosts and two kinds of activities through their models, with
 * the game's own tables. A test fills the shared managers, shows a page, lets time pass with
 * Wait() and calls the tap methods directly. Then it checks the page's state and the requests that
 * were sent. No server answers here, so tests play its part by loading records, broadcasting
 * messages and moving the server clock.
 */
#include <gmock/gmock.h>

#include "game/activities/ActivityModeProfile.h"
#include "game/activities/DrGhostCfgData.h"
#include "game/activities/pages/PopPage_ColSato.h"
#include "game/activities/pages/PopPage_DrGhost.h"
#include "game/activities/pages/PopPage_LtGenVictor.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentDataMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/equipment/boosts/PopPage_BuyPremium.h"
#include "game/equipment/boosts/Weapon_Premium.h"
#include "game/equipment/popups/PopPage_CreateEquipConfirmPage.h"
#include "game/equipment/popups/PopPage_RecycleEquipPage.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/weapons/pages/Main_Weapon.h"
#include "tests/game/PageFixture.h"
#include "tests/game/ServerTime.h"
#include "tests/game/hangar/SmallHangar.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Counts how often a message arrives. It derives from Shared so that Make can create it, and the
// test holds the reference for as long as the listener is needed.
struct Heard : Shared {
    void OnEvent() { ++times; }
    int times = 0;
};

/// A player with the plane C01, and the game's own tables and pages.
struct BoostPagesTest : PageFixture {
    BoostPagesTest() {
        AddSmallHangar();
        UserProfile::Inst()->id = 77;
        PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01"])");
        Wait();
        // Drops what the setup itself has sent, so that the exact request lists in the tests hold
        // only their own.
        requests.Take();
    }

    /// The piece's effect, as in the table.
    static Text EffectOf(const char* piece) {
        // The value is read from the table and shown as a percentage, so the tests keep working
        // when the table's numbers change.
        const auto detail = EquipmentRecordIndexDetail::DissectToDetail(piece);
        return Format(" +{0}%", EquipmentDataMgr::Inst()->GetEquipmentAttrValue(detail) * 100);
    }
};

}  // namespace

TEST_F(BoostPagesTest, APieceIsPaidForAndThenRevealed) {
    // Level 3 and the rarity Epic belong together here: the page is given Epic and the request
    // asks for level 3.
    const Cost price = EquipmentSynthesizeMgr::Inst()->GetPrice(EquipmentType::engine, 3);
    auto* page = PageMgr::ShowPopPage<PopPage_CreateEquipConfirmPage>(price, EquipmentType::engine,
                                                                      EquipmentRarity::Epic);
    auto& model = *page->StandardModel();
    Wait();
    model.OnTapPurchase();  // the player has no modules
    // Without the means to pay, the tap must not reach the server.
    EXPECT_THAT(requests.Take(), IsEmpty());
    PageMgr::HideAllPopPage();
    Wait();

    // The player gets exactly the price, so nothing is left after the purchase. The check of the
    // recycled parts further down relies on this.
    CostHelper::IncreaseMoney({price});
    PageMgr::ShowPopPage<PopPage_CreateEquipConfirmPage>(price, EquipmentType::engine, EquipmentRarity::Epic);
    Wait();
    // The model was taken at the first showing, so this relies on the page and its model being
    // used again when it is shown a second time.
    model.OnTapPurchase();
    EXPECT_THAT(requests.Take(), ElementsAre("* CreateEquipment E 3"));
    EXPECT_TRUE(model.IsBuy);
    // The storage is filled before the message names the piece, in the order in which the server
    // answers. The last number of a piece is its nature, here 1.
    EquipRecordMgr::Inst()->LoadSpareSlotRecord(R"(["E_3_0_1_1", "A_1_0_1_0"])");
    Messenger::Broadcast(MessengerName::MSG_CreateEquipmentSuccess, Text("E_3_0_1_1"));
    // The first message ends the purchase and clears IsBuy, so this second one must leave the
    // shown piece alone.
    Messenger::Broadcast(MessengerName::MSG_CreateEquipmentSuccess, Text("A_1_0_1_0"));
    EXPECT_EQ(model.equipIdx, "E_3_0_1_1") << "the next one is somebody else's";
    EXPECT_FALSE(model.IsBuy);
    EXPECT_TRUE(model.NatureIconActive);
    EXPECT_EQ(model.AttrItemList.GetItem(0)->Value, EffectOf("E_3_0_1_1"));
    EXPECT_FALSE(model.AttrItemList.GetItem(1)->Active) << "his plane is of another nature";
    EXPECT_EQ(page->anim->Object()->LocalScale(), Vector3::Zero) << "it is still in the press";
    // The reveal takes time. After 1.8 seconds the chances that did not come true are gone but the
    // piece is still hidden, and one more Wait() brings it out at full size.
    Wait(1.8f);
    EXPECT_FALSE(model.Chances.GetItem(1)->Active || model.Chances.GetItem(2)->Active)
        << "it is none of these";
    EXPECT_FALSE(model.IsRevealed);
    Wait();
    EXPECT_TRUE(model.IsRevealed);
    EXPECT_EQ(page->anim->Object()->LocalScale(), Vector3::One);

    const Cost rest = EquipmentSynthesizeMgr::Inst()->GetReclaim(EquipmentType::engine, 3);
    model.OnTapRecycle();
    // The purchase used up the whole price, so the player now owns just what the piece gave back.
    EXPECT_EQ(CostHelper::GetOwnVal(rest.costType), rest.costValue);
    EXPECT_THAT(requests.Take(), ElementsAre("* ReclaimEquipment E_3_0_1_1"));
    Wait();
    EXPECT_FALSE(page->Shown());
}

TEST_F(BoostPagesTest, APieceIsTakenApartOnce) {
    EquipRecordMgr::Inst()->LoadSpareSlotRecord(R"(["R_1_2_1_0"])");
    const auto heard = Make<Heard>();
    // The listener has to be in place before the taps, or the first message would be missed.
    Messenger::AddListener(MessengerName::MSG_ReclaimEquipmentSuccess, heard.Get(), &Heard::OnEvent);
    auto* page = PageMgr::ShowPopPage<PopPage_RecycleEquipPage>("R_1_2_1_0");
    Wait();
    EXPECT_EQ(page->StandardModel()->Attr, "Critical hits" + EffectOf("R_1_2_1_0"));
    // The piece ends in 0, so it has no nature to show, unlike the piece ending in 1 in the test
    // above.
    EXPECT_FALSE(page->StandardModel()->NatureIconActive);
    page->StandardModel()->OnTapOK();
    // The second tap finds the piece gone. It sends no second request, but the message goes out
    // again, so the listener counts two.
    page->StandardModel()->OnTapOK();
    EXPECT_THAT(requests.Take(), ElementsAre("* ReclaimEquipment R_1_2_1_0"));
    EXPECT_THAT(EquipRecordMgr::Inst()->SpareEquipList(), IsEmpty());
    EXPECT_EQ(heard->times, 2) << "the storage looks again in any case";
}

TEST_F(BoostPagesTest, BoostsAreBoughtWithModulesAndRunOut) {
    const Premium& offer = *PremiumDataMgr::Inst()->GetPremium(PremiumType::Attack);
    auto* tab = PageMgr::ShowPopPage<Weapon_Premium>();
    Wait();
    // The first item must be the Attack boost, since the request below is expected to carry that
    // offer's id.
    PremiumModel& boost = *tab->PremiumList.GetItem(0);
    EXPECT_EQ(tab->OwnList.Count(), 0);
    boost.Click();
    EXPECT_FALSE(PageMgr::IsPageActice("PopPage_BuyPremium")) << "he has no modules";

    CostHelper::IncreaseMoney(offer.Price);
    // The list of what the player owns gets one row for each cost in the price, and is empty again
    // after paying.
    EXPECT_EQ(tab->OwnList.Count(), static_cast<int>(offer.Price.size()));
    boost.Click();
    auto* shop = dynamic_cast<PopPage_BuyPremium*>(PageMgr::GetPage("PopPage_BuyPremium"));
    Wait();
    // The counter is read before the purchase, because only its growth is checked.
    const int spent = ProfileMgr::BattleRecordProfile().SpendPxCnt;
    shop->OnTapPurchase();
    EXPECT_THAT(requests.Take(), ElementsAre(Format("* PurchasePremium {0}", offer.Id)));
    EXPECT_EQ(ProfileMgr::BattleRecordProfile().SpendPxCnt, spent + 3);
    EXPECT_EQ(tab->OwnList.Count(), 0);
    Wait(2);
    EXPECT_TRUE(boost.HasTime);

    const auto heard = Make<Heard>();
    // Listening starts after the purchase, so only the message sent when the boost runs out is
    // counted.
    Messenger::AddListener(MessengerName::MSG_PremiumUpdate, heard.Get(), &Heard::OnEvent);
    // The offer's time is in seconds and the server clock in milliseconds. The boost was bought a
    // little earlier, so at this moment it has already run out.
    const double end = TimeManager::InstAC()->ServerTime_MS() + offer.Time * 1000.0;
    TimeManager::InstAC()->ResetServerTime(end);
    Wait(3);
    EXPECT_FALSE(boost.HasTime);
    EXPECT_EQ(heard->times, 1);
}

TEST_F(BoostPagesTest, AModuleFactoryOpensTheTabWhateverItMakesJustNow) {
    const std::pair<const char*, bool> cases[] = {{"9_15", true}, {"9_5", false}};
    for (const auto& [mission, isOpen] : cases) {
        // Doubled braces are literal ones for Format, and only {0} is replaced by the mission. The
        // building has other work in both cases, and the mission alone decides whether the tab is
        // open.
        MapBuildingRecordMgr::Inst()->LoadRecord(
            Format(R"({{"pos": {{"bx2": {{"bt": 3, "code": "{0}", "state": 2, "res": "A2"}}}}}})", mission));
        auto* page = PageMgr::ShowPopPage<Main_Weapon>(int{Main_Weapon::Boosts});
        Wait();
        EXPECT_EQ(page->IsPremiumOpen, isOpen) << mission;
        // A page asked for a closed tab falls back to the missiles.
        EXPECT_EQ(page->ActiveIndex, isOpen ? Main_Weapon::Boosts : Main_Weapon::Missiles);
        // The page is closed before the next round, so that it opens anew with the next record.
        page->Hide();
        Wait();
    }
}

TEST_F(BoostPagesTest, DoctorGhostKeepsThePlayerUntilHeHasTakenHisChest) {
    GM_DrGhostProfile& record = ProfileMgr::GM_DrGhostProfile();
    const DrGhostCfgData& rules = CfgDataCollection::GetDrGhostCfgData();
    const double now = TimeManager::InstAC()->ServerTime();
    // Nothing is broadcast after the record is replaced. The page notices the change by itself
    // within the 1.1 seconds.
    const auto load = [&](int wave, int box, int used) {
        record = ReadRecord<GM_DrGhostProfile>(
            Json::Object{{"wav", wave}, {"boxLevel", box}, {"tms", used}, {"cst", now}});
        Wait(1.1f);
    };
    auto* page = PageMgr::ShowPopPage<PopPage_DrGhost>();
    // A wave beyond the last is shown as the last, and box level 0 means that the chest still
    // waits.
    load(rules.MaxWave() + 5, 0, 0);
    EXPECT_EQ(page->MaxWave, Format("{0}/{0}", rules.MaxWave()));
    EXPECT_EQ(page->State, PopPage_DrGhost::HasChest);
    // While the chest waits, neither closing nor fighting may leave the page.
    page->OnTapClose();
    page->OnTapFight();
    EXPECT_TRUE(page->IsFinishedBringIn());

    // Box level -1 leaves no chest to take, and with all attempts used the page has to cool down.
    load(3, -1, rules.AttackTimes());
    EXPECT_EQ(page->State, PopPage_DrGhost::Cooling);
    // The record's "cst" is now, so the cooling ends one interval later. The clock is set in
    // milliseconds.
    TimeManager::InstAC()->ResetServerTime((now + rules.CoolingInterval()) * 1000);
    Wait(1.1f);
    EXPECT_EQ(page->State, PopPage_DrGhost::CanFight);
    page->OnTapClose();
    EXPECT_FALSE(page->IsFinishedBringIn());
}

TEST_F(BoostPagesTest, AnOfficersPageFollowsHisPeriodAndTheStagesWon) {
    UserProfile::Inst()->SetLevel(20);
    MedalRecordMgr::Inst()->LoadRecord(R"({"cur": {"T": 900, "max": 900}})");
    const DateTime monday(2026, 1, 5);
    // Hours count from the start of the first period: 1 means 3600 seconds after that period's
    // offset from Monday.
    const auto at = [&](const OfficerProfile& record, double hours) {
        const DateTime time = monday.AddSeconds(record.Rules().GetPeriod(1)->offset + hours * 3600);
        SetServerTime(time);
    };
    // The week must be the one of the Monday above, or the record would not belong to the period
    // being tested.
    const auto joined = [](int stage, int received, int box) {
        return Json::Object{{"st", 1},      {"prd", 1},        {"wk", "2026-01-05"},
                            {"stg", stage}, {"rcv", received}, {"rbx", box}};
    };
    struct Case {
        double hours;
        Json record;
        int state;
        bool reminds;
    };
    const auto check = [&](OfficerProfile& record, OfficerPage* page, const std::vector<Case>& cases) {
        for (const Case& each : cases) {
            at(record, each.hours);
            // The clock is set first, then the record is loaded under its event's name, and the
            // message at last makes the page work out its state from both.
            ProfileMgr::ActivityModeProfile().LoadProfile(
                Json(Json::Object{{record.EventName().Str(), each.record}}).Write());
            Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
            EXPECT_EQ(page->State, each.state) << record.EventName() << each.hours << each.record.Write();
            EXPECT_EQ(record.NeedRemindReceive(), each.reminds) << each.record.Write();
        }
    };
    GM_ColSatoProfile& sato = ProfileMgr::GM_ColSatoProfile();
    const double end = sato.Rules().GetPeriod(1)->sustain / 3600.0;
    // The clock must already stand inside the period when the page is opened.
    at(sato, 1);
    // During the period, stage 2 with nothing received reminds the player, stage 3 with 4 received
    // does not, and stage 10 finishes. Two hours after the end an open reward can still be taken,
    // but 25 hours after it that chance is gone.
    check(sato, PageMgr::ShowPopPage<PopPage_ColSato>(),
          {{1, {}, OfficerPage::CanJoin, false},
           {1, joined(1, 0, 0), OfficerPage::CanFight, false},
           {1, joined(2, 0, 0), OfficerPage::CanFight, true},
           {1, joined(3, 4, 0), OfficerPage::CanFight, false},
           {1, joined(10, 0, 0), OfficerPage::Finished, true},
           {end + 2, joined(2, 0, 0), OfficerPage::CanTake, true},
           {end + 2, joined(2, 4, 0), OfficerPage::Finished, false},
           {end + 25, joined(2, 0, 0), OfficerPage::Finished, false}});
    GM_LtGenVictorProfile& victor = ProfileMgr::GM_LtGenVictorProfile();
    at(victor, 1);
    // Here stage 2 brings no reminder. At stage 12 "rbx" decides: 0 leaves something to take and 1
    // finishes. By hour 15 there is something to take even at stage 0.
    check(victor, PageMgr::ShowPopPage<PopPage_LtGenVictor>(),
          {{1, {}, OfficerPage::CanJoin, false},
           {1, joined(2, 0, 0), OfficerPage::CanFight, false},
           {1, joined(12, -1, 0), OfficerPage::CanTake, true},
           {1, joined(12, -1, 1), OfficerPage::Finished, false},
           {15, joined(0, 0, 0), OfficerPage::CanTake, true}});
}
