#include "localserver/GameServer.h"

#include <gmock/gmock.h>

#include <set>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/data/Regex.h"
#include "engine/data/Texts.h"
#include "engine/scene/Time.h"
#include "game/activities/CommonPayActivityProfile.h"
#include "game/activities/GM_ColSatoProfile.h"
#include "game/activities/GM_DrGhostProfile.h"
#include "game/activities/GM_LtGenVictorProfile.h"
#include "game/basemap/MapBuildingCfgMgr.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/MapStatus.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/chests/BattleChestProfile.h"
#include "game/common/DESEncryption.h"
#include "game/common/DeviceSignature.h"
#include "game/common/EmbeddedConfig.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/hangar/TechCfgData.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileImport.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "game/weapons/WeaponPriceMgr.h"
#include "game/weapons/WeaponRecordHelper.h"
#include "localserver/activities/PaidEvents.h"
#include "localserver/operations/ActivityReward.h"
#include "localserver/player/AccountRequests.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/SentRequests.h"
#include "tests/game/TestFolders.h"
#include "tests/game/battle/WonBattle.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct GameServerTest : testing::Test {
    TestFolders folders;
    Engine engine;
    GameServer server{folders.root + "/players"};
    Text secret;  // of the device; older versions of the game have none
    std::vector<std::string> faults;
    const LogNotes listener{faults, LogNotes::Errors};

    GameServerTest() {
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    }

    /// A request a minute after the last one, so that the server does not take it for a repeated one.
    static Json Request(const char* name, Json::List values) {
        static int time = 0;
        return RequestAt(time += 60'000, name, std::move(values));
    }
    static Json RequestAt(double time, const Text& name, Json::List values) {
        Time::Simulate(std::max(Time::UtcMilliseconds(), static_cast<int64_t>(time)));
        values.emplace_back(time);
        return Json(Json::Object{{"method", name}, {"params", std::move(values)}}).Write();
    }
    static Text Envelope(const Json::List& requests, const char* player, const char* device) {
        const Json envelope = Json::Object{{"params", Json::List{requests, player, device}}};
        return DESEncryption::Encrypt(envelope.Write(), EmbeddedConfig::Http());
    }
    static Json Replies(const std::string& body) {
        return (*Json::Parse(DESEncryption::Decrypt(body, EmbeddedConfig::Http())))["params"];
    }
    /// Sends requests, and returns the replies.
    Json Send(const Json::List& requests, const char* device = "phone") {
        const Text data = Envelope(requests, "ana", device);
        HttpServer::Request request{.fields = {{"RPCData", data}}};
        if (!secret.IsNone()) {
            request.fields["signature"] = DeviceSignature::OfBatch(secret, data);
            request.fields["secret"] = DESEncryption::Encrypt(secret, EmbeddedConfig::Http());
        }
        HttpServer::Answer answer = server.Handle(request);
        while (answer.goOn) answer = answer.goOn();
        return Replies(answer.body);
    }
    /// Sends a battle that took ten minutes.
    void Fight(const Json& battle) {
        const auto end = static_cast<double>(Time::UtcMilliseconds() + 600'000);
        Send({RequestAt(end, "CalcBattleResult", {battle})});
    }
    Json Profile() { return Send({Request("UpdateUserProfile", {})})[0]["params"]; }
};

}  // namespace

TEST_F(GameServerTest, ARepeatedRequestIsKnownHoweverManyWait) {
    Json::List waiting{Request("UpgradePlaneLevel", {"C01"})};
    while (waiting.size() < 300) waiting.push_back(Request("CompleteTutorialStage", {"LearnFight"}));
    Send(waiting);
    const Json once = Profile();
    EXPECT_EQ(once["PlaneLevel"], R"({"C01":2})");
    for (int i = 0; i < 3; ++i) {
        waiting.push_back(Request("CompleteTutorialStage", {"LearnFight"}));
        EXPECT_EQ(Send(waiting)[0]["params"]["Gold"], once["Gold"]) << "the answer has all that got lost";
    }
}

