/*
 * Sends batches to the server as a device would and checks the replies, the saved player files and
 * the logged faults. A test that needs a certain player writes ana.json before the first request;
 * otherwise the server starts him by itself. One test goes the other way round: it lets the game's
 * own managers buy and install things, catches the requests they make, replays these to the server
 * and compares both states. The last one sends nothing and searches the game's sources for names
 * of requests.
 */
#include "localserver/GameServer.h"

#include <set>

#include "engine/data/Regex.h"
#include "engine/data/Texts.h"
#include "engine/scene/Time.h"
#include "game/common/DeviceSignature.h"
#include "game/common/Identifys.h"
#include "game/config/CfgDataCollection.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/hangar/TechCfgData.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/player/ProfileImport.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/ServerHelper.h"
#include "game/store/CostHelper.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "game/weapons/WeaponPriceMgr.h"
#include "game/weapons/WeaponRecordHelper.h"
#include "localserver/Requests.h"
#include "localserver/player/Players.h"
#include "tests/game/SentRequests.h"
#include "tests/game/player/GameServerFixture.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct GameServerTest : GameServerFixture {};

}  // namespace

TEST_F(GameServerTest, ARepeatedRequestIsKnownHoweverManyWait) {
    // The upgrade is the oldest of 300 requests, so remembering just the latest few would not be
    // enough: sent again, it would raise the plane to level 3.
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
    // Makes the server remember a hundred other requests of this device, dated a minute back, and
    // sets the diamonds to 1000. It changes the player's stored data directly, so Save has to come
    // last.
    const auto doMuch = [this] {
        Player ana(folders.root + "/players", "ana");
        std::vector<Devices::Answered> deeds;
        for (int i = 0; i < 100; ++i)
            deeds.push_back({std::to_string(i), static_cast<double>(Time::UtcMilliseconds() - 60'000), {}});
        ana.Devices().Remember("phone", deeds, 1);
        ana.Set("Diamond", 1000);
        ana.Save();
    };
    const Json kept = next();
    const auto gold = buy(kept);
    EXPECT_EQ(buy(kept), gold);
    doMuch();
    // A hundred other requests have been remembered since this one was done, and it still must not
    // bring gold again.
    EXPECT_EQ(buy(kept), gold);

    const int64_t today = Time::UtcMilliseconds();
    // 400 days are 34,560,000,000 ms, more than 32 bits hold, hence the LL. What is remembered
    // from here on is dated far ahead of the day to which the clock returns below.
    Time::Simulate(today + 400LL * 86'400'000);
    for (int i = 0; i < 2; ++i) doMuch();
    const auto later = buy(next());
    Time::Simulate(today);
    // This request is dated more than a year before the last one that was done, and yet it has to
    // be carried out, so the gold must rise.
    EXPECT_GT(buy(next()), later) << "a wrong date locks nobody out";
}

TEST_F(GameServerTest, ALongBatchLetsOthersPassAndIsDoneOnce) {
    // Hands back the first answer without following goOn, so that the test decides in which order
    // the batches go on.
    const auto ask = [this](const Json::List& requests, const char* player) {
        return server.Handle({.fields = {{"RPCData", Envelope(requests, player, "phone")}}});
    };
    const Json::List login{Request("Login", {})};
    Json::List many;
    for (int i = 0; i < 50; ++i) many.push_back(Request("GetTopPlayersLeaderboard", {}));
    for (int i = 0; i < 9000; ++i) many.push_back(i % 2);  // nonsense
    // The exchange is the last of 9051 entries, so its gold shows that the batch was worked
    // through to the end.
    many.push_back(Request("GoldExchange", {"1", ""}));
    const Json gold = Send(login)[0]["params"]["Gold"];
    const std::string file = folders.root + "/players/ana.json";
    const size_t size = Files::Read(file)->size();
    // The same batch starts a second time before the first is done, as when a device loses
    // patience and asks again.
    HttpServer::Answer first = ask(many, "ana"), again = ask(many, "ana");
    EXPECT_TRUE(first.goOn && again.goOn);
    // Both long batches are still unfinished here, and another player gets his whole answer in one
    // step.
    EXPECT_EQ(Replies(ask(login, "ben").body)[0]["method"], "UpdateProfile");
    while (first.goOn || again.goOn)
        for (HttpServer::Answer* answer : {&first, &again})
            if (answer->goOn) *answer = answer->goOn();
    for (const HttpServer::Answer& answer : {first, again}) {
        const Json replies = Replies(answer.body);
        // Both answers must show 1000 more than at the login. If each batch did the exchange, one
        // of them would show 2000 more.
        EXPECT_EQ(replies[0]["params"]["Gold"].Number(), *gold.Number() + 1000);
        EXPECT_EQ(replies[1]["method"], "UpdateTopPlayersLeaderboardResult");
        const auto isRefusal = [](const Json& reply) { return reply["method"] == "ProcessError"; };
        EXPECT_EQ(std::ranges::count_if(replies.Items(), isRefusal), 1) << "nobody reads that much at once";
        // There were 50 questions for the leaderboard alone, so equal questions must not get a
        // reply each.
        EXPECT_LT(replies.Size(), 50u);
    }
    // The file may grow by less than 1000 bytes, so the 9000 senseless entries cannot have been
    // remembered there one by one.
    EXPECT_LT(Files::Read(file)->size(), size + 1000);
}

TEST_F(GameServerTest, ADamagedJournalLocksNobodyOut) {
    const Json before = Profile()["Gold"];
    const std::string journal = folders.root + "/players/changes.journal";
    // An empty journal, one that breaks off in the middle of a text, and one that is valid JSON
    // but a list instead of an object.
    for (const char* damaged : {"", "{\"ana.json\": \"{}", "[]"}) {
        Files::Write(journal, damaged);
        EXPECT_EQ(Profile()["Gold"], before);
        // The unreadable text is put aside unchanged and not thrown away. The next round replaces
        // it with its own.
        EXPECT_EQ(Files::Read(journal + ".damaged"), damaged);
        EXPECT_THAT(faults, Contains(HasSubstr("changes.journal")));
        // Without this, the fault of the first round would satisfy the check in the later ones.
        faults.clear();
    }
}

TEST_F(GameServerTest, WhoKnowsOnlyTheIdsIsNotThePlayer) {
    const auto isAnswered = [this](const char* signedWith) {
        // With nullptr the secret is absent, and Send then leaves out both the signature and the
        // secret.
        secret = signedWith;
        return Send({Request("UpdateUserProfile", {})})[0]["method"] == "UpdateProfile";
    };
    EXPECT_TRUE(isAnswered(nullptr)) << "he has played before there were secrets";
    // The order of these calls matters: the first signed request ties the secret to the device.
    // After that, another secret is refused, and so is none at all, although none was enough one
    // line above.
    EXPECT_TRUE(isAnswered("of his phone"));
    EXPECT_TRUE(isAnswered("of his phone"));
    EXPECT_FALSE(isAnswered("of a thief"));
    EXPECT_FALSE(isAnswered(nullptr));
    const Player ana(folders.root + "/players", "ana");
    // A signature holds for one room number and one purpose. One for room 8, one made by OfBatch
    // from the same "7", and an absent one do not open room 7.
    EXPECT_TRUE(ana.Devices().HasSignedRoomNumber("7", DeviceSignature::OfRoomNumber("of his phone", "7")));
    EXPECT_FALSE(ana.Devices().HasSignedRoomNumber("7", DeviceSignature::OfRoomNumber("of his phone", "8")));
    EXPECT_FALSE(ana.Devices().HasSignedRoomNumber("7", DeviceSignature::OfBatch("of his phone", "7")));
    EXPECT_FALSE(ana.Devices().HasSignedRoomNumber("7", {}));
}

TEST_F(GameServerTest, AGuestOfSomebodyElseIsNotServed) {
    // The server tells its identity at this path. A guest sends the id made from it as the host,
    // and the server compares this with its own.
    const std::string identity = server.Handle({.path = std::string(GameServer::IdentityPath)}).body;
    const auto answer = [this](const Text& host) {
        const Text data = Envelope({Request("Login", {})}, "ana", "phone");
        return server.Handle({.fields = {{"host", host}, {"RPCData", data}}}).status;
    };
    EXPECT_EQ(answer(Identifys::HostId(identity)), 200);
    EXPECT_EQ(answer(Identifys::HostId("ben's")), ServerHelper::OtherServer);
}

TEST_F(GameServerTest, WhoHasCopiedTheHostsFilesBecomesSomebodyElse) {
    const auto logIn = [this](bool isAtHome, const char* user, const char* device) {
        const Text data = Envelope({Request("Login", {})}, user, device);
        HttpServer::Answer answer = server.Handle({.fields = {{"RPCData", data}}, .isFromHere = isAtHome});
        while (answer.goOn) answer = answer.goOn();
        return Replies(answer.body)[0];
    };
    constexpr bool home = true, network = false;
    // Each call depends on the ones before it: as long as ana has not logged in at the server's
    // own machine, she may come over the network under this name.
    EXPECT_EQ(logIn(network, "ana", "pc")["method"], "UpdateProfile") << "she doesn't play here";
    EXPECT_EQ(logIn(home, "ana", "pc")["method"], "UpdateProfile");
    // Now ana has played at home on this very device, so the same names from the network are taken
    // for a copy and get a new user id. The last two calls show that both can go on under their
    // own ids.
    const Json copy = logIn(network, "ana", "pc");
    ASSERT_EQ(copy["method"], "SwitchAccountSuccess");
    const Text guest = copy["params"]["UserId"].ToText();
    EXPECT_EQ(logIn(network, guest.Str().c_str(), "pc")["method"], "UpdateProfile");
    EXPECT_EQ(logIn(home, "ana", "pc")["method"], "UpdateProfile");
}

TEST_F(GameServerTest, NobodyStoresLongTextsAsHisDevice) {
    const std::string endless(100'000, 'W');
    // The secret is still absent here, so the device's name alone is too long. The second attempt
    // has a short name and an endless secret. Neither may leave a player file behind.
    EXPECT_ANY_THROW(Send({Request("Login", {})}, endless.c_str()));
    secret = endless;
    EXPECT_ANY_THROW(Send({Request("Login", {})}));
    EXPECT_FALSE(Files::Exists(folders.root + "/players/ana.json"));
}

TEST_F(GameServerTest, WhatCannotBeDoneIsSaidAndUndone) {
    // The misspelt name is meant. The profile is the first reply even when a request fails, so the
    // refusal is the second.
    EXPECT_EQ(Send({Request("UpgradePlaneLevl", {"C01"})})[1]["method"], "ProcessError");
    EXPECT_THAT(faults, ElementsAre(HasSubstr("UpgradePlaneLevl")));
    for (const char* name : {"Reply", "FeatureOf", ""}) EXPECT_FALSE(Requests::FeatureOf(name)) << name;
    const Json before = Profile()["Gold"];
    faults.clear();
    // A value of the wrong type, a missing value, and a plane that he owns already. There are
    // three faults in this order, so one failure does not stop the rest of the batch.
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
    // All that the purchases below can change goes into one text, so a single comparison covers it
    // and a failure shows the difference.
    const EquipRecordMgr& equipment = *EquipRecordMgr::Inst();
    const UserProfile& player = *UserProfile::Inst();
    const auto listed = [](const std::vector<Text>& pieces) { return ToText(pieces); };
    Text state = Format("{0} exp, {1} gold, {2} diamonds", player.Exp(), player.Gold(), player.Diamond());
    for (const CostType type : {CostType::T1, CostType::AX, CostType::B1, CostType::P1, CostType::P3})
        state += Format(", {0} {1}", CostHelper::GetOwnVal(type), type);
    for (const char* weapon : {"M2", "M3", "C2"})
        state += Format(", {0} {1}", WeaponRecordHelper::GetAmountLeft(weapon), weapon);
    // The seconds left depend on the clock, so two states can be compared only if both are taken
    // at the same server time.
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
    // Replaces the game's data with what the server has stored. The clock is set after that,
    // because asking for the profile moves the time on.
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
    // He has five M2 already, while M3 and C2 are the weapons named in the profile's discount.
    for (const char* weapon : {"M2", "M3", "M3", "M3", "M3", "C2"}) buy(weapon);

    // Here the payment and the change are two separate calls, while the server has to arrive at
    // both from the requests.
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
    // The profile has two of this piece and one is in the plane now, so one is left in the store.
    equipment.ReclaimEquipment("E_1_1_2_0");

    for (int i = 0; i < 2; ++i) {
        pay(PremiumDataMgr::Inst()->GetPremium(3)->Price);
        PremiumRecordMgr::Inst()->PurchasePremium(3);
    }

    for (const Text& request : sent.Take()) {
        // A caught request is one text: two leading characters, then the name and its values,
        // parted by blanks. A value that parses as JSON is sent as such, so 1 becomes a number,
        // while C01 does not parse and stays a text.
        auto words = Split(request.Str().substr(2), ' ');
        Json::List values;
        for (size_t i = 1; i < words.size(); ++i)
            values.push_back(Json::Parse(words[i]).value_or(Json(words[i])));
        // The dates are one millisecond apart, so the third request gets saturday + 2. This keeps
        // their order and tells equal ones apart.
        requests.push_back(RequestAt(saturday + static_cast<double>(requests.size()), words[0], values));
    }
    // This has to be taken before the second import, which overwrites the game's data with the
    // server's.
    const std::string onTheDevice = State();
    Send(requests);
    import();
    EXPECT_EQ(State(), onTheDevice);
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(GameServerTest, WhatNoPageWouldAskIsRefused) {
    // He has plenty of gold and diamonds, so that a refusal does not come from a lack of money.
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
        // Each request goes in a batch of its own and must cause exactly one fault, so none can
        // hide behind another's.
        faults.clear();
        Send({Request(name, values)});
        EXPECT_EQ(faults.size(), 1u) << name;
    }
    const Json after = Profile();
    for (const char* key :
         {"Gold", "Diamond", "OwnerPlanes", "OwnerTechnology", "SpareEquipment", "MapStatus"})
        EXPECT_EQ(after[key], before[key]);
}

/// Finds misspelt names of requests, which otherwise only players would notice.
TEST_F(GameServerTest, AllThatTheGameAsksIsKnown) {
    const std::string game = Files::InstalledFolder() + "/../../game/";
    // The \K drops what was matched before it, and the closing quote is merely looked at, so a
    // match is the bare name: RequestWithoutMask(true, "Login" yields Login.
    const Regex call(R"([Rr]equest(WithoutMask)?\((true, |false, )?\s*"\K\w+(?="))");
    std::set<std::string> unknown;
    for (const auto& file : Files::ListAll(game))
        for (const Text& name : call.FindAll(*Files::Read(game + file)))
            if (!Requests::FeatureOf(name)) unknown.insert(name);
    EXPECT_THAT(unknown, IsEmpty());
}
