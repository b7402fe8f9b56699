/*
 * Runs the server and the game as programs of their own and checks what outlives them. The fixture
 * starts a server on a free port and reads its address from the first line it prints; Play then
 * runs the game with one argument for each request and takes its last line as the player's state.
 * The requests "killed" and "crashed" end the game abruptly, so the next Play on the same device
 * shows what has survived and whether anything was done twice.
 */
#include <gmock/gmock.h>

#include <ctime>

#include "engine/data/DateTime.h"
#include "engine/data/Json.h"
#include "engine/data/Texts.h"
#include "game/player/TimeManager.h"
#include "localserver/player/Players.h"
#include "tests/game/TestFolders.h"
#include "tests/game/player/Program.h"

using namespace engine;
using testing::HasSubstr;

namespace {

struct LocalServerTest : testing::Test {
    TestFolders folders;
    // The order of these fields matters: the server needs the folder, and the address can be read
    // only once the server runs.
    const std::string players = folders.root + "/players";
    Program server{{"local_server", "--port", "0", "--rooms", "0", "--chat", "0", "--players", players}};
    const std::string address = server.NextLine();

    /// Plays the game on a device, and returns the player's state at the end: his name, experience, gold and
    /// diamonds, the level of his plane, how many chests he has won, and his blueprints. Empty when the game
    /// was killed.
    std::string Play(const std::string& device, std::vector<std::string> requests) {
        // The folder bears the device's name, so a later run on the same device finds what an
        // earlier one has left there.
        std::vector<std::string> words{"player", folders.root + "/" + device, address};
        words.insert(words.end(), requests.begin(), requests.end());
        const auto lines = Program(words).AllLines();
        return lines.empty() ? "" : lines.back();
    }
    /// Everything that the player can pay with, win or use up.
    std::string PossessionsOf(const std::string& device) const {
        // Read from the server's file and not from the game, so that something the device merely
        // believes to own does not count.
        const Json profile = (*Json::Parse(*Files::Read(players + "/" + device + ".json")))["profile"];
        Json owned = Json::Object{{"M5", profile["Weapon"]["M5"]},
                                  {"stored", profile["SpareEquipment"].Size()},
                                  {"slots", profile["BattleChest"]["slots"].Size()},
                                  {"chests", profile["BattleChest"]["slots"]["s1"]["st"]},
                                  {"boxes", profile["MapStatus"]["box"]}};
        for (const char* key : {"Exp", "Gold", "Diamond", "OwnerPlanes", "PlaneLevel", "Blueprint", "RawMat",
                                "Parts", "OwnerTechnology", "Equipment"})
            owned.Set(key, profile[key]);
        return owned.Write();
    }
};

/// A player's profile. His chests are of an unknown kind, and therefore empty, and M5 is not on sale, so that
/// the result does not depend on chance.
std::string Rich() {
    // WEEK and NOW in the profile are filled in at every call, with the first day of this week and
    // the present second, so that its offers are current whenever the test runs.
    const Text week =
        TimeManager::GetWeekFirstDay(DateTime::FromUnix(std::time(nullptr) * 1000)).ToText("yyyy-MM-dd");
    const std::string profile =
        R"({"Weapon": {"discount": {"week": "WEEK", "dtf": "t1", "dc": "C2", "dm": "M2"}},
    "MarketCurID": NOW, "MarketCurList": {"Missile-M5": {"stock": 2, "amout": 40, "costType": "diamond", "cost": 9}},
    "BlueprintGift": {"sTime": NOW, "dTime": 99999, "bpGift": [{"plane": "C01", "bp": 12, "zs": 30}]},
    "id": 7, "Exp": 60, "Gold": 9000, "Diamond": 900, "OwnerPlanes": ["C01"],
    "Blueprint": {"C01": 10}, "RawMat": {"A1": 30, "T1": 9}, "Parts": {"Level": 5, "P1": 9, "P3": 9},
    "SpareEquipment": ["E_1_1_1_0"], "RndBonusPkg": {"last": 4000000000, "bonus": {"a2": 1}},
    "BattleChest": {"slots": {"s1": {"st": 1, "lg": 1, "q": 99, "sn": 60}, "s2": {"st": 1, "lg": 1, "q": 99, "sn": 60}}},
    "MapStatus": {"boss": [1], "killedBoss": [1], "box": {"b1": {"box": 99, "lg": 1}},
                  "pos": {"b1": {"bt": 3, "code": "9_1", "state": 2, "res": "gold", "t2": 1000}}}})";
    return Replace(Replace(profile, "WEEK", week), "NOW", std::to_string(std::time(nullptr))).Str();
}

}  // namespace