TEST_F(GameServerTest, ABatchThatSomebodyHasKeptDoesNothingLater) {
    const auto buy = [this](const Json& request) { return Send({request})[0]["params"]["Gold"].Number(); };
    const auto next = [] {
        return RequestAt(static_cast<double>(Time::UtcMilliseconds() + 1000), "GoldExchange", {"1", ""});
    };
    const auto doMuch = [this] {
        Player ana(folders.root + "/players", "ana");
        std::vector<Player::Answered> deeds;
        for (int i = 0; i < 100; ++i)
            deeds.push_back({std::to_string(i), static_cast<double>(Time::UtcMilliseconds() - 60'000), {}});
        ana.Remember("phone", deeds, 1);
        ana.Set("Diamond", 1000);
        ana.Save();
    };
    const Json kept = next();
    const auto gold = buy(kept);
    EXPECT_EQ(buy(kept), gold);
    doMuch();
    EXPECT_EQ(buy(kept), gold);

    const int64_t today = Time::UtcMilliseconds();
    Time::Simulate(today + 400LL * 86'400'000);
    for (int i = 0; i < 2; ++i) doMuch();
    const auto later = buy(next());
    Time::Simulate(today);
    EXPECT_GT(buy(next()), later) << "a wrong date locks nobody out";
}

TEST_F(GameServerTest, ALongBatchLetsOthersPassAndIsDoneOnce) {
    const auto ask = [this](const Json::List& requests, const char* player) {
        return server.Handle({.fields = {{"RPCData", Envelope(requests, player, "phone")}}});
    };
    const Json::List login{Request("Login", {})};
    Json::List many;
    for (int i = 0; i < 50; ++i) many.push_back(Request("GetTopPlayersLeaderboard", {}));
    for (int i = 0; i < 9000; ++i) many.push_back(i % 2);  // nonsense
    many.push_back(Request("GoldExchange", {"1", ""}));
    const Json gold = Send(login)[0]["params"]["Gold"];
    const std::string file = folders.root + "/players/ana.json";
    const size_t size = Files::Read(file)->size();
    HttpServer::Answer first = ask(many, "ana"), again = ask(many, "ana");
    EXPECT_TRUE(first.goOn && again.goOn);
    EXPECT_EQ(Replies(ask(login, "ben").body)[0]["method"], "UpdateProfile");
    while (first.goOn || again.goOn)
        for (HttpServer::Answer* answer : {&first, &again})
            if (answer->goOn) *answer = answer->goOn();
    for (const HttpServer::Answer& answer : {first, again}) {
        const Json replies = Replies(answer.body);
        EXPECT_EQ(replies[0]["params"]["Gold"].Number(), *gold.Number() + 1000);
        EXPECT_EQ(replies[1]["method"], "UpdateTopPlayersLeaderboardResult");
        const auto isRefusal = [](const Json& reply) { return reply["method"] == "ProcessError"; };
        EXPECT_EQ(std::ranges::count_if(replies.Items(), isRefusal), 1) << "nobody reads that much at once";
        EXPECT_LT(replies.Size(), 50u);
    }
    EXPECT_LT(Files::Read(file)->size(), size + 1000);
}

TEST_F(GameServerTest, TheFirstNameAndItsFirstChangeAreFree) {
    const Json diamonds = Profile()["Diamond"];
    for (const auto& [name, price] : {std::pair("Ana", 0), {"Ben", 0}, {"Cid", 50}}) {
        Send({Request("ChangeAlias", {name})});
        EXPECT_EQ(Profile()["Diamond"].Number(), *diamonds.Number() - price) << name;
    }
}

TEST_F(GameServerTest, ADamagedJournalLocksNobodyOut) {
    const Json before = Profile()["Gold"];
    const std::string journal = folders.root + "/players/changes.journal";
    for (const char* damaged : {"", "{\"ana.json\": \"{}", "[]"}) {
        Files::Write(journal, damaged);
        EXPECT_EQ(Profile()["Gold"], before);
        EXPECT_EQ(Files::Read(journal + ".damaged"), damaged);
        EXPECT_THAT(faults, Contains(HasSubstr("changes.journal")));
        faults.clear();
    }
}

TEST_F(GameServerTest, WhoKnowsOnlyTheIdsIsNotThePlayer) {
    const auto isAnswered = [this](const char* signedWith) {
        secret = signedWith;
        return Send({Request("UpdateUserProfile", {})})[0]["method"] == "UpdateProfile";
    };
    EXPECT_TRUE(isAnswered(nullptr)) << "he has played before there were secrets";
    EXPECT_TRUE(isAnswered("of his phone"));
    EXPECT_TRUE(isAnswered("of his phone"));
    EXPECT_FALSE(isAnswered("of a thief"));
    EXPECT_FALSE(isAnswered(nullptr));
    const Player ana(folders.root + "/players", "ana");
    EXPECT_TRUE(ana.HasSignedRoomNumber("7", DeviceSignature::OfRoomNumber("of his phone", "7")));
    EXPECT_FALSE(ana.HasSignedRoomNumber("7", DeviceSignature::OfRoomNumber("of his phone", "8")));
    EXPECT_FALSE(ana.HasSignedRoomNumber("7", DeviceSignature::OfBatch("of his phone", "7")));
    EXPECT_FALSE(ana.HasSignedRoomNumber("7", {}));
}

TEST_F(GameServerTest, NobodyStoresLongTextsAsHisDevice) {
    const std::string endless(100'000, 'W');
    EXPECT_ANY_THROW(Send({Request("Login", {})}, endless.c_str()));
    secret = endless;
    EXPECT_ANY_THROW(Send({Request("Login", {})}));
    EXPECT_FALSE(Files::Exists(folders.root + "/players/ana.json"));
}

TEST_F(GameServerTest, WhatCannotBeDoneIsSaidAndUndone) {
    EXPECT_EQ(Send({Request("UpgradePlaneLevl", {"C01"})})[1]["method"], "ProcessError");
    EXPECT_THAT(faults, ElementsAre(HasSubstr("UpgradePlaneLevl")));
    for (const char* name : {"Reply", "FeatureOf", ""}) EXPECT_FALSE(Requests::FeatureOf(name)) << name;
    const Json before = Profile()["Gold"];
    faults.clear();
    Send({Request("UpgradePlaneLevel", {1}), Request("UpgradePlaneLevel", {}),
          Request("PurchasePlane", {"C01", 1, ""})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("value 1 must be Text"), HasSubstr("1 values are needed"),
                                    HasSubstr("owned already")));
    EXPECT_EQ(Profile()["Gold"], before);
    // The player pays with diamonds for missing gold, until he has none left.
    for (int i = 0; i < 20; ++i) Send({Request("UpgradePlaneLevel", {"C01"})});
    EXPECT_THAT(faults.back(), HasSubstr("not enough"));
    EXPECT_GE(Profile()["Diamond"].Number(), 0);
}

namespace {

/// The player's data, as the game knows it.
std::string State() {
    const EquipRecordMgr& equipment = *EquipRecordMgr::Inst();
    const UserProfile& player = *UserProfile::Inst();
    const auto listed = [](const std::vector<Text>& pieces) { return ToText(pieces); };
    Text state = Format("{0} exp, {1} gold, {2} diamonds", player.Exp(), player.Gold(), player.Diamond());
    for (const CostType type : {CostType::T1, CostType::AX, CostType::B1, CostType::P1, CostType::P3})
        state += Format(", {0} {1}", CostHelper::GetOwnVal(type), type);
    for (const char* weapon : {"M2", "M3", "C2"})
        state += Format(", {0} {1}", WeaponRecordHelper::GetAmountLeft(weapon), weapon);
    state += Format("; tech {0}; stored {1}, in the plane {2}, strengthened {3}; attack for {4} s",
                    TechRecordMgr::Inst()->GetTechLevel("C01", 1), listed(equipment.SpareEquipList()),
                    listed(equipment.GetAllActiveEquipments("C01")),
                    listed(equipment.GetAllStrengthenEquipments("C01")),
                    PremiumRecordMgr::Inst()->GetTimeLeft(PremiumType::Attack));
    return state;
}

}  // namespace

TEST_F(GameServerTest, WhatTheGameHasDoneTheServerDoesToo) {
    const char* rich = R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0, "Gold": 5000, "Diamond": 100,
        "OwnerPlanes": ["C01"], "RawMat": {"T1": 9, "AX": 50, "B1": 30}, "Parts": {"Level": 5, "P1": 9, "P3": 9},
        "SpareEquipment": ["E_1_0_1_0", "E_1_1_2_0", "E_1_1_2_0"],
        "Weapon": {"M2": 5, "discount": {"week": "1970-01-01", "dtf": "t1", "dc": "C2", "dm": "M3"}}}})";
    Files::Write(folders.root + "/players/ana.json", rich);
    auto* clock = SceneObject::Create("clock")->Add<TimeManager>();
    const double saturday = TimeManager::GetUnixTimeStamp({2019, 3, 9, 12, 0, 0}) * 1000;
    const auto import = [&] {
        ProfileImport::ImportData(Profile());
        clock->ResetServerTime(saturday);
    };
    import();

    SentRequests sent;
    Json::List requests;
    const auto pay = [](const std::vector<Cost>& price) { CostHelper::ConsumeCost(price); };
    const auto buy = [&](const char* weapon) {
        const auto* offer = WeaponDiscountRecordMgr::Inst()->IsDiscountWeapon(weapon);
        pay({WeaponPriceMgr::Inst()->GetWeaponPrice(weapon)->With(offer).cost});
        WeaponRecordHelper::PurchaseWeapon(weapon, offer);
    };
    for (const char* weapon : {"M2", "M3", "M3", "M3", "M3", "C2"}) buy(weapon);

    pay(CfgDataCollection::GetTechCfgData().GetTechPrice("C01", 1, 1));
    TechRecordMgr::Inst()->UpgradeTechnology("C01", 1);

    EquipRecordMgr& equipment = *EquipRecordMgr::Inst();
    const EquipmentSynthesizeMgr& prices = *EquipmentSynthesizeMgr::Inst();
    pay({prices.GetInstallPrice("C01", EquipmentType::engine, 1)});
    equipment.InstallEquipment("C01", "E_1_0_1_0");
    pay({prices.GetUninstalPrice("C01", EquipmentType::engine, 1)});
    equipment.UninstallEquipment("C01", "E_1_0_1_0");
    for (const char* piece : {"E_1_0_1_0", "E_1_1_2_0"}) {  // the second piece replaces the first one
        pay({prices.GetInstallPrice("C01", EquipmentType::engine, 1)});
        equipment.InstallEquipment("C01", piece);
    }
    pay({prices.GetStrengthenPrice(EquipmentType::engine, 1)});
    equipment.StrengthenEquipment("C01", "E_1_1_2_0");
    equipment.ReclaimEquipment("E_1_1_2_0");

    for (int i = 0; i < 2; ++i) {
        pay(PremiumDataMgr::Inst()->GetPremium(3)->Price);
        PremiumRecordMgr::Inst()->PurchasePremium(3);
    }

    for (const Text& request : sent.Take()) {
        auto words = Split(request.Str().substr(2), ' ');
        Json::List values;
        for (size_t i = 1; i < words.size(); ++i)
            values.push_back(Json::Parse(words[i]).value_or(Json(words[i])));
        requests.push_back(RequestAt(saturday + static_cast<double>(requests.size()), words[0], values));
    }
    const std::string onTheDevice = State();
    Send(requests);
    import();
    EXPECT_EQ(State(), onTheDevice);
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(GameServerTest, MakesEquipmentAndSales) {
    const Json answer = Send({Request("CreateEquipment", {"A", 1})});
    EXPECT_EQ(answer[1]["method"], "CreateEquipmentSuccess");
    const Text piece = answer[1]["params"]["NewCreatedEquipment"].ToText();
    EXPECT_THAT(answer[0]["params"]["SpareEquipment"].ToText().Str(), HasSubstr(piece.Str()));
    EXPECT_THAT(piece.Str(), testing::StartsWith("A_1_"));
    Send({Request("CreateEquipment", {"A", 9})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("there is no equipment A_9")));

    Send({Request("ExchangeParts", {"B1"}), Request("ExchangeParts", {"B1"})});
    EXPECT_THAT(faults.back(), HasSubstr("cannot exchange B1"));
    const Json parts = *Json::Parse(Profile()["RawMat"].ToText());
    EXPECT_EQ(parts["B1"].Number().value_or(0), 0);
    EXPECT_EQ(parts["B2"].Number(), 1);

    Send({Request("Login", {})});
    const Json sale = (*Json::Parse(Profile()["Weapon"].ToText()))["discount"];
    EXPECT_THAT(sale["dm"].ToText().Str(), testing::StartsWith("M"));
    EXPECT_THAT(sale["dc"].ToText().Str(), testing::StartsWith("C"));
}

TEST_F(GameServerTest, ABattleBringsTheSameOnBothSides) {
    const auto import = [this] { ProfileImport::ImportData(Profile()); };
    const UserProfile& player = *UserProfile::Inst();
    const auto chests = [] { return WriteRecord(ProfileMgr::BattleChestProfile()).Write(); };
    const MapBuildingRecordMgr& map = *MapBuildingRecordMgr::Inst();
    struct Case {
        GameMode mode;
        const char* posId;
        int result;
    };
    const Case cases[] = {
        {GameMode::Map_Defence, "a1", 1}, {GameMode::Map_Blitz, "a4", -1}, {GameMode::Map_Boss, "b1", 1}};
    for (const auto& [mode, posId, result] : cases) {
        import();
        const int gold = player.Gold(), diamonds = player.Diamond();
        const int kills = ProfileMgr::BattleRecordProfile().GenKillCnt;
        BattleStatus fought = WonBattle(mode, 1, posId);
        fought.Seed = 123;
        fought.Weapons = {{"M2", 3}, {"C1", 900}};
        fought.Events.back().Value = result;
        const auto planes = std::ssize(fought.Events) - 1;
        Json status = WriteRecord(fought);
        FightStatusDataMgr& battle = *FightStatusDataMgr::Inst();
        battle.AnalyseGameResult(BattleResultCalcSimulator::CalcResult(status));
        EXPECT_GT(battle.RewardGold, 0);
        const int exp = player.Exp();
        const std::string won = chests();
        const int missiles = WeaponRecordHelper::GetAmountLeft("M2");
        Fight(status);
        import();
        EXPECT_EQ(player.Exp(), exp) << posId;
        EXPECT_EQ(player.Gold(), gold + battle.RewardGold) << posId;
        EXPECT_EQ(player.Diamond(), diamonds + battle.RewardDiamond) << posId;
        EXPECT_EQ(chests(), won) << posId;
        EXPECT_EQ(WeaponRecordHelper::GetAmountLeft("M2"), missiles - 3);
        EXPECT_EQ(ProfileMgr::BattleRecordProfile().GenKillCnt, kills + planes);
        const auto* boss = dynamic_cast<const MapBuilding_Boss*>(map.GetMapBuilding(posId));
        EXPECT_EQ(boss ? boss->IsCaptured() : !map.GetMapBuilding(posId), result == 1) << posId;
    }
    EXPECT_EQ(player.Level(), 2) << "the diamonds of the new level were paid";
    EXPECT_EQ(map.ExtraBoxDic().size(), 1u);
    EXPECT_THAT(faults, IsEmpty());

    const int missiles = WeaponRecordHelper::GetAmountLeft("M2");
    Fight(Json::Object{
        {"GameMode", "Map_Blitz"}, {"MissionID", 1}, {"PosID", "a4"}, {"Weapon", Json::Object{{"M2", -50}}}});
    Fight(Json::Object{{"GameMode", "PHOTON_VER_1V1"}});
    import();
    EXPECT_EQ(WeaponRecordHelper::GetAmountLeft("M2"), missiles);
    EXPECT_THAT(faults, ElementsAre(HasSubstr("battle in a room")));
}

TEST_F(GameServerTest, WhatNoPageWouldAskIsRefused) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Gold": 9000000, "Diamond": 9000, "OwnerPlanes": ["C01"], "RawMat": {"T1": 99},
        "SpareEquipment": ["E_1_1_1_0", "E_2_1_1_0", "E_3_1_1_0"], "BattleChest": {"slots": {
        "s1": {"st": 2, "lg": 1, "q": 99, "sn": 86400, "t": 1600000000}}},
        "MapStatus": {"pos": {"a1": {"bt": 2, "code": "1_1"},
                              "b1": {"bt": 3, "code": "9_1", "state": 2, "res": "gold", "t2": 1000}}}}})");
    const Json won = Json::Object{{"GameMode", "Map_Defence"},
                                  {"MissionID", 30},
                                  {"PosID", "a1"},
                                  {"Events", Json::List{Json::Object{{"e", 50}, {"t", 9}, {"m", 1}}}}};
    const std::pair<const char*, Json::List> requests[] = {
        {"PurchasePlane", {"S01", 1, ""}}, {"PurchasePlane", {"C04", 1, ""}},
        {"PurchasePlane", {"S02", 2, ""}}, {"UpgradeTech", {"C01", 4}},
        {"UpgradeTech", {"S01", 1}},       {"InstallEquipment", {"S01", "E_1_1_1_0"}},
        {"CalcBattleResult", {won}},       {"CollectResource", {"b1", 1, 1000, "diamond"}},
        {"PurchaseWeaponV2", {"M6"}},
    };
    const Json before = Profile();
    for (const auto& [name, values] : requests) {
        faults.clear();
        Send({Request(name, values)});
        EXPECT_EQ(faults.size(), 1u) << name;
    }
    const Json after = Profile();
    for (const char* key :
         {"Gold", "Diamond", "OwnerPlanes", "OwnerTechnology", "SpareEquipment", "MapStatus"})
        EXPECT_EQ(after[key], before[key]);
}

