/*
 * Sends encrypted requests to a GameServer in the same process and checks its replies and the
 * errors it logs. Request writes one call, Send wraps a list of them for the player "ana" and
 * decrypts the answer, and Profile reads the player's state the same way. Errors gather in
 * `faults` until a test clears them. The last test sends nothing, but searches the game's sources
 * for requests.
 */
#include "localserver/GameServer.h"

#include <gmock/gmock.h>

#include <set>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/data/Regex.h"
#include "game/boot/EmbeddedConfig.h"
#include "game/boot/assets/ABManager.h"
#include "game/common/DESEncryption.h"
#include "localserver/requests/Requests.h"
#include "tests/game/TestFolders.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct GameServerTest : testing::Test {
    TestFolders folders;
    Engine engine;
    // Must stay below `folders`, as members are made in this order and the path comes from there.
    GameServer server{folders.root + "/players"};
    std::vector<std::string> faults;
    // Kept as a member because the destructor has to hand it to RemoveListener; otherwise the log
    // would call into a fixture that is gone.
    const Log::Listener listener = [this](const std::string& text, const std::string&, LogType type) {
        if (type == LogType::Error) faults.push_back(text);
    };

    GameServerTest() {
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        Log::AddListener(listener);
    }
    ~GameServerTest() { Log::RemoveListener(listener); }

    /// The time makes each request another one.
    static Json Request(const char* name, Json::List values) {
        // Shared by all tests and never set back. As the seventh request, an upgrade of C01 has
        // the params ["C01",7].
        static int time = 0;
        values.emplace_back(++time);
        return Json(Json::Object{{"method", name}, {"params", std::move(values)}}).Write();
    }
    /// What the game gets, reply by reply.
    Json Send(const Json::List& requests, const char* device = "phone") {
        const Json envelope = Json::Object{{"params", Json::List{requests, "ana", device}}};
        const Text data = DESEncryption::Encrypt(envelope.Write(), EmbeddedConfig::Http());
        const auto answer = server.Handle({.fields = {{"RPCData", data}}});
        return (*Json::Parse(DESEncryption::Decrypt(answer.body, EmbeddedConfig::Http())))["params"];
    }
    Json Profile() { return Send({Request("UpdateUserProfile", {})})[0]["params"]; }
};

}  // namespace

TEST_F(GameServerTest, ARepeatedRequestIsKnownHoweverManyWait) {
    // The upgrade comes first, with 299 requests after it. Each later sending repeats them all
    // unchanged, so the same gold in the reply shows that the upgrade wasn't paid for again.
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

TEST_F(GameServerTest, WhatCannotBeDoneIsSaidAndUndone) {
    EXPECT_EQ(Send({Request("UpgradePlaneLevl", {"C01"})})[1]["method"], "ProcessError");
    EXPECT_THAT(faults, ElementsAre(HasSubstr("UpgradePlaneLevl")));
    for (const char* name : {"Reply", "FeatureOf", ""}) EXPECT_FALSE(Requests::FeatureOf(name)) << name;
    const Json before = Profile()["Gold"];
    // The misspelt request has left its error here, which would spoil the exact list below.
    faults.clear();
    Send({Request("UpgradePlaneLevel", {1}), Request("UpgradePlaneLevel", {}),
          Request("PurchasePlane", {"C01", 1})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("value 1 must be Text"), HasSubstr("1 values are needed"),
                                    HasSubstr("owned already")));
    // None of the three failed requests may have cost anything.
    EXPECT_EQ(Profile()["Gold"], before);
    // Diamonds pay for the gold that is missing, until they are used up.
    for (int i = 0; i < 20; ++i) Send({Request("UpgradePlaneLevel", {"C01"})});
    EXPECT_THAT(faults.back(), HasSubstr("not enough"));
    EXPECT_GE(Profile()["Diamond"].Number(), 0);
}

/// A misspelt name would be noticed by players first.
TEST_F(GameServerTest, AllThatTheGameAsksIsKnown) {
    // Their features are still to come.
    const std::set<std::string> awaited{"BindingAccount", "GetTopTeamsLeaderboard", "OpenIAPChest",
                                        "ReceiveMapExtraBox"};
    const std::string game = Files::InstalledFolder() + "/../../game/";
    // \K drops what was matched so far and the end only looks ahead to the quote, so
    // RequestWithoutMask("Login" yields just Login.
    const Regex call(R"([Rr]equest(WithoutMask)?\((true, |false, )?\s*"\K\w+(?="))");
    std::set<std::string> unknown;
    for (const auto& file : Files::ListAll(game))
        for (const Text& name : call.FindAll(*Files::Read(game + file)))
            if (!Requests::FeatureOf(name)) unknown.insert(name);
    // Equal in both directions: a name has to leave `awaited` as soon as the server knows it.
    EXPECT_EQ(unknown, awaited);
}