TEST_F(LocalServerTest, SaysWhyItDoesNotServe) {
    const std::string port = address.substr(17, address.find('/', 17) - 17);
    // Starts another server on the port that is in use and returns the first line it prints, which
    // is empty when it has nothing to say.
    const auto news = [&](const std::string& owner, const std::string& parent) {
        return Program({"local_server", "--port", port, "--players", folders.root + "/" + owner, "--parent",
                        parent})
            .NextLine();
    };
    const std::string self = std::to_string(getpid());
    EXPECT_EQ(news("players", self), "");  // that one serves them already
    EXPECT_EQ(news("others", self), "port " + port + " is taken");
    EXPECT_EQ(news("others", "1"), "");  // nobody would end it
}

TEST_F(LocalServerTest, ChangesOutliveTheRun) {
    EXPECT_EQ(Play("phone", {"ChangeAlias:Ana", "UpgradePlaneLevel:C01"}), Play("phone", {}));
    EXPECT_THAT(Play("phone", {}), HasSubstr("Ana"));
}

TEST_F(LocalServerTest, TimeGoesOn) {
    // The day at the server, eight hours ahead of UTC. It may end while he plays.
    const auto written = [] {
        const auto today = DateTime::FromUnix(std::time(nullptr) * 1000).AddHours(8).ToText("yyyy-MM-dd");
        // The closing quote is left out, so that a time may follow the day.
        return HasSubstr("\"CreateAt\": \"" + today.Str());
    };
    // Made once before the game runs and once after it, so that one of the two days fits even when
    // midnight falls in between.
    const auto before = written();
    Play("phone", {});
    EXPECT_THAT(*Files::Read(players + "/phone.json"), testing::AnyOf(before, written()));
}

TEST_F(LocalServerTest, ALostAnswerLosesNothingAndDoublesNothing) {
    // The first change of the name costs nothing; a second one would cost diamonds.
    std::vector<std::string> requests{"UpgradePlaneLevel:C01", "CompleteTutorialStage:ChangeName",
                                      "ChangeAlias:Ana"};
    // Fills the list up with 247 further requests, so the two changes have to survive at the head
    // of a long queue.
    requests.resize(250, "CompleteTutorialStage:LearnFight");
    // The same requests without an interruption give the state that the killed game has to reach
    // at its next start.
    const std::string once = Play("phone", requests);
    requests.push_back("killed");
    Play("tablet", requests);
    EXPECT_EQ(Play("tablet", {}), once);
    // Guards the comparison above, which would also hold if none of the requests had done
    // anything.
    EXPECT_NE(Play("new", {}), once);
}

TEST_F(LocalServerTest, AWonBattleOutlivesTheGame) {
    // Nobody who has just come can have won already.
    for (int id = 1; const std::string device : {"new", "phone", "killed", "crashed"})
        Files::Write(players + "/" + device + ".json",
                     Format(R"({{"devices": ["{0}"], "profile": {{"id": {1}, "Exp": 0, "OwnerPlanes": ["C01"],
                                "MapStatus": {{"pos": {{"a1": {{"bt": 2, "code": "1_1"}}}}}}}}}})",
                            device, id++));
    // The two devices start with equal profiles apart from the id and the device, so the
    // difference is what the won battle brings.
    const std::string before = Play("new", {}), won = Play("phone", {"WinMission"});
    EXPECT_NE(won, before);
    EXPECT_EQ(Play("phone", {}), won);
    for (const char* end : {"killed", "crashed"}) {
        Play(end, {"WinMission", end});
        // The first run after the end must show the battle as won, and the second one that it is
        // not counted again.
        EXPECT_EQ(Play(end, {}), won) << end;
        EXPECT_EQ(Play(end, {}), won) << end;
    }
}