TEST_F(GameServerTest, NobodyIsFasterThanTime) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Diamond": 0, "OwnerPlanes": ["C01"], "BattleChest": {"slots": {
        "s1": {"st": 1, "lg": 1, "q": 99, "sn": 86400}}}}})");
    const auto now = static_cast<double>(Time::UtcMilliseconds());
    const auto ask = [&](double time, const char* name, Json::List values) {
        const Json request = RequestAt(time, name, std::move(values));
        Time::Simulate(static_cast<int64_t>(now));
        Send({request});
    };
    ask(now, "UnlockBattleChest", {"s1"});
    ask(now + 86'400'000, "OpenBattleChest", {"s1", false});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("not enough diamond")));
}

TEST_F(GameServerTest, NobodyInventsBattles) {
    const Json before = Profile();
    const BattleStatus honest = WonBattle(GameMode::Map_Defence, 1, "a1");
    BattleStatus more = honest, better = honest, fewer = honest, online = honest, lucky = honest;
    lucky.Seed = -1;
    more.Events.push_back(honest.Events.front());
    better.Events.front().Value = 312;
    fewer.Events.erase(fewer.Events.begin());
    online.Events.push_back({.Code = ShootDownNpcPlane, .ShooterId = 7, .Worth = 312});
    for (const BattleStatus& invented : {more, better, fewer, online, lucky}) {
        faults.clear();
        Fight(WriteRecord(invented));
        EXPECT_THAT(faults, testing::SizeIs(1));
    }
    faults.clear();
    BattleStatus uninvited = honest;
    uninvited.GameMode = GameMode::ColSato;
    Fight(WriteRecord(uninvited));
    EXPECT_THAT(faults, ElementsAre(HasSubstr("has not joined")));
    EXPECT_EQ(Profile()["Gold"], before["Gold"]);

    faults.clear();
    BattleStatus counted = honest;
    counted.CritHits = counted.FightTime = 1'000'000'000;
    Fight(WriteRecord(counted));
    EXPECT_THAT(faults, IsEmpty());
    EXPECT_LE(Player(folders.root + "/players", "ana").Counted("TotalTime"), 3600);
}

