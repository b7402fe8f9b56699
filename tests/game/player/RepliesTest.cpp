/*
 * Feeds replies of the server to the game and compares what the player would notice with one line
 * of text. The fixture joins three sources in that line: Hearer objects write the events they
 * receive, a Lua hotfix catches toasts, and the pages and dialogs are asked whether they are
 * shown. Reply runs this whole path and clears what an earlier reply left, so that several replies
 * can follow one another in a test. The last test goes the other way and applies requests of the
 * client to the profile, without any server.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/data/Format.h"
#include "engine/system/System.h"
#include "engine/ui/Rectangle.h"
#include "game/common/DataAsset.h"
#include "game/common/GameConfig.h"
#include "game/common/Identifys.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/assets/ABManager.h"
#include "game/player/GameEtcProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserAliasRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/RPCModelClient.h"
#include "game/player/net/RPCModelServer.h"
#include "game/player/net/RemoteMethods.h"
#include "game/player/net/ServerConfig.h"
#include "game/scripts/LuaEnvManager.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/SentRequests.h"
#include "tests/game/ui/TestPages.h"

using namespace engine;
using GameFramework::GameConfig;
using GameFramework::ServerRegion;
using testing::AllOf;
using testing::Contains;
using testing::Each;
using testing::HasSubstr;
using testing::Not;

namespace {

/// Notes an event with its values.
struct Hearer : Shared {
    // The log is held by reference and belongs to the fixture, so it must outlive the hearer.
    Hearer(const char* event, std::string& log) : event(event), log(log) {}
    void OnEvent() { Write({}); }
    void OnText(Text text) { Write(" " + text); }
    void OnNumber(int number) { Write(" " + ToText(number)); }
    // Writes for example "UpdateSecurityCode AB12 600; ".
    void OnCode(Text code, double time) { Write(" " + code + " " + ToText(time)); }
    void Write(const Text& what) { log += event + what.Str() + "; "; }

    const std::string event;
    std::string& log;
};

/// Tests the effects of replies. No texts are loaded, so the game shows their keys.
struct RepliesTest : testing::Test {
    // Members are built in this order and destroyed in reverse, so the engine is there before the
    // Lua environment and the hearers, and goes after them.
    Engine engine;
    SentRequests sent;
    Ref<LuaEnvironment> lua = Make<LuaEnvironment>();
    std::vector<Ref<Hearer>> hearers;
    // The tests use fixed positions here, such as pages[3] for PopPage_ChestOpen, which follow the
    // order of the names in MakePages.
    std::vector<LoggingPage*> pages;
    std::vector<UGUIDialogPage*> dialogs;
    std::string happened;
    std::vector<std::string> errors;
    // It writes into errors, which therefore has to be declared before it.
    const LogNotes listener{errors, LogNotes::Errors};

    RepliesTest() {
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        SceneObject* services = SceneObject::Create("Services");
        services->Add<TimeManager>();
        services->Add<LuaEnvManager>();
        // Gives the player an id of his own, so that a login can be seen to replace it.
        UserProfile::Inst()->id = 77;
        for (const auto event :
             {MessengerName::MSG_OccurError, MessengerName::MSG_UserProfileUpdate,
              MessengerName::MSG_PlayerChangeAlias, MessengerName::MSG_MarketFresh,
              MessengerName::MSG_MarketPurchaseSuccess, MessengerName::MSG_SupplyBoxPurchaseSuc,
              MessengerName::MSG_FreshPushPlaneSuc, MessengerName::MSG_EscapeDelVsPointSuc,
              MessengerName::MSG_BindingSuccess, MessengerName::MSG_ResetServerTime})
            Hear(event, &Hearer::OnEvent);
        for (const auto event :
             {MessengerName::MSG_CreateEquipmentSuccess, MessengerName::MSG_PurchaseWeaponSuccess,
              MessengerName::MSG_StorePurchaseSuccess})
            Hear(event, &Hearer::OnText);
        Hear(MessengerName::MSG_UpdateOnlineState, &Hearer::OnNumber);
        Hear(MessengerName::MSG_UpdateSecurityCode, &Hearer::OnCode);
        // Opens every class to scripts, without which the hotfix in the next step could not reach
        // TipsMar.
        lua->Expose([](const ClassInfo&) { return true; });
        // Instead of showing a toast, the game now leaves its text in the Lua global that Reply
        // reads.
        lua->Run("hotfix(TipsMar, 'Create', function(text) toast = text end)");
        MakePages();
    }

    // Payload comes from the event and Params from the method, deduced apart from each other, so
    // the two lists need not be spelled alike.
    template <class... Payload, class... Params>
    void Hear(GameEvent<Payload...> event, void (Hearer::*method)(Params...)) {
        // The hearer is kept in the fixture because the messenger is given a plain pointer to it.
        hearers.push_back(Make<Hearer>(event.name, happened));
        Messenger::AddListener(event, hearers.back().Get(), method);
    }
    void MakePages() {
        SceneObject* ui = SceneObject::Create("UI");
        PageMgr::SetUIParent(ui);
        for (const char* name : {"ConfirmPage", "PurchasePage"}) {
            dialogs.push_back(AddPage<UGUIDialogPage>(name, ui));
            // Pages start hidden, or the first reply would report them as its own effect.
            dialogs.back()->Object()->SetActive(false);
        }
        // Reply lists shown pages in this order, so the expected texts depend on it too.
        for (const char* name : {"PopPage_Team", "Team_MyTeamInfo", "Team_Create", "PopPage_ChestOpen",
                                 "PopPage_ReplaceAccountConfirmPage"}) {
            pages.push_back(AddPage<LoggingPage>(name, ui));
            pages.back()->Object()->SetActive(false);
        }
    }

    // Text that is no JSON throws here, so a slip in a test does not pass for an empty reply.
    static Json Parse(const std::string& text) { return Json::Parse(text).value(); }
    /// Handles a reply. Returns what the player then hears and sees, in this order: events, pages, a dialog
    /// that he answers with its last button, a toast, and requests.
    std::string Reply(const std::string& method, const std::string& params) {
        happened.clear();
        lua->Run("toast = nil");
        // The params are put in as raw JSON, so a bare number such as 3 works as well as an
        // object. The real path takes a list of replies; this is a list of one.
        RPCModelServer::Invoke("HandleResponse",
                               Parse(R"([{"method": ")" + method + R"(", "params": )" + params + "}]"));
        // A frame without any time passing, in which pages and dialogs can appear.
        engine.Step(0);
        for (const LoggingPage* page : pages)
            if (page->Shown()) happened += page->PageName().Str() + "; ";
        // Hidden before the dialogs are answered: a page that a button opens is therefore not in
        // the returned text, but stays shown for the test to look at.
        for (LoggingPage* page : pages) page->Hide();
        for (UGUIDialogPage* dialog : dialogs) {
            if (!dialog->Shown()) continue;
            happened += "[" + dialog->Title.Value + ": " + dialog->Message.Value + "]; ";
            // With one button the answer is the centre one, otherwise the right one. What the
            // button causes, such as a toast or a request, is still collected below.
            dialog->BtnNum == 1 ? dialog->OnTapCenterBtn() : dialog->OnTapRightBtn();
        }
        // A toast is told apart from none by nil, which was set before the reply.
        if (const auto toast = lua->Run("return toast")[0]; !toast.IsNone())
            happened += "'" + toast.As<Text>() + "'; ";
        for (const Text& request : sent.Take()) happened += request + "; ";
        return happened;
    }
};

}  // namespace

TEST_F(RepliesTest, ALoginBringsTheWholePlayer) {
    // The order matters: the clock is set and the purchase told before the general update. Values
    // come as numbers, as numbers in text, and as JSON within text. The unknown key "Later" must
    // not cause an error.
    EXPECT_EQ(
        Reply("UpdateProfile", R"json({"_PVip": 30, "ExpProgress": 0.5, "Exp": 25, "Level": 50, "Gold": -50,
        "Diamond": "60", "id": 5, "UserAlias": "Kestrel", "AVAppKey": "secret", "ADShow": true, "Zoom": 3600,
        "UserAliasData": "{\"changed\": 1}", "GameEtc": "{\"BuyIAP\": 1}", "NewOpenedBoss": "b2", "Later": 1,
        "SeasonTime": {"startAt": "2019-05-16", "endAt": "2019-06-01"}, "ServerTime": "1558000000000"})json"),
        "ResetServerTime; StorePurchaseSuccess VIPPurchased; UserProfileUpdate; ");
    const UserProfile& player = *UserProfile::Inst();
    EXPECT_EQ(player.id, 5);
    EXPECT_EQ(player.UserAlias, "Kestrel");
    EXPECT_EQ(player.AVAppKey, "secret");
    // The 50 of the reply is ignored in favour of what 25 points of experience give.
    EXPECT_EQ(player.Level(), 2) << "which follows from the experience";
    EXPECT_EQ(player.ExpProgress, 0.5f) << "which the server knows better";
    // A negative amount of -50 becomes 0.
    EXPECT_EQ(player.Gold(), 0);
    EXPECT_EQ(player.Diamond(), 60);
    EXPECT_EQ(player.ADShow, 1);
    EXPECT_FALSE(UserAliasRecordMgr::Inst()->CanUserAliasChange());
    EXPECT_TRUE(ProfileMgr::GameEtcProfile().IsBuyIAPAfterVersion160());
    // The time comes in milliseconds and the zone in seconds: 1558000000 + 3600.
    EXPECT_EQ(TimeManager::Inst()->ClientTrustyNowTimeUnix(), 1558003600);
    EXPECT_THAT(errors, testing::IsEmpty());
    // Without a progress from the server it is worked out from the experience, and stays at 1
    // however much there is.
    Reply("UpdateProfile", R"({"Exp": 2000000000})");
    EXPECT_EQ(player.ExpProgress, 1);
}

TEST_F(RepliesTest, AFaultyValueIsNamedAndTheRestTakenOver) {
    // Each of these keys holds something that cannot be read, also inside nested JSON; Diamond
    // comes last to show that reading goes on.
    EXPECT_EQ(Reply("UpdateProfile", R"({"ServerTime": "secret", "Gold": "secret", "Medal": 5,
        "ServerRegion": "secret", "UserAliasData": "{\"changed\": \"secret\"}", "SeasonTime": "secret",
        "RawMat": "{\"A1\": \"secret\"}", "LuaDebug": "secret", "Diamond": 7})"),
              "UserProfileUpdate; ");
    EXPECT_EQ(UserProfile::Inst()->Diamond(), 7);
    for (const char* key :
         {"ServerTime", "Gold", "Medal", "ServerRegion", "UserAliasData", "SeasonTime", "RawMat", "LuaDebug"})
        EXPECT_THAT(errors, Contains(HasSubstr(std::string(key) + ", a"))) << key;
    // The log names the key but must not repeat its value, which may be private.
    EXPECT_THAT(errors, Each(Not(HasSubstr("secret"))));
    // A list is no profile, so not even the update event is told.
    EXPECT_EQ(Reply("UpdateProfile", "[5]"), "");
}

TEST_F(RepliesTest, TheGameStaysInARegionWithAServer) {
    // The order counts: 1 moves the game to China, and 7 has to leave it there.
    for (const auto& [region, now] : {std::pair("1", ServerRegion::China), {"7", ServerRegion::China}}) {
        // Doubled braces stand for single ones in the format, giving {"ServerRegion": 7}.
        Reply("UpdateProfile", Format(R"({{"ServerRegion": {0}}})", region).Str());
        EXPECT_EQ(GameConfig::Region(), now) << region;
    }
    EXPECT_THAT(errors, Contains(HasSubstr("no server")));
}

TEST_F(RepliesTest, NamesReachOnlyReplies) {
    // Methods that the class has for other uses, and the empty name, must not be callable by a
    // reply.
    for (const char* name : {"", "Inst", "Exist", "Invoke", "UpdateAndTell", "MarkDestroyed", "ImportData"})
        EXPECT_FALSE(RPCModelServer::Invoke(name, {})) << name;
    // One list mixes a reply that fails, a forbidden name and two entries that are no replies. The
    // good one at the end must still be handled.
    RPCModelServer::Invoke("HandleResponse", Parse(R"([{"method": "SwitchAccountSuccess", "params": {}},
        {"method": "Invoke", "params": []}, "secret", {},
        {"method": "UpdateProfile", "params": {"Gold": 5}}])"));
    EXPECT_EQ(UserProfile::Inst()->Gold(), 5);
    EXPECT_THAT(errors, AllOf(Contains("SwitchAccountSuccess failed"), Contains("no such method : Invoke"),
                              Each(Not(HasSubstr("secret")))));
    // Nothing to handle is not a failure: the method is known, so the result is true.
    EXPECT_TRUE(RPCModelServer::Invoke("HandleResponse", {}));
}

TEST_F(RepliesTest, ErrorsOfTheServerAreExplained) {
    // The code may be text or a number. Some codes open a dialog and others a toast, and a code
    // without a text of its own is shown as it is.
    for (const auto& [code, seen] :
         std::vector<std::pair<const char*, const char*>>{{R"("-32052")", "[Info: -32052]; "},
                                                          {R"("-34400")", "[Info: -34400]; "},
                                                          {"-7", "[Info: -7]; "},
                                                          {R"("-32524")", "'UpgradeTeamFailed_1'; "},
                                                          {R"("-34109")", "'-34109'; "}})
        EXPECT_EQ(Reply("ProcessError", std::string("[") + code + R"(, "no"])"),
                  std::string("OccurError; ") + seen);
    // Without a code the event is still told, but the player sees nothing.
    for (const char* nothing : {"null", "{}", "[]"})
        EXPECT_EQ(Reply("ProcessError", nothing), "OccurError; ");

    GameFramework::ABManager::LoadInstalled({"languages"});
    LanguageManager::SetLanguage(SystemLanguage::English);
    // Once texts are loaded, the player reads the game's own words, neither the bare code nor the
    // message that the server sent along.
    EXPECT_THAT(Reply("ProcessError", R"(["-32052", "no fuel"])"),
                Not(AnyOf(HasSubstr("-32052"), HasSubstr("no fuel"))));
}

TEST_F(RepliesTest, TheGravestErrorsEndTheGame) {
    // Any scene name yields an inert object, so loading Level1 needs no scene files.
    Scenes::SetSource([](std::string_view name) { return std::vector{SceneObject::CreateInert(name)}; });
    // Reply taps the button of the dialog, and that tap is what asks the game to quit.
    EXPECT_EQ(Reply("ProcessError", R"(["-40012"])"), "OccurError; [Error: -40012]; ");
    EXPECT_TRUE(System::WantsToQuit());
    EXPECT_EQ(Reply("ProcessError", R"(["-32006", ""])"), "OccurError; [Info: -32006]; ");
    // The button was tapped after the frame inside Reply, so the scene change needs another frame.
    engine.Step(0);
    EXPECT_EQ(Scenes::Active().Name(), "Level1");
}

TEST_F(RepliesTest, EachReplyTellsItsFeature) {
    // Each row holds a reply, its params and what the player notices. Rows run in one game, one
    // after the other, so a later row sees what earlier ones left. Pairs of rows with the same
    // reply show the conditions: a security code is told only when it is there, a donation gives a
    // toast only with a plane code, and a failed team gift is explained for state 2 but not for
    // state 3. CheckOnlineSuccess and GetTeamInfoFailed do not touch the profile, so no update is
    // told.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"DoNothing", "{}", ""},
        {"MarketNeedFresh", "{}", "UserProfileUpdate; MarketFresh; "},
        {"MarketFreshSuccess", "{}", "UserProfileUpdate; MarketFresh; "},
        {"MarketFreshFail", "{}", "UserProfileUpdate; MarketFresh; "},
        {"MarketPurchaseSuccess", "{}", "UserProfileUpdate; MarketPurchaseSuccess; MarketFresh; "},
        {"PurchaseSupplyBoxSuc", "{}", "UserProfileUpdate; SupplyBoxPurchaseSuc; "},
        {"FreshPushPlaneSuc", "{}", "UserProfileUpdate; FreshPushPlaneSuc; "},
        {"EscapeDelVsPointSuc", "{}", "UserProfileUpdate; EscapeDelVsPointSuc; "},
        {"BindingSuccess", "{}", "UserProfileUpdate; BindingSuccess; "},
        {"CreateEquipmentSuccess", R"({"NewCreatedEquipment": "E1"})",
         "UserProfileUpdate; CreateEquipmentSuccess E1; "},
        {"CreateSecurityCodeSuccess", R"({"SecurityCode": "AB12", "EffectiveTime": "600"})",
         "UserProfileUpdate; UpdateSecurityCode AB12 600; "},
        {"CreateSecurityCodeSuccess", "{}", "UserProfileUpdate; "},

        {"CreateTeamSuccess", R"({"TeamId": 3})", "UserProfileUpdate; PopPage_Team; Team_MyTeamInfo; "},
        {"EditTeamSuccess", "{}", "UserProfileUpdate; PopPage_Team; Team_MyTeamInfo; "},
        {"LeftTeamSuccess", R"({"TeamId": 0})", "UserProfileUpdate; PopPage_Team; Team_Create; "},
        {"JoinTeamSuccess", "{}", "UserProfileUpdate; "},
        {"AgreeJoinTeamFailedForTeamCount", "{}", "UserProfileUpdate; [Info: JoinTeamFailed_3]; "},
        {"AgreeJoinTeamFailedForJoinOtherTeam", "{}", "UserProfileUpdate; [Info: JoinTeamFailed_7]; "},
        {"AgreeJoinTeamFailedForProcessed", "{}", "UserProfileUpdate; [Info: RequestProcessed]; "},
        {"ChangeTeamMemberTitleFailedForNotInTeam", "{}", "UserProfileUpdate; [Info: PlayerNotInTeam]; "},
        {"DonationSuccess", "{}", "UserProfileUpdate; "},
        {"DonationSuccess", R"({"DonatePlaneCode": "C01"})", "UserProfileUpdate; '+DonationGoldReward'; "},
        {"ReceiveTeamGiftSuccess", R"({"TeamGiftNum": 5})", "UserProfileUpdate; 'ReceiveTeamGiftSuccess'; "},
        {"ReceiveTeamGiftFailed", R"({"State": 2})", "UserProfileUpdate; 'ReceiveTeamGiftFailed_2'; "},
        {"ReceiveTeamGiftFailed", R"({"State": 3})", "UserProfileUpdate; "},
        {"ReceiveTeamSeasonRewardSuccess", R"({"RewardCount": "5"})",
         "UserProfileUpdate; 'ReceiveDiamond'; "},
        {"CheckOnlineSuccess", "3", "UpdateOnlineState 3; "},
        {"GetTeamInfoFailed", "{}", "'JoinTeamFailed_1'; GetTopTeamsLeaderboard; "},

        {"RecommendToBinding", "{}", "UserProfileUpdate; [BindingAccount: BindingOfficialConfirm]; "}};
    for (const auto& [reply, params, expected] : cases) EXPECT_EQ(Reply(reply, params), expected) << reply;
}

TEST_F(RepliesTest, ABoughtChestIsOpened) {
    // Counts how often the action of the page goes through the wrapper that scripts may replace,
    // and still runs it.
    lua->Run(R"(wrapped = 0
    hotfix(DataUtil, 'WrapLambdaAction', function(action)
        return function() wrapped = wrapped + 1 action() end
    end))");
    EXPECT_EQ(Reply("VerificationSuccess",
                    R"({"ProductId": "holiday1", "ReceiptId": "r1", "Test": true, "Gold": 5,
                        "IAPChestData": "{\"1\": {\"chestId\": 41, \"rank\": 2}}"})"),
              "UserProfileUpdate; [PurchaseSuccess: IAP_Holiday1]; ");
    // The chest page was opened by the button of the purchase dialog, after Reply had listed the
    // pages. Its Param is read next, so the test stops here if it is missing.
    ASSERT_TRUE(pages[3]->Shown());
    EXPECT_EQ(pages[3]->Param.TryGet<int>("chestId"), 41);
    // Plays the part of the page, which asks the server for the chest once it is shown.
    pages[3]->Param.TryGet<Callable<void()>>("onShow")();
    EXPECT_THAT(sent.Take(), testing::ElementsAre("OpenIAPChest 41"));
    EXPECT_EQ(lua->Run("return wrapped")[0].As<int>(), 1);
    // Otherwise the next reply would list this page.
    pages[3]->Hide();
    // The receipt is the same as before but the product is another, and the purchase is announced,
    // so the receipt alone does not mark it as known.
    EXPECT_EQ(Reply("PurchaseSuccess", R"({"ProductId": "diamond1", "ReceiptId": "r1", "Test": "False"})"),
              "[PurchaseSuccess: IAP_Diamond1]; ");
    EXPECT_EQ(Reply("PurchaseSuccess", R"({"ProductId": "holiday1", "ReceiptId": "r1"})"), "");
    const char* again = R"({"ProductId": "holiday1", "ReceiptId": "r1", "Test": true, "Repeated": true})";
    EXPECT_EQ(Reply("PurchaseSuccess", again), "") << "he has heard of it already";
}

TEST_F(RepliesTest, PlayersMoveToOtherDevices) {
    Scenes::SetSource([](std::string_view name) { return std::vector{SceneObject::CreateInert(name)}; });
    const std::string ben = R"({"UserId": "ben", "UserAlias": "Ben", "Exp": 25})";
    // The reply only opens a page; the account is replaced when the player agrees through its
    // "handle".
    EXPECT_EQ(Reply("LinkToOtherDeviceSuccess", ben), "PopPage_ReplaceAccountConfirmPage; ");
    pages[4]->Param.TryGet<Callable<void()>>("handle")();
    EXPECT_THAT(sent.Take(), testing::ElementsAre("* ReplaceAccount ben"));

    Identifys::SetUserId("ana");
    // A user id that is missing, empty or would lead out of a folder changes nothing.
    for (const char* wrong : {R"({"UserId": "../ben"})", R"({"UserId": ""})", "{}", "[]", "null"})
        EXPECT_EQ(Reply("ReplaceAccountSuccess", wrong), "");
    EXPECT_EQ(Identifys::UserId(), "ana");
    // Here the switch waits for the dialog, whose last button Reply taps.
    EXPECT_EQ(Reply("SwitchBindingData", ben),
              "[SwitchOfficialBindingDataWarnTitle: SwitchOfficialBindingDataWarnMsg]; ");
    EXPECT_EQ(Identifys::UserId(), "ben");
    engine.Step(0);
    EXPECT_EQ(Scenes::Active().Name(), "Level1");
    // This reply switches at once, without asking.
    RPCModelServer::Invoke("ReplaceAccountSuccess", Parse(R"({"UserId": "ana"})"));
    EXPECT_EQ(Identifys::UserId(), "ana");
}

TEST_F(RepliesTest, OnlyScriptsOfTheServerAreRun) {
    // The script tells an event, so its running can be seen in the text that Reply returns.
    const std::string script = "MessengerExtensions.Broadcast('MarketFresh')";
    // Belongs to exactly this script; changing the script by one character needs another
    // signature.
    const std::string signature =
        "lQ4ivrKAZ6rl+IKTkPSL6XKfEh03MHJ2weyQIn5WZ8nTTFA3wf3lmEodguYP7p4iyUg5634mzbwiD2o3y+RFAg==";
    // The value is the signature, a line break and then the script.
    const auto send = [&](const std::string& text) {
        return Reply("UpdateProfile", Json(Json::Object{{"LuaDebug", text}}).Write());
    };
    EXPECT_EQ(send(signature + "\n" + script), "UserProfileUpdate; ") << "there is no key";
    DataAsset<ServerConfig>("ServerConfig")._publicKey = "A6EHv/POEL4dcN0Y50vAmWfk1jCbpQ1fHdyGZBJVMbg=";
    // The same text as before now runs, and it does so before the update is told.
    EXPECT_EQ(send(signature + "\n" + script), "MarketFresh; UserProfileUpdate; ");
    // A changed script, a missing or empty signature and a signature without a script are all
    // turned down, while the rest of the profile is still taken.
    for (const std::string& wrong : {signature + "\n" + script + " ", script, "\n" + script, signature})
        EXPECT_EQ(send(wrong), "UserProfileUpdate; ") << wrong;
}

TEST_F(RepliesTest, RequestsChangeThePlayerAtOnce) {
    // Apply has three results: no value for an unknown name, true for a request that goes out, and
    // false for one that is turned down. Events come first in the text, so a refusal without any
    // shows that nothing was told.
    const auto apply = [&](const char* name, const Json::List& values) {
        happened.clear();
        const auto isSent = RPCModelClient::Apply(name, values);
        return happened + (!isSent ? "unknown" : *isSent ? "sent" : "refused");
    };
    UserProfile& player = *UserProfile::Inst();
    EXPECT_EQ(apply("ChangeAlias", {"Ana"}), "PlayerChangeAlias; UserProfileUpdate; sent");
    EXPECT_TRUE(UserAliasRecordMgr::Inst()->CanUserAliasChange()) << "the first name is none";
    // From here on the name step of the tutorial is behind him, so a new name uses up his one
    // change.
    TutorialMgr::Inst()->LoadRecordData(R"({"ChangeName": 1})");
    EXPECT_EQ(apply("ChangeAlias", {"Ana"}), "refused");
    apply("ChangeAlias", {"Kestrel"});
    EXPECT_FALSE(UserAliasRecordMgr::Inst()->CanUserAliasChange());
    EXPECT_EQ(player.UserAlias, "Kestrel");

    EXPECT_EQ(apply("BindFaceBook", {"f1"}), "sent");
    // Binding what is bound already is refused, until it is unbound.
    EXPECT_EQ(apply("BindFaceBook", {"f1"}), "refused");
    EXPECT_EQ(apply("UnBindFaceBook", {}), "sent");
    EXPECT_EQ(player.FacebookId, "");
    EXPECT_EQ(apply("PurchaseWeaponV2", {"M2"}), "PurchaseWeaponSuccess M2; sent");

    EXPECT_EQ(apply("UpgradeTech", {"C01", 3}), "sent");
    EXPECT_EQ(apply("StrengthenEquipment", {"C01", "E1", 3}), "sent");
    // The method takes a text and an int. The lists have too few or too many values, a number in
    // text, a fraction, 5000000000, which is too big for 32 bits, a number as the code, and null.
    // None may be converted silently.
    for (const Json::List& wrong : std::vector<Json::List>{{},
                                                           {"C01"},
                                                           {"C01", "3"},
                                                           {"C01", 2.5},
                                                           {"C01", 5000000000},
                                                           {7, 3},
                                                           {"C01", 3, 3},
                                                           {nullptr, 3}})
        EXPECT_EQ(apply("UpgradeTech", wrong), "refused") << Json(wrong).Write();
    // Names of other methods must look the same as names that do not exist.
    for (const char* name : {"NoSuchRequest", "RefreshAchievements", "Apply", "Inst"})
        EXPECT_EQ(apply(name, {}), "unknown") << name;

    const Json record = Json::Object{{"Gold", 5}};
    const MethodInfo& takesAnything = *FindRemoteMethod(typeid(RPCModelServer), "UpdateProfile");
    // A parameter of type Json takes the whole value unchanged instead of being converted.
    EXPECT_EQ(ReadValues({record}, takesAnything)[0].As<Json>(), record);
}