TEST_F(LocalServerTest, WhateverHeAskedWhenTheGameWasKilledIsDoneOnce) {
    // The player already has on the device what these bring him, and they are kept there until the server has
    // answered.
    const std::vector<std::string> kept{"ReceiveRndBonusPackage:a2",
                                        "UpgradePlaneLevel:C01",
                                        "UpgradeTech:C01:1",
                                        "PurchaseWeaponV2:M5",
                                        "InstallEquipment:C01:E_1_1_1_0",
                                        "PurchasePlane:C02:1:",
                                        "MarketPurchase:Missile-M5",
                                        "GoldExchange:1:",
                                        "PurchaseBlueprintGift:0"};
    // These are tried below in a run of their own each, with the game killed after every single
    // one.
    const std::vector<std::string> answered{"OpenBattleChest:s1:false",    "UnlockBattleChest:s2",
                                            "PurchaseBattleChestSlot:s5",  "ReceiveMapExtraBox:b1",
                                            "CollectResource:b1:1:0:gold", "PurchasePremium:3",
                                            "CreateEquipment:A:1",         "ExchangeParts:A1"};
    for (const std::string device : {"calm", "killed", "crashed"})
        Files::Write(players + "/" + device + ".json",
                     R"({"devices": [")" + device + R"("], "profile": )" + Rich() + "}");
    const auto play = [this](const std::string& device, std::vector<std::string> requests) {
        Play(device, std::move(requests));
        return PossessionsOf(device);
    };
    const auto with = [](std::vector<std::string> requests, const char* end) {
        requests.emplace_back(end);
        return requests;
    };
    // This is read before any game has run, so it is the profile as written above.
    const std::string before = PossessionsOf("calm");
    // Both are played on the same device, so the second result includes the first, and the order
    // of the two calls matters.
    const std::string some = play("calm", kept), all = play("calm", answered);
    EXPECT_NE(some, before);
    EXPECT_NE(all, some);

    // The crashed game is held against the first list alone, the killed one against both lists.
    play("crashed", with(kept, "crashed"));
    EXPECT_EQ(play("crashed", {}), some);
    play("killed", with(kept, "killed"));
    for (const auto& request : answered) play("killed", {request, "killed"});
    EXPECT_EQ(play("killed", {}), all);
}

TEST_F(LocalServerTest, ATeamIsPaidOnceWhenTheGameIsKilled) {
    Files::Write(players + "/ana.json",
                 R"({"devices": ["ana"], "profile": {"id": 7, "Exp": 99999, "Gold": 50000, "Diamond": 0}})");
    for (const char* request :
         {R"(CreateTeamWithConvId:"Storks":"37":0:0:"":"team-7-1")", "UpdateTeamScaleWithNum:20"}) {
        // The game is killed right after the request, and the run after it has the chance to ask
        // again, so a payment could be taken twice here.
        Play("ana", {request, "killed"});
        Play("ana", {});
    }
    Players known(players);
    ASSERT_TRUE(known.TeamOf(7));
    EXPECT_EQ(known.TeamOf(7)->places, 20);
    // The team and its enlargement cost 11,000 of the 50,000 gold together. Setting the places to
    // 20 twice would not show in their number, but a second payment would show here.
    EXPECT_EQ(known.Find(7)->Number("Gold"), 39'000);
}

TEST_F(LocalServerTest, TeamMatesGiveOnceWhenTheGameIsKilled) {
    Players known(players);
    for (const int id : {1, 2, 3}) {
        const std::string name = "p" + std::to_string(id);
        Files::Write(
            players + "/" + name + ".json",
            Format(R"({{"devices": ["{0}"], "profile": {{"id": {1}, "Exp": 99999, "Gold": 0, "Diamond": 0,
                                "OwnerPlanes": ["C01"], "Blueprint": {{"C01": 20}}}}}})",
                   name, id));
    }
    Team& team = known.CreateTeam(1, 1000);
    team.type = TeamTypeEnum::TeamType_Closed;  // no rivals join it
    for (const int id : {2, 3}) known.Join(team, id, 1000);
    team.gifts = {{.id = 5, .TycoonId = 1, .Quantity = 10, .LeftCount = 2, .Time = 4'000'000'000}};
    // The server works from the stored files, so the team and its gift have to be written before
    // the first game starts.
    known.Save();

    Play("p1", {"DonationRequest:C01", "killed"});
    Play("p2", {"Give:1", "killed"});
    Play("p2", {"ReceiveTeamGift:5", "killed"});
    Play("p3", {"Give:1", "crashed"});
    // The line ends with gold, diamonds, level, chests and blueprints. Giving brought 30 gold and
    // took one of his 20 blueprints, which leaves 19, and the gift brought 10 diamonds. Anything
    // done twice would change these numbers.
    EXPECT_THAT(Play("p2", {}), testing::EndsWith(" 30 10 1 0 19"));
    // The crash may come before or after the server has heard of the giving, so both ends are
    // allowed: 30 gold with 19 blueprints, or no gold with all 20. A further run must not change
    // which of them it is.
    const bool wasHeard = Play("p3", {}).ends_with(" 30 0 1 0 19");
    EXPECT_THAT(Play("p3", {}), testing::EndsWith(wasHeard ? " 30 0 1 0 19" : " 0 0 1 0 20"));
    // He had 20 blueprints and got one from p2, so he has 21, or 22 if the server has heard p3 as
    // well.
    EXPECT_THAT(Play("p1", {}), testing::EndsWith(wasHeard ? " 0 0 1 0 22" : " 0 0 1 0 21"));
}