TEST_F(GameServerTest, BattlesTakeTimeButABeginnerHasSomeInHand) {
    const auto fight = [this](bool isWon, int seconds, double secondsAgo = 0) {
        const Player ana(folders.root + "/players", "ana");
        const auto bases = ana.Get<MapStatus>().sites;
        const auto isEnemy = [](const auto& each) {
            return !dynamic_cast<const MapBuilding_Boss*>(each.second.building.Get());
        };
        const auto& [posId, site] = *std::ranges::find_if(bases, isEnemy);
        const auto& base = dynamic_cast<const MapBuilding_Common&>(*site.building);
        BattleStatus battle = WonBattle(base.GameMode, base.matchLevel, posId);
        if (!isWon) battle.Events = {{.Code = MissionResult, .Value = -1}};
        battle.FightTime = seconds;
        const double time = static_cast<double>(Time::UtcMilliseconds()) - secondsAgo * 1000;
        faults.clear();
        Send({RequestAt(time, "CalcBattleResult", {WriteRecord(battle)})});
        return faults.empty();
    };
    const auto pass = [](int seconds) { Time::Simulate(Time::UtcMilliseconds() + seconds * 1000); };
    Send({Request("Login", {})});
    for (int i = 0; i < 12; ++i) {
        EXPECT_TRUE(fight(false, 8)) << "he has crashed at once";
        pass(20);
    }
    pass(53);
    EXPECT_TRUE(fight(true, 40));

    constexpr int Week = 7 * 86'400;
    pass(Week);
    for (int i = 5; i > 0; --i)
        EXPECT_TRUE(fight(true, 170, Week - i * 200)) << "it has waited on his device";
    pass(36'000);
    int victories = 0;
    for (int i = 400; i > 0; --i) victories += fight(true, 40, i * 90);
    EXPECT_LT(victories, 15) << "he was away, and can't have fought";
}

/// Shortly before midnight his clock may say that it is tomorrow, but then not that it is today again.
TEST_F(GameServerTest, NobodyGoesBackToYesterday) {
    const int64_t midnight = DateTime(2027, 3, 5).UnixMilliseconds();
    const auto gold = [&] {
        Time::Simulate(midnight - 10'000);
        return Profile()["Gold"].Number().value_or(0);
    };
    const double before = gold();
    for (const int told : {20'000, -9000, 21'000, -8000}) {
        const auto time = static_cast<double>(midnight + told);
        const Json::List requests{RequestAt(time, "SharedPlaneSuccess", {}),
                                  RequestAt(time, "ReceiveDailyShareRwd", {})};
        Time::Simulate(midnight - 10'000);
        Send(requests);
    }
    EXPECT_EQ(gold(), before + 100);
}

TEST_F(GameServerTest, TravellersHaveNoDayTwice) {
    Time::Simulate(TimeManager::GetUnixTimeStamp(DateTime(2026, 1, 9).AddHours(12)) * 1000);
    Players players(folders.root + "/players");
    Player& ana = players.Open("ana", "phone");
    const auto dayAt = [&](int hours) {
        const auto login = Make<AccountRequests>();
        login->player = &ana;
        login->players = &players;
        login->form = {{"zoom", std::to_string(hours * 3600)}};
        login->Login();
        return ana.DayAt(static_cast<double>(Time::UtcMilliseconds()));
    };
    EXPECT_EQ(dayAt(-10), "2026-01-09");
    EXPECT_EQ(dayAt(13), "2026-01-10");
    EXPECT_EQ(dayAt(-10), "2026-01-10");
    EXPECT_EQ(dayAt(1000), "2026-01-10") << "there is no such zone";
}

TEST_F(GameServerTest, ChestsOfBattlesAreOpenedForAPrice) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Gold": 0, "Diamond": 20, "OwnerPlanes": ["C01"], "BattleChest": {"kc": 1, "slots": {
        "s1": {"st": 1, "lg": 1, "q": 22, "sn": 10800}, "s2": {"st": 1, "lg": 1, "q": 99, "sn": 1800}}},
        "MapStatus": {"box": {"b1": {"box": 23, "lg": 1}}}}})");
    const auto openAll = [this] {
        return Send(
            {Request("OpenBattleChest", {"s1", false}), Request("ReceiveMapExtraBox", {"b1"})})[0]["params"];
    };
    const Json emptied = Send({Request("OpenBattleChest", {"s2", true})})[0]["params"];
    EXPECT_THAT(emptied["BattleChest"].ToText().Str(), HasSubstr("\"kc\":0"));
    const Json profile = openAll();
    EXPECT_LT(profile["Diamond"].Number(), 20);
    EXPECT_GE(profile["Gold"].Number(), 140 + 112);
    EXPECT_THAT(profile["TempChestContent"].ToText().Str(), HasSubstr("\"tag\":\"fight\""));
    EXPECT_THAT(profile["Blueprint"].ToText().Str(), HasSubstr("C0"));
    EXPECT_THAT(faults, IsEmpty());
    openAll();
    EXPECT_THAT(faults, ElementsAre(HasSubstr("no chest in s1"), HasSubstr("no chest at b1")));
    EXPECT_FALSE(Profile().Contains("TempChestContent")) << "it is shown once";
}

