/*
 * Checks stocks, purchases, the weekend sale, shown properties and timed boosts against a small
 * set of tables written in the fixture. The fixture starts an engine, loads the tables as a bundle
 * and sets the server's clock. Tests then feed server records as JSON, call the record managers
 * and compare amounts, messages and the requests sent. Consumption in battle is kept apart from
 * the stock, and UserProfile::TakeSnapshot begins it anew, so the order of loads, snapshots and
 * purchases matters.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/weapons/CannonRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"
#include "game/weapons/WeaponRecordHelper.h"
#include "game/weapons/pages/UGUIWeaponItemModel.h"
#include "tests/game/SentRequests.h"
#include "tests/game/ServerTime.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Marks a stock that never runs out. Neither purchases nor consumption may change it, and adding
// to it would overflow an int.
constexpr int Endless = std::numeric_limits<int>::max();

// Writes one word for each message into a single text, so that one comparison checks both their
// number and their order.
struct Listener : Shared {
    void OnSwitch() { heard += "switch "; }
    void OnMissile(const Text& code) { heard += code + " "; }
    void OnAmount() { heard += "amount "; }
    Text heard = "";
};

/// Has missiles M1 to M3 and the cannons C1 and C2. The sale is open from Friday 18:00 to Sunday 20:00.
struct ArmouryTest : testing::Test {
    // Members are built from top to bottom: the engine exists before the clock's object is
    // created, and the tables are loaded before the missile manager is fetched.
    Engine engine;
    TimeManager* clock = SceneObject::Create("clock")->Add<TimeManager>();
    const Ref<Bundle> tables = LoadTables();
    MissileRecordMgr& missiles = *MissileRecordMgr::Inst();
    SentRequests requests;

    ArmouryTest() {
        UserProfile::Inst()->id = 77;
        SetServerTime({2019, 3, 6});  // this is a Wednesday
    }

    // M9 is in none of the tables and serves as the unknown code, and M3 has no price. The prices
    // mix "gold" with "Gold" and numbers with text on purpose. Days count from Monday as 0, so 4
    // is Friday and 6 is Sunday.
    static Ref<Bundle> LoadTables() {
        AddTemplateReaders();
        return Bundle::Load("encrypted/configfile",
                            BundleFormat::Write({{"WeaponPropertyData", "asset", R"(WeaponPropertyData
    Data = [
        {Code = M1, Id = 1, WeaponType = Missile}, {Code = C1, Id = 1, WeaponType = Cannon},
        {Code = M2, Id = 2, WeaponType = Missile, PropertyData = {MDmg = 5, MAcc = 7, MSpd = 9},
         ExtPropertyData = {MElecDmg = (0.3, 0.25)}},
        {Code = C2, Id = 2, WeaponType = Cannon, PropertyData = {CPierceDmg = 1},
         ExtPropertyData = {CPierceDmg = (4, 0.5)}},
        {Code = M3, Id = 3, WeaponType = Missile}
    ])"},
                                                 {"weaponPrice", "json",
                                                  R"({"M1": {"Amt": 10, "CostType": "gold", "CostValue": 0},
                "M2": {"Amt": 10, "CostType": "Gold", "CostValue": 100},
                "C2": {"Amt": 50, "CostType": "diamond", "CostValue": "5"}})"},
                                                 {"weaponDiscount", "json", R"({"open": 1, "times": 1,
                "date": {"open": {"days": 4, "hours": 18, "minutes": 0}, "close": {"days": 6, "hours": 20, "minutes": 0}},
                "discount": {"t1": {"M2": {"amt": 15, "cst": 60, "dis": 0.5}, "C2": {"amt": 70, "cst": 4}}}})"},
                                                 {"PremiumData", "asset", R"(PremiumData
    Premiums = [{Id = 3, Type = Attack, Time = 86400}, {Id = 5, Type = Armor, Time = 60},
                {Id = 9, Type = Attack, Time = 7}])"}}));
    }
    double Now() const { return clock->ServerTime(); }
};

}  // namespace

TEST_F(ArmouryTest, StocksComeFromTheServer) {
    const auto listener = Make<Listener>();
    Messenger::AddListener(MessengerName::MSG_MissileLeftAmountUpdate, listener.Get(), &Listener::OnAmount);
    // M1 stays endless although the server says 0, "5" is read as a number, -4 becomes 0, and M9
    // is ignored as no table has it.
    WeaponRecordHelper::LoadWeapon(R"({"M1": 0, "M2": "5", "C2": 600, "M3": -4, "M9": 7, "discount": {}})");
    const std::pair<const char*, int> cases[] = {{"M1", Endless}, {"C1", Endless}, {"M2", 5},
                                                 {"C2", 600},     {"M3", 0},       {"M9", 0}};
    for (const auto& [code, amount] : cases)
        EXPECT_EQ(WeaponRecordHelper::GetAmountLeft(code), amount) << code;
    // The missile manager knows nothing of cannons, even though the helper finds 600 of C2.
    EXPECT_EQ(missiles.GetAmountLeft("C2"), 0);
    // A record that is not an object empties the stock and still sends its message, which makes
    // the second "amount".
    WeaponRecordHelper::LoadWeapon("[5]");
    EXPECT_EQ(missiles.GetAmountLeft("M2"), 0);
    EXPECT_EQ(listener->heard, "amount amount ");
}

TEST_F(ArmouryTest, ABattleFiresWhatThePlayerHas) {
    WeaponRecordHelper::LoadWeapon(R"({"M2": 5})");
    missiles.SwitchWeapon("M2");
    UserProfile::TakeSnapshot();
    missiles.ConsumeWeapon("M2", 4);
    // A negative amount has no effect. Otherwise 5 - 4 + 2 - 1 would leave 2, and not the 0
    // expected below.
    missiles.ConsumeWeapon("M2", -2);
    EXPECT_EQ(missiles.GetActiveWeaponTrim(), "M2");
    missiles.ConsumeWeapon("M2", 1);
    EXPECT_EQ(missiles.GetAmountLeftWithConsume("M2"), 0);
    // The chosen weapon remains M2. Only the trimmed answer falls back to M1 once nothing is left
    // for this battle.
    EXPECT_EQ(missiles.GetActiveWeapon(), "M2");
    EXPECT_EQ(missiles.GetActiveWeaponTrim(), "M1");
    UserProfile::TakeSnapshot();
    EXPECT_EQ(missiles.GetActiveWeaponTrim(), "M2") << "the server has not taken them yet";

    missiles.ConsumeWeapon("M2", 3);
    // Moves what was consumed into the stock, 5 - 3 = 2, and clears it. The second round of the
    // loop would fail if the 3 were subtracted again after the server's own 2 arrives.
    WeaponRecordHelper::TakeConsumed();
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(missiles.GetAmountLeft("M2"), 2);
        EXPECT_EQ(missiles.GetActiveWeaponTrim(), "M2") << "they are taken once";
        WeaponRecordHelper::LoadWeapon(R"({"M2": 2})");
    }

    const auto listener = Make<Listener>();
    // The listener joins only now, so it hears nothing of the earlier switch to M2.
    Messenger::AddListener(MessengerName::MSG_SwitchActiveWeapon, listener.Get(), &Listener::OnSwitch);
    Messenger::AddListener(MessengerName::MSG_SwitchMissileInMenu, listener.Get(), &Listener::OnMissile);
    // An empty record takes away M2, so loading the local choice has to settle on M1, announce it
    // once and store it in the profile.
    WeaponRecordHelper::LoadWeapon("{}");
    WeaponRecordHelper::LoadLocalActiveWeapon();
    EXPECT_EQ(listener->heard, "switch M1 ");
    EXPECT_TRUE(WeaponRecordHelper::IsWeaponActive("M1"));
    EXPECT_EQ(ProfileMgr::LocalUserProfile().GetCurrentWeapon("Missile", ""), "M1");
}

TEST_F(ArmouryTest, TheTutorialHasItsOwnWeapons) {
    SceneObject::Create("room")->Add<Photon::GameRoomMgr>()->GameMode = GameMode::TUTORIAL;
    EXPECT_EQ(missiles.GetActiveWeapon(), "M1") << "before the battle is loaded";
    // The tutorial's weapons apply only when both the game mode and the units' manager are there.
    // C3 is in no table, yet it is the answer.
    SceneObject::Create("battle")->Add<BattlefieldUnitsMgr>();
    missiles.ConsumeWeapon("M3", 5);
    EXPECT_EQ(missiles.GetActiveWeaponTrim(), "M3");
    EXPECT_EQ(CannonRecordMgr::Inst()->GetActiveWeapon(), "C3");
    EXPECT_EQ(missiles.GetAmountLeftWithConsume("M3"), Endless);
}

TEST_F(ArmouryTest, WhatIsBoughtIsCarried) {
    // The amount of the price table, 10, is added at once, without waiting for the server, and the
    // weapon becomes the active one.
    WeaponRecordHelper::PurchaseWeapon("M2", nullptr);
    EXPECT_EQ(missiles.GetAmountLeft("M2"), 10);
    EXPECT_TRUE(WeaponRecordHelper::IsWeaponActive("M2"));
    WeaponRecordHelper::PurchaseWeapon("M1", nullptr);
    WeaponRecordHelper::PurchaseWeapon("M1", nullptr);
    EXPECT_EQ(missiles.GetAmountLeft("M1"), Endless);
    // An unknown code is dropped before any request is made, so the list below has no M9.
    WeaponRecordHelper::PurchaseWeapon("M9", nullptr);
    EXPECT_THAT(requests.Take(),
                ElementsAre("* PurchaseWeaponV2 M2", "* PurchaseWeaponV2 M1", "* PurchaseWeaponV2 M1"));
}

TEST_F(ArmouryTest, WeekendsHaveASale) {
    const WeaponDiscountRecordMgr& sale = *WeaponDiscountRecordMgr::Inst();
    // One purchase of C2 is already recorded, and the table allows one, so C2 is refused on the
    // sale's days while M2 is still offered.
    WeaponRecordHelper::LoadWeapon(R"({"discount": {"dtf": "t1", "dc": "C2", "dm": "M2", "pct": 1}})");
    EXPECT_FALSE(sale.HasDiscountWeapon());
    EXPECT_EQ(sale.IsDiscountWeapon("M2"), nullptr);
    EXPECT_NE(sale.GetDiscountMissile(), nullptr) << "events show it all week";
    SetServerTime({2019, 3, 9});
    EXPECT_TRUE(sale.HasDiscountWeapon());
    EXPECT_EQ(sale.IsDiscountWeapon("C2"), nullptr) << "he has bought it as often as he may";
    EXPECT_EQ(sale.IsDiscountWeapon("M3"), nullptr);
    const WeaponDiscountInfo* offer = sale.IsDiscountWeapon("M2");
    ASSERT_NE(offer, nullptr);
    EXPECT_EQ(WeaponPriceMgr::Inst()->GetWeaponPrice("M2")->With(offer).cost, (Cost{CostType::gold, 60}));
    // With an offer, the player gets the 15 of the sale instead of the usual 10. This uses up the
    // one purchase allowed, so the offer is gone right after.
    WeaponRecordHelper::PurchaseWeapon("M2", offer);
    EXPECT_EQ(missiles.GetAmountLeft("M2"), 15);
    EXPECT_EQ(sale.IsDiscountWeapon("M2"), nullptr);
    WeaponRecordHelper::LoadWeapon("{}");
    EXPECT_FALSE(sale.HasDiscountWeapon());
}

TEST_F(ArmouryTest, TheSalesPriceIsRedOnlyForWhoCantPayIt) {
    WeaponRecordHelper::LoadWeapon(R"({"discount": {"dtf": "t1", "dc": "C2", "dm": "M2", "pct": 1}})");
    SetServerTime({2019, 3, 9});
    // With 80, the card says "enough" only if it compares the gold with the reduced price.
    UserProfile::Inst()->SetGold(80);  // M2 costs 60 today, and 100 on other days
    const auto card = Make<UGUIWeaponItemModel>();
    card->BindWeapon("M2");
    EXPECT_EQ(card->CostValue, "60");
    EXPECT_TRUE(card->MoneyEnough);
}

TEST_F(ArmouryTest, PlayersReadWhatMattersOfAWeapon) {
    using enum WeaponPropertyType;
    const auto shown = [](const char* code) {
        std::vector<std::pair<WeaponPropertyType, float>> lines;
        for (const auto& line : WeaponPropertyMgr::Inst()->GetWeaponPropertyShow(code)) lines.push_back(line);
        return lines;
    };
    // MAcc = 7 is left out, and an extended property shows the first number of its pair, 0.3.
    EXPECT_THAT(shown("M2"),
                ElementsAre(std::pair(MDmg, 5.0f), std::pair(MSpd, 9.0f), std::pair(MElecDmg, 0.3f)));
    // The extended value 4 takes the place of the plain 1, so there is one line and not two.
    EXPECT_THAT(shown("C2"), ElementsAre(std::pair(CPierceDmg, 4.0f)));
    EXPECT_THAT(shown("M9"), IsEmpty());
    // The id is the number behind the first letter. Without a proper number it is 0.
    for (const auto& [code, id] : {std::pair{"C12", 12}, {"M", 0}, {"", 0}, {"Mx", 0}})
        EXPECT_EQ(WeaponProperty::CodeToId(code), id) << code;
}

TEST_F(ArmouryTest, BoostsRunOutAndArePaidOn) {
    PremiumRecordMgr& boosts = *PremiumRecordMgr::Inst();
    const Text started = Format("{0}", static_cast<int64_t>(Now()) - 600);
    // The bracket after @ only closes the raw string, so an entry reads "3600@" and then the
    // start. Begun 600 s ago, the first has 3600 - 600 = 3000 s left and the second none. Id 99 is
    // in no table and is ignored.
    boosts.LoadPremiumRecord(R"({"3": "3600@)" + started + R"(", "5": "600@)" + started + R"(", "99": 5})");
    EXPECT_EQ(boosts.GetTimeLeft(PremiumType::Attack), 3000);
    EXPECT_FALSE(boosts.IsActive(PremiumType::Armor));
    EXPECT_THAT(boosts.Snapshot().ActivePremiums, ElementsAre(PremiumType::Attack));

    // Offer 3 adds its day to the 3000 s still left, offer 5 starts anew with its 60 s, and 77 is
    // unknown and sends nothing.
    for (const int offer : {3, 5, 77}) boosts.PurchasePremium(offer);
    EXPECT_EQ(boosts.GetTimeLeft(PremiumType::Attack), 3000 + 86400);
    EXPECT_EQ(boosts.GetTimeLeft(PremiumType::Armor), 60);
    EXPECT_THAT(requests.Take(), ElementsAre("* PurchasePremium 3", "* PurchasePremium 5"));
    EXPECT_THAT(boosts.Snapshot().ActivePremiums, ElementsAre(PremiumType::Attack))
        << "the battle goes on as it began";
    UserProfile::TakeSnapshot();
    EXPECT_THAT(boosts.Snapshot().ActivePremiums, ElementsAre(PremiumType::Attack, PremiumType::Armor));

    // The text "soon" makes the load throw, and the boosts held before it are not kept.
    EXPECT_THROW(boosts.LoadPremiumRecord(R"({"5": 7200, "3": "soon"})"), Error);
    EXPECT_EQ(boosts.GetTimeLeft(PremiumType::Attack), 0);
}