TEST_F(GameServerTest, TheMapAlwaysHasSomethingToDo) {
    for (const auto& [level, stage] : {std::pair(1, 1), {5, 5}, {10, 10}, {60, 60}}) {
        const int exp = ExpDataMgr::Inst()->GetMinExp(level);
        const Text file =
            R"({"devices": ["phone"], "profile": {"id": 7, "MapStatus": {"boss": [1], "killedBoss": [1],
            "pos": {"a1": {"bt": 2, "code": "1_1"}, "b1": {"bt": 3, "code": "9_1", "state": 2}}}, "Exp": )";
        Files::Write(folders.root + "/players/ana.json", file + std::to_string(exp) + "}}");
        Send({Request("Login", {})});
        MapBuildingRecordMgr& map = *MapBuildingRecordMgr::Inst();
        ProfileImport::ImportData(Profile());
        std::set<GameMode> kinds;
        std::set<TerrainName> terrains;
        int bosses = 0;
        for (const auto& building : map.BuildingList()) {
            const auto* base = dynamic_cast<const MapBuilding_Common*>(building.Get());
            const auto* boss = dynamic_cast<const MapBuilding_Boss*>(base);
            if (!base || (boss && boss->IsCaptured())) continue;
            if (boss) {
                ++bosses;
                EXPECT_EQ(boss->matchLevel, 2);
                continue;
            }
            EXPECT_NEAR(base->matchLevel, stage, 1);
            kinds.insert(base->GameMode);
            terrains.insert(MapBuildingCfgMgr::Inst()->GetScene(base->posId));
        }
        EXPECT_EQ(kinds.size(), 6u) << stage;
        EXPECT_EQ(terrains.size(), 6u) << stage;
        EXPECT_EQ(bosses, stage > 1 ? 1 : 0) << stage;
    }
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(GameServerTest, BossesComeBackADayAfterTheLastOne) {
    const auto comesBack = [this](int level, double hoursAgo) {
        Json bosses = Json::List{};
        for (int boss = 1; boss <= level; ++boss) bosses.Append(boss);
        const double beaten = static_cast<double>(Time::UtcMilliseconds()) / 1000 - hoursAgo * 3600;
        const Json base =
            Json::Object{{"bt", 3}, {"code", Format("9_{0}", level)}, {"state", 2}, {"t1", beaten}};
        const Json map = Json::Object{{"boss", bosses},
                                      {"killedBoss", bosses},
                                      {"pos", Json::Object{{level < 33 ? "b1" : "b2", base}}}};
        const Json profile =
            Json::Object{{"id", 7}, {"Exp", ExpDataMgr::Inst()->GetMinExp(level)}, {"MapStatus", map}};
        Files::Write(folders.root + "/players/ana.json",
                     Json(Json::Object{{"devices", Json::List{"phone"}}, {"profile", profile}}).Write());
        Send({Request("Login", {})});
        ProfileImport::ImportData(Profile());
        int found = 0;
        for (const auto& building : MapBuildingRecordMgr::Inst()->BuildingList())
            if (const auto* boss = dynamic_cast<const MapBuilding_Boss*>(building.Get());
                boss && !boss->IsCaptured())
                found = boss->matchLevel;
        return found;
    };
    EXPECT_EQ(comesBack(12, 30), 0) << "the first round has one for each level";
    EXPECT_EQ(comesBack(33, 2), 0);
    EXPECT_THAT(comesBack(33, 30), testing::AllOf(testing::Ge(31), testing::Le(33)));
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(GameServerTest, EnemiesComeWhereThePlayerHasWonLeast) {
    Files::Write(folders.root + "/players/ana.json",
                 R"({"devices": ["phone"], "profile": {"id": 7, "MapStatus": {
        "pos": {"a18": {"bt": 2, "code": "1_1"}},
        "won": {"HL": 9, "HG": 9, "HM": 9, "XS": 1, "HY": 9, "DXG": 9}}}})");
    Send({Request("CalcBattleResult", {WriteRecord(WonBattle(GameMode::Map_Defence, 1, "a18"))})});
    const Json map = *Json::Parse(Profile()["MapStatus"].ToText());
    EXPECT_EQ(map["won"]["XS"].Number(), 2);
    EXPECT_TRUE(map["pos"].Contains("a19") && map["pos"].Contains("a20")) << map.Write();
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(GameServerTest, BasesAndPackagesPayWhatTheyHold) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Gold": 5,
        "MapStatus": {"pos": {"a1": {"bt": 2, "code": "1_1"},
                              "b1": {"bt": 3, "code": "9_1", "state": 2, "res": "gold", "t2": 1000}}},
        "RndBonusPkg": {"bonus": {"a2": 1, "a3": 8}}}})");
    const double later = (1000 + 1230) * 1000;
    Send({RequestAt(later, "CollectResource", {"b1", 1, 2200, "gold"}),
          RequestAt(later + 1, "CollectResource", {"b1", 1, 2200, "gold"}),
          Request("ReceiveRndBonusPackage", {"a2"}), Request("ReceiveRndBonusPackage", {"a3"})});
    const Json profile = Profile();
    EXPECT_EQ(profile["Gold"], Json(5 + 10 + 40));
    EXPECT_EQ(profile["Diamond"], Json(1));
    EXPECT_EQ(Json::Parse(profile["MapStatus"].ToText())->operator[]("pos")["b1"]["t2"].Number(), 2200);
    EXPECT_THAT(faults, IsEmpty());
    Send({Request("CollectResource", {"a1", 1, 2200, "gold"}), Request("ReceiveRndBonusPackage", {"a2"})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("not own the base at a1"), HasSubstr("no package at a2")));
}

TEST_F(GameServerTest, DoctorGhostPaysForTheBestWave) {
    const auto attack = [&](int wave) {
        Send({Request("RecordAttackDrGhost", {0})});
        Fight(WriteRecord(PassedWaves(wave)));
    };
    const auto import = [this] { ProfileImport::ImportData(Profile()); };
    GM_DrGhostProfile& ghost = ProfileMgr::GM_DrGhostProfile();
    import();
    EXPECT_FALSE(ghost.HasBox());
    attack(7);
    attack(3);
    Fight(WriteRecord(PassedWaves(12)));  // he has not begun this battle
    import();
    EXPECT_EQ(ghost.MaxWave(), 7);
    EXPECT_EQ(ghost.GetBoxLevel(), 7);
    const int gold = UserProfile::Inst()->Gold();
    Send({Request("ReceiveDrGhostBox", {})});
    import();
    EXPECT_GT(UserProfile::Inst()->Gold(), gold);
    EXPECT_FALSE(ghost.HasBox());
    EXPECT_EQ(ghost.MaxWave(), 7);
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(GameServerTest, OfficersPayForTheirStagesOnce) {
    const DateTime wednesday(2026, 1, 7);
    const double open = TimeManager::GetUnixTimeStamp(wednesday.AddSeconds(11 * 3600)) * 1000;
    const double over = open + 20 * 3600 * 1000.0;
    const auto import = [this] { ProfileImport::ImportData(Profile()); };
    GM_LtGenVictorProfile& victor = ProfileMgr::GM_LtGenVictorProfile();
    Files::Write(folders.root + "/players/ana.json",
                 R"({"devices": ["phone"], "profile": {"id": 7, "OwnerPlanes": ["C01"],
        "MedalRecord": {"best": {"max": 150}},
        "ActivityMode": {"ColSato": {"st": 1, "prd": 1, "wk": "2026-01-05", "stg": 4}}}})");
    Send({RequestAt(open, "JoinLtGenVictor", {}), RequestAt(open + 1, "ReceiveColSatoStageReward", {2})});
    import();
    EXPECT_TRUE(victor.IsJoined());
    EXPECT_EQ(victor.GetActiveWeekStr(), "2026-01-05");
    EXPECT_EQ(UserProfile::Inst()->Gold(), 1000);
    EXPECT_EQ(ProfileMgr::GM_ColSatoProfile().GetStageRewardStatus(2), StageRewardStatus::Received);
    EXPECT_EQ(ProfileMgr::GM_ColSatoProfile().GetStageRewardStatus(4), StageRewardStatus::Achieved);
    EXPECT_THAT(faults, IsEmpty());

    Send({RequestAt(open + 2, "ReceiveColSatoStageReward", {2}),
          RequestAt(open + 3, "ReceiveColSatoStageReward", {3}),
          RequestAt(open + 4, "ReceiveLtGenVictorBox", {}), RequestAt(open + 5, "JoinLtGenVictor", {})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("stage 2"), HasSubstr("stage 3"), HasSubstr("no chest"),
                                    HasSubstr("joined already")));
    faults.clear();

    Send({RequestAt(over, "ReceiveLtGenVictorBox", {}), RequestAt(over + 1, "ResetLtGenVictor", {}),
          RequestAt(over + 2, "ResetColSato", {})});
    import();
    EXPECT_GT(UserProfile::Inst()->Gold(), 1000);
    EXPECT_FALSE(victor.IsJoined());
    EXPECT_EQ(ProfileMgr::GM_ColSatoProfile().Stage(), 0) << "the next period begins anew";
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(GameServerTest, ABattleAgainstAnOfficerCountsThoughHisPeriodHasEndedMeanwhile) {
    Files::Write(folders.root + "/players/ana.json",
                 R"({"devices": ["phone"], "profile": {"id": 7, "OwnerPlanes": ["C01"],
        "ActivityMode": {"ColSato": {"st": 1, "prd": 1, "wk": "2026-01-05"}}}})");
    const double end = TimeManager::GetUnixTimeStamp(DateTime(2026, 1, 7)) * 1000, hour = 3600 * 1000.0;
    BattleStatus battle;
    battle.GameMode = GameMode::ColSato;
    battle.MissionID = 1;
    battle.Events = {{.Code = MissionResult, .Value = -1}};
    Send({RequestAt(end + hour, "CalcBattleResult", {WriteRecord(battle)})});
    EXPECT_THAT(faults, IsEmpty());
    Send({RequestAt(end + 25 * hour, "CalcBattleResult", {WriteRecord(battle)})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("has not joined")));
}

TEST_F(GameServerTest, AnEventIsPaidForAndBringsItsChestOnce) {
    // This is a Friday.
    const double open = TimeManager::GetUnixTimeStamp(DateTime(2026, 1, 9).AddHours(11)) * 1000;
    const double hour = 3600 * 1000.0;
    const auto import = [this] { ProfileImport::ImportData(Profile()); };
    const auto& cup = ProfileMgr::CommonPayActivityProfile().GetActModeRecord(ActMode::C_2v2);
    const int price = cup.Ticket()->price.costValue;
    const auto fight = [&](std::initializer_list<int> outcomes) {
        Player ana(folders.root + "/players", "ana");
        for (const int outcome : outcomes) PaidEvents(ana).CountBattle("C_2v2", outcome, open / 1000 + 600);
        ana.Save();
    };
    Files::Write(
        folders.root + "/players/ana.json",
        Format(R"({{"devices": ["phone"], "profile": {{"id": 7, "Gold": {0}, "OwnerPlanes": ["C01"]}}}})",
               price));
    const Json join = RequestAt(open, "JoinCommonPayActivity", {"C_2v2"});
    Send({join});
    Send({join, RequestAt(open + 1, "JoinCommonPayActivity", {"C_2v2"}),
          RequestAt(open + 2, "ReceiveCommonPayActivity", {"C_2v2"}),
          RequestAt(open + 3, "JoinCommonPayActivity", {"S_2v2"}),
          RequestAt(open + 4, "JoinLTAct", {"Map_Duel"})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("joined already"), HasSubstr("no chest"), HasSubstr("not open"),
                                    HasSubstr("that players can join")));
    faults.clear();
    import();
    EXPECT_EQ(UserProfile::Inst()->Gold(), price) << "the first time is free";

    fight({1, -1, 1, 0, -1});
    import();
    EXPECT_FALSE(cup.IsRunOver()) << "a draw is no defeat";
    fight({-1, 1, -1});
    import();
    EXPECT_EQ(cup.SuccessCnt(), 3) << "he fought already when others lost his last battle";
    EXPECT_EQ(cup.FailCnt(), 3);
    const Json take = RequestAt(open + hour, "ReceiveCommonPayActivity", {"C_2v2"});
    Send({take});
    import();
    const int gold = UserProfile::Inst()->Gold();
    EXPECT_GT(gold, price);
    Send({take, RequestAt(open + hour + 1, "JoinCommonPayActivity", {"C_2v2"})});
    import();
    EXPECT_EQ(UserProfile::Inst()->Gold(), gold - price);
    EXPECT_EQ(cup.SuccessCnt(), 0);
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(GameServerTest, CountsWhatATaskAsksFor) {
    // The tasks are to win two missions, to shoot down eight planes, and to raise a plane by a level.
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 60,
        "Gold": 900, "OwnerPlanes": ["C01"], "Blueprint": {"C01": 10},
        "MapStatus": {"pos": {"a1": {"bt": 2, "code": "2_1"}, "a2": {"bt": 2, "code": "2_1"}}}, "CommonTask": {"slot": {
        "s1": {"id": 1, "itv": 600, "rwd": "gold:100"}, "s2": {"id": 3, "rwd": "gold:1"}, "s3": {"id": 18, "rwd": "T1:3"}}}}})");
    const auto tasks = [this] { return *Json::Parse(Profile()["CommonTask"].ToText()); };
    const auto score = [this] { return (*Json::Parse(Profile()["ScoreChest"].ToText()))["score"]; };
    const auto fight = [](int result, const char* posId) {
        BattleStatus duel = WonBattle(GameMode::Map_Duel, 1, posId);
        if (result < 0) duel.Events = {{.Code = MissionResult, .Value = result}};
        return WriteRecord(duel);
    };
    Send({Request("CalcBattleResult", {fight(1, "a1")}), Request("CalcBattleResult", {fight(-1, "a2")}),
          Request("UpgradePlaneLevel", {"C01"})});
    EXPECT_EQ(tasks()["slot"]["s1"]["cur"], Json(1));
    EXPECT_EQ(tasks()["slot"]["s2"]["cur"], Json(3));
    EXPECT_EQ(tasks()["slot"]["s3"]["cur"], Json(1));
    Send({Request("ReceiveCommonTaskReward", {"s1"}), Request("RequestRefreshCommonTask", {"s1"})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("no reward in s1"), HasSubstr("no new task yet for s1")));

    faults.clear();
    const double gold = *Profile()["Gold"].Number();
    Send({Request("CalcBattleResult", {fight(1, "a2")})});
    const double won = *Profile()["Gold"].Number();
    EXPECT_GT(won, gold);
    constexpr double Now = 1e12;
    Send({RequestAt(Now, "ReceiveCommonTaskReward", {"s1"})});
    EXPECT_EQ(Profile()["Gold"], Json(static_cast<int64_t>(won) + 100));
    EXPECT_EQ(score(), Json(10));
    Send({RequestAt(Now + 599'000, "RequestRefreshCommonTask", {"s1"})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("no new task yet")));
    Send({RequestAt(Now + 600'000, "RequestRefreshCommonTask", {"s1"})});
    EXPECT_NE(tasks()["slot"]["s1"]["id"], Json(1)) << "another one";
    EXPECT_EQ(tasks()["slot"]["s1"]["rcv"].Number(), 0);

    Send({RequestAt(Now, "ManualReplaceCommonTask", {"s2"}),
          RequestAt(Now, "ManualReplaceCommonTask", {"s1"})});
    EXPECT_NE(tasks()["slot"]["s2"]["id"], Json(3));
    EXPECT_THAT(faults.back(), HasSubstr("has replaced a task today"));
}

TEST_F(GameServerTest, GivesGiftsAndFillsAChest) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 60,
        "Gold": 0, "OwnerPlanes": ["C01"], "ScoreChest": {"score": 85, "target": 100, "id": 63},
        "FreeChest": {"day": "1970-01-01", "chest": {"1": {"rwd": "gold:1"}}}}})");
    const auto record = [this](const char* key) { return *Json::Parse(Profile()[key].ToText()); };
    const Json gifts = record("FreeChest")["chest"];
    EXPECT_EQ(gifts.Size(), 4u) << "those of today";
    constexpr double Now = 1e12, Interval = 900'000;
    Send({RequestAt(Now, "ReceiveFreeChest", {1}), RequestAt(Now, "ReceiveFreeChest", {2})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("gift 2 is not next")));
    EXPECT_GT(Profile()["Gold"].Number(), 50);
    const Json blueprints = Send({RequestAt(Now + Interval, "ReceiveFreeChest", {2}),
                                  RequestAt(Now + 2 * Interval, "ReceiveFreeChest", {3})});
    EXPECT_THAT(blueprints[1]["params"]["_EtcRwd"].ToText().Str(), HasSubstr("\"_tag\":\"dailyGift\""));
    EXPECT_THAT(Profile()["Blueprint"].ToText().Str(), HasSubstr(":2}")) << "of one plane";

    const Json opened = Send({Request("ReceiveScoreChest", {})})[0]["params"];
    EXPECT_THAT(opened["TempChestContent"].ToText().Str(), HasSubstr("\"tag\":\"score\""));
    EXPECT_EQ(record("ScoreChest")["score"], Json(0));
    Send({Request("ReceiveScoreChest", {})});
    EXPECT_THAT(faults.back(), HasSubstr("the score chest is not full"));
}

TEST_F(GameServerTest, EachDayInTheGamePaysOnce) {
    const DateTime first = DateTime(2026, 12, 30).AddHours(10);  // a Wednesday
    const auto ask = [&](double days, const char* request, const Json::List& values) {
        const double time = TimeManager::GetUnixTimeStamp(first.AddDays(days)) * 1000;
        return Send({RequestAt(time, request, values)});
    };
    const auto at = [&](double days, const char* request, int day) { return ask(days, request, {day}); };
    const auto given = [](const Json& replies) { return replies[1]["params"]["_OARwd"].ToText().Str(); };
    const Json begins = at(0, "ReceiveRegisterReward", 1);
    EXPECT_EQ(given(begins), R"({"JB":300})");
    EXPECT_EQ(begins[0]["params"]["Gold"], Json(1800));
    for (const auto& [days, day] : {std::pair{0.1, 1}, {0.2, 2}, {1.0, 3}})
        EXPECT_EQ(at(days, "ReceiveRegisterReward", day)[1]["params"][0], Json("LoginRewardGone"));
    for (int day = 2; day <= 6; ++day) EXPECT_NE(given(at(day - 1, "ReceiveRegisterReward", day)), "");
    EXPECT_THAT(given(at(6, "ReceiveRegisterReward", 7)), HasSubstr("{\"BX-65\":{"));
    EXPECT_THAT(faults, IsEmpty());

    at(7, "ReceiveSignInRwd", 1);  // the next week begins on the twelfth day
    EXPECT_THAT(faults, ElementsAre(HasSubstr("have not begun")));
    for (int day = 1; day <= 7; ++day) EXPECT_NE(given(at(11 + day, "ReceiveSignInRwd", day)), "") << day;
    const auto profile = [](const Json& replies) { return replies[0]["params"]["OAProfile"].ToText().Str(); };
    EXPECT_THAT(profile(ask(19, "RefreshSignInRwd", {})), HasSubstr(R"("week":"2027-01-18")"));
    EXPECT_EQ(at(19, "ReceiveSignInRwd", 8)[1]["params"][0], Json("LoginRewardGone"));
    EXPECT_NE(given(at(19, "ReceiveSignInRwd", 1)), "");
}

TEST_F(GameServerTest, ABulletinPaysOnce) {
    double time = 1798200000000;
    const auto ask = [&](int bulletin) {
        return Send({RequestAt(time += 1000, "CheckBulletin", {bulletin})});
    };
    EXPECT_EQ(ask(2)[1]["params"]["_OARwd"], Json(R"({"ZS":20})"));
    for (const int bulletin : {2, 1, 99}) EXPECT_EQ(ask(bulletin)[1]["params"][0], Json("BulletinGone"));
}

TEST_F(GameServerTest, GivesAllThatActivitiesCanPromise) {
    const auto request = Make<AccountRequests>();
    Player ana(folders.root + "/players", "ana");
    ana.Set("GameEtc", "F160", 1);
    request->player = &ana;
    for (const auto& [promised, given] : std::vector<std::pair<const char*, const char*>>{
             {"R-JB:5,R-XP:2,R-A1:3,R-AX:1,R-JB:1", R"(\{"JB":6,"XP":2,"DJ":\{"A1":3\},"AX":1\})"},
             {"MK-LV:2", R"(\{"DJ":\{"P[1-6]":2\}\})"},
             {"LJ-LV-2:4", R"(\{"DJ":\{"[ABCD]2":4\}\})"},
             {"LJ-ID-C1:4", R"(\{"DJ":\{"C1":4\}\})"},
             {"LT-LV-B:3", R"(\{"LT":\{"B[0-9]+":3\}\})"},
             {"LT-ID-C01:3", R"(\{"LT":\{"C01":3\}\})"},
             {"DD-DDM3:8,JP-JPC2:9", R"(\{"DD":\{"M3":8\},"JP":\{"C2":9\}\})"},
             {"CKey:2,VIP-3:1", R"(\{"CKey":2,"VIP":3\})"},
             {"FJ-ID-C02:1", R"(\{"FJ":"C02"\})"},
             {"AV-31:1", R"(\{"AV":31\})"},
             {"AV-31:1", R"(\{"JB":500\})"},  // he has it, so he gets its price
             {"E-E_2:1", R"(\{"E":\{"E_2_[0-9_]+":1\}\})"},
             {"BX-12:1", R"(\{"BX-12":\{("CKey":1,)?"JB":.*\}\})"},  // some chests have a key
             {"CKey:2,BX-12:1", R"(\{"BX-12":\{"CKey":[23],"JB":.*\}\})"},
         }) {
        request->replies.clear();
        ActivityReward::Give(*request, promised);
        EXPECT_THAT(request->replies.at(0)["params"]["_OARwd"].ToText().Str(), testing::MatchesRegex(given));
    }
    EXPECT_TRUE(ana.OwnsPlane("C02"));
    EXPECT_THROW(ActivityReward::Give(*request, "R-JB"), Error);
}

TEST_F(GameServerTest, TheMarketSellsWhatAPlayerCanUseUntilTheNextOne) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Gold": 9000, "Diamond": 100, "OwnerPlanes": ["C01"], "Weapon": {}}})");
    const auto market = [this] { return *Json::Parse(Profile()["MarketCurList"].ToText()); };
    Send({Request("Login", {})});
    const Json first = market();
    const Text missile = first.Contains("Missile-M6") ? "M6" : "M7", next = missile == "M6" ? "M7" : "M6";
    EXPECT_TRUE(first.Contains("CAD-C01"));
    for (const auto& [key, offer] : first.Members())
        EXPECT_FALSE(key.starts_with("P-") || key.starts_with("E-")) << key << " is of no use to a beginner";

    const int price = static_cast<int>(*first["Missile-" + missile]["cost"].Number());
    const Json bought = Send({Request("MarketPurchase", {"Missile-" + missile}),
                              Request("MarketPurchase", {"Missile-" + missile})});
    EXPECT_EQ(bought[1]["method"], "MarketPurchaseSuccess");
    EXPECT_EQ(Profile()["Diamond"], Json(100 - price - 2 * price));
    EXPECT_EQ((*Json::Parse(Profile()["Weapon"].ToText()))[missile], Json(80));
    EXPECT_THAT(faults, IsEmpty());
    for (const Text& key : {"Missile-" + next, Text("Missile-M2")}) Send({Request("MarketPurchase", {key})});
    EXPECT_EQ(faults.size(), 2u);

    EXPECT_EQ(Send({Request("MarketFresh", {})})[1]["method"], "MarketFreshFail") << "it is too early";
    Time::Simulate(Time::UtcMilliseconds() + 86'400'000);
    EXPECT_EQ(Send({Request("MarketFresh", {})})[1]["method"], "MarketFreshSuccess");
    EXPECT_TRUE(market().Contains("Missile-" + next)) << "each comes every other day";
}

TEST_F(GameServerTest, PlayersWearOnlyWhatTheyHave) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Gold": 700, "Diamond": 200, "OwnerPlanes": ["C01"], "GameEtc": {"F160": 1}}})");
    Send({Request("Login", {})});
    EXPECT_NE(Profile()["UserAvatar"].ToText(), "") << "everybody has a face";
    const Text forVips = "23", flag = "31";
    EXPECT_EQ(Send({Request("PurchaseAvatar", {forVips})})[1]["params"][0], Json("NeedVIP"));
    for (const Text& missing : {flag, forVips, Text("999"), Text("")})
        Send({Request("ChangeAvatar", {missing})});
    Send({Request("PurchaseAvatar", {"999"})});
    EXPECT_EQ(faults.size(), 5u);
    EXPECT_EQ(Profile()["Gold"], Json(700));

    faults.clear();
    Send({Request("PurchaseAvatar", {flag}), Request("ChangeAvatar", {flag})});
    EXPECT_THAT(faults, IsEmpty());
    EXPECT_EQ(Profile()["UserAvatar"], Json(flag));
    Send({Request("PurchaseAvatar", {flag})});
    EXPECT_EQ(Profile()["Gold"], Json(200)) << "nobody pays twice";
    EXPECT_EQ(Profile()["OwnAvatar"], Json(R"(["31"])"));
}

TEST_F(GameServerTest, GoldAndMembershipsHaveTheirPrice) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 0,
        "Gold": 0, "Diamond": 60, "OwnerPlanes": ["C01"]}})");
    Send({Request("GoldExchange", {"1", "Default"}), Request("GoldExchange", {"9", "Default"})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("no pack of gold 9")));
    EXPECT_EQ(Profile()["Gold"], Json(1000));
    const double now = std::floor(static_cast<double>(Time::UtcMilliseconds()) / 1000);
    const Json vip =
        Send({Request("PurchaseVip", {1}), Request("PurchaseVip", {1}), Request("PurchaseVip", {1})});
    EXPECT_EQ(vip[1]["params"]["_PVip"].Number(), 1);
    EXPECT_THAT(faults.back(), HasSubstr("not enough diamond"));
    EXPECT_NEAR(*Profile()["Vip"].Number(), now + 2 * 86400, 300) << "one follows the other";
}

/// This must hold for players of every level, and for those who have next to nothing.
TEST_F(GameServerTest, EveryPlayerHasThreeTasksAndCanReplaceEach) {
    for (const int level : {3, 5, 6, 9, 10, 14, 15, 20, 21, 27, 28, 60})
        for (const char* slot : {"s1", "s2", "s3"}) {
            const Json profile = Json::Object{
                {"id", 7}, {"Exp", ExpDataMgr::Inst()->GetMinExp(level)}, {"OwnerPlanes", Json::List{"C01"}}};
            Files::Write(folders.root + "/players/ana.json",
                         Json(Json::Object{{"devices", Json::List{"phone"}}, {"profile", profile}}).Write());
            Send({Request("Login", {}), Request("ManualReplaceCommonTask", {slot})});
            EXPECT_EQ((*Json::Parse(Profile()["CommonTask"].ToText()))["slot"].Size(), 3u) << level;
        }
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(GameServerTest, APlayerIsReportedOnceByEachOther) {
    const int ana = static_cast<int>(Profile()["id"].Number().value());
    Players players(folders.root + "/players");
    const int ben = players.Open("ben", "tablet").Number("id");
    players.Save();
    for (const int id : {ben, ben, ana, -3})
        EXPECT_NE(Send({Request("ReportUser", {id})})[1]["method"], "ProcessError") << id;
    EXPECT_EQ(Send({Request("ReportUser", {12})})[1]["method"], "ProcessError") << "there is no such player";
    const auto file = Json::Parse(*Files::Read(folders.root + "/players/ben.json"));
    EXPECT_EQ((*file)["reporters"], Json(Json::List{ana}));
}

/// Finds misspelt names of requests, which otherwise only players would notice.
TEST_F(GameServerTest, AllThatTheGameAsksIsKnown) {
    const std::string game = Files::InstalledFolder() + "/../../game/";
    const Regex call(R"([Rr]equest(WithoutMask)?\((true, |false, )?\s*"\K\w+(?="))");
    std::set<std::string> unknown;
    for (const auto& file : Files::ListAll(game))
        for (const Text& name : call.FindAll(*Files::Read(game + file)))
            if (!Requests::FeatureOf(name)) unknown.insert(name);
    EXPECT_THAT(unknown, IsEmpty());
}
