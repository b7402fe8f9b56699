/*
 * Moves players between devices and binds them to accounts of the game service. The player of this
 * device uses the real pages; the others exist only as requests, which Ask() sends for a given
 * user and device. A move has a fixed order: one device creates a code, the other sends it with
 * LinkToOtherDevice, and only then does ReplaceAccount succeed. The players' folder is shared by
 * both sides, so a test can also look at the saved records and steer the service's answers through
 * a file.
 */
#include "game/settings/pages/Setting_DeviceLink.h"

#include <gmock/gmock.h>

#include "engine/data/Texts.h"
#include "game/common/DataAsset.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/display/UIDataUtils.h"
#include "game/player/TimeManager.h"
#include "game/player/platform/SocialAccountChecker.h"
#include "game/player/platform/SocialManager.h"
#include "game/settings/pages/PopPage_ReplaceAccountConfirmPage.h"
#include "game/settings/pages/PopPage_SettingPage.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tasks/AchievementSocialID.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "localserver/platform/TestGameService.h"
#include "localserver/player/SecurityCodes.h"
#include "tests/game/GameWithServer.h"
#include "tests/game/SendAs.h"

// How a player goes on on another device, and his account at the platform's game service.

using namespace engine;
using GameFramework::GameConfig;
using GameFramework::Platform;

namespace {

/// Ana plays with the game, on this device; others have only their requests.
struct DeviceLinkTest : GameWithServer {
    SocialManager& social = *SocialManager::Inst();

    Setting_DeviceLink& Open() {
        return dynamic_cast<Setting_DeviceLink&>(
            *PageMgr::ShowPopTabPage("PopPage_SettingPage", "Setting_DeviceLink"));
    }
    void SignIn(Setting_DeviceLink& page) {
        page.ClickButton();
        Wait();
    }
    void LetSignInsEnd(const char* answer) {
        // The service reads its answer from this file, so it holds for the sign-ins that follow
        // until it is written again.
        Files::Write(players + "/games/settings.json", R"({"answer": ")" + std::string(answer) + "\"}");
    }
    static void SetPlatform(Platform platform) {
        DataAsset<GameConfig>("GameConfig")._currentPlatform = platform;
    }
    /// The title of the dialog that is open; empty without one. It is closed by its last button.
    Text Agree() {
        auto* dialog = dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage", nullptr, false));
        if (!dialog || !dialog->Shown()) return "";
        // Gives the dialog up to 30 steps of 0.05 seconds, 1.5 in all, to finish its entrance
        // before it is tapped.
        for (int i = 0; i < 30 && !dialog->IsFinishedBringIn(); ++i) engine.Step(0.05f);
        const Text title = dialog->Title;
        dialog->BtnNum == 1 ? dialog->OnTapCenterBtn() : dialog->OnTapRightBtn();
        // Waits for the dialog to close as well, so that the next call does not find the same one
        // again.
        for (int i = 0; i < 30 && dialog->Shown(); ++i) engine.Step(0.05f);
        Wait();
        return title;
    }
    // Hides the base's Ask(), which speaks for the player on this device; a test that needs that
    // one has to name GameWithServer. Returns the last reply and keeps them all for a closer look.
    Text Ask(const char* user, const char* device, const char* request, Json::List values = {}) {
        replies = SendAs(players, user, device, request, std::move(values));
        return LastReply(replies);
    }

    // What the last Ask() brought, in order; tests pick a reply by its index, so another request
    // in between would replace it.
    Json replies;
};

}  // namespace

TEST_F(DeviceLinkTest, ACodeOfThisDeviceTakesThePlayerToAnotherOne) {
    Setting_DeviceLink& page = Open();
    EXPECT_EQ(page.Step, Setting_DeviceLink::Message) << "he has to sign in first";
    SignIn(page);
    ASSERT_EQ(page.Step, Setting_DeviceLink::ChooseDevice);
    page.ClickOldDevice();
    page.ClickOtherSystem();
    Wait();
    ASSERT_EQ(page.Step, Setting_DeviceLink::ShowCode);
    // Twelve letters in groups of four with two spaces between them make 14 characters.
    EXPECT_EQ(page.SecurityCode->Size(), 14u);
    const Text code = Replace(page.SecurityCode.Value, " ", "");

    EXPECT_EQ(Ask("ben", "tablet", "ReplaceAccount", {"ana"}), "-34100") << "he has typed no code";
    // Sent without spaces and in lower case, as somebody may type it.
    EXPECT_EQ(Ask("ben", "tablet", "LinkToOtherDevice", {ToLower(code)}), "LinkToOtherDeviceSuccess");
    // The permission belongs to the user and device that sent the code, not to whoever asks next.
    EXPECT_EQ(Ask("cem", "phone", "ReplaceAccount", {"ana"}), "-34100") << "another one has typed it";
    // The code alone does not yet make the tablet one of this player's devices; it takes the
    // replacement below.
    EXPECT_EQ(Ask("ana", "tablet", "UpdateUserProfile"), "-32009");
    EXPECT_EQ(Ask("ben", "tablet", "ReplaceAccount", {"ana"}), "ReplaceAccountSuccess");
    EXPECT_EQ(Ask("ana", "tablet", "UpdateUserProfile"), "UpdateProfile");
    EXPECT_EQ(replies[0]["params"]["id"], player.id);
    EXPECT_EQ(Ask("ana", "phone", "UpdateUserProfile"), "-32009")
        << "who only knows the id is not the player";
    EXPECT_EQ(Ask("cem", "phone", "LinkToOtherDevice", {code}), "-34100") << "it is used up";
    // The gold is emptied only in the client. It comes back only if the server still answers this
    // device with the player's profile.
    player.SetGold(0);
    GameWithServer::Ask("UpdateUserProfile");
    EXPECT_GT(player.Gold(), 0) << "this device keeps him, too";
}

TEST_F(DeviceLinkTest, ACodeOfAnotherDeviceBringsItsPlayerHere) {
    // Here the roles are changed: the other device creates the code, and the player of this one
    // types it into the page.
    ASSERT_EQ(Ask("ben", "tablet", "CreateSecurityCode"), "CreateSecurityCodeSuccess");
    const std::string code = replies[1]["params"]["SecurityCode"].ToText();
    Setting_DeviceLink& page = Open();
    SignIn(page);
    page.ClickNewDevice();
    // Only ten characters with the space, so the button stays grey and a click does not leave this
    // step.
    page.InputCode = "12 letters";
    EXPECT_EQ(page.ButtonSprite, UIDataUtils::BTN_Gray_S);
    page.ClickLinkDevice();
    EXPECT_EQ(page.Step, Setting_DeviceLink::EnterCode);
    // Typed in groups of four, as the page shows codes; the spaces must not count against it.
    page.InputCode = code.substr(0, 4) + " " + code.substr(4, 4) + " " + code.substr(8);
    EXPECT_EQ(page.ButtonSprite, UIDataUtils::BTN_Orange_S);
    page.ClickLinkDevice();
    Wait();
    auto* question = dynamic_cast<PopPage_ReplaceAccountConfirmPage*>(
        PageMgr::GetPage("PopPage_ReplaceAccountConfirmPage", nullptr, false));
    ASSERT_TRUE(question && question->Shown());
    // Not the word that the page asks for, so the account has to stay as it is.
    question->InputCode = "confirm";
    question->OnTapOk();
    Wait();
    EXPECT_EQ(Identifys::UserId(), "ana");
    question->InputCode = LanguageManager::GetValue("Confirm");
    question->OnTapOk();
    Wait();
    EXPECT_EQ(Identifys::UserId(), "ben");
    // Comparing with the saved record shows that the profile has been loaded, not only the user id
    // exchanged.
    EXPECT_EQ(player.id, Player(players, "ben").Number("id")) << "he has logged in";
}

/// It has nothing left but its own id, which is that of its first player.
TEST_F(DeviceLinkTest, ADeviceThatWasSetUpAnewFindsThePlayerWhomItTookOver) {
    // The given user, on the tablet, takes over a player from another device: that one creates the
    // code, the tablet enters it and then replaces its player.
    const auto take = [&](const char* user, const char* from, const char* player) {
        Ask(player, from, "CreateSecurityCode");
        const Text code = replies[1]["params"]["SecurityCode"].ToText();
        Ask(user, "tablet", "LinkToOtherDevice", {code});
        EXPECT_EQ(Ask(user, "tablet", "ReplaceAccount", {player}), "ReplaceAccountSuccess");
    };
    Ask("tablet", "tablet", "Login");
    Ask("ben", "phone", "Login");
    take("tablet", "phone", "ben");
    // The tablet logs in with its own id, as after a new set-up, and is sent on to the player whom
    // it took over last.
    EXPECT_EQ(Ask("tablet", "tablet", "Login"), "SwitchAccountSuccess");
    EXPECT_EQ(replies[1]["params"]["UserId"], "ben");
    // With that player's id the login is an ordinary one, because the tablet is now one of his
    // devices.
    EXPECT_EQ(Ask("ben", "tablet", "Login"), "UpdateProfile");

    Player(players, "tablet").Save();
    Ask("phone", "phone", "Login");
    // The tablet takes back the player whose id is its own, so its login must not be sent on to
    // the other one any more.
    take("ben", "tablet", "tablet");
    EXPECT_EQ(Ask("tablet", "tablet", "Login"), "UpdateProfile") << "he has come back to his first one";
}

TEST_F(DeviceLinkTest, WhoGuessesHasToWait) {
    // Used without a server; the time is an argument, so the limits can be tested without moving
    // the clock.
    SecurityCodes codes;
    // Turns a refusal into its code, so that success and refusal can be compared in the same way.
    const auto enter = [&](const Text& typed, const char* device, double now) -> Text {
        try {
            return codes.Enter(typed, device, now);
        } catch (const Refusal& refusal) {
            return refusal.code;
        }
    };
    const Text former = codes.Create("ana", 0), code = codes.Create("ana", 0);
    EXPECT_EQ(enter(former, "phone", 1), "-34100") << "only the newest one counts";
    // With the outdated code above, these make five wrong entries from the phone. The sixth is
    // refused even with the right code, and with another number.
    for (int i = 0; i < 4; ++i) EXPECT_EQ(enter("ABCDEFGHJKLM", "phone", 1), "-34100");
    EXPECT_EQ(enter(code, "phone", 2), "-34109");
    // Wrong entries are counted for each device, so the phone's do not hinder the tablet.
    EXPECT_EQ(enter(code, "tablet", 2), "ana");
    // The code was created at 0, so two seconds beyond its duration it is too old, although it was
    // right before.
    EXPECT_EQ(enter(code, "tablet", SecurityCodes::Lasts + 2), "-34101");
    // Having entered the code in time does not help for ever: the replacement has its limit, too.
    EXPECT_THROW(codes.Use("ana", "tablet", SecurityCodes::Lasts + 2), Refusal);
}

TEST_F(DeviceLinkTest, TheCountdownEndsWithItsPage) {
    Setting_DeviceLink& page = Open();
    SignIn(page);
    // Plays the server's message with the code and its end, so the test chooses how much time is
    // left.
    const auto showCode = [&](double seconds) {
        page.ClickOldDevice();
        Messenger::Broadcast(MessengerName::MSG_UpdateSecurityCode, Text("ABCDEFGHJKLM"),
                             TimeManager::Inst()->ServerTime() + seconds);
    };
    // The half second leaves room for the moment until the page shows it: 600.5 seconds still read
    // as 10:00.
    showCode(600.5);
    EXPECT_EQ(page.EffectiveTimeStr, "10:00");
    page.ClickOk();
    EXPECT_EQ(page.ParentPage()->CurrentShownTabPage()->PageName(), "Setting_Settings");
    // 700 seconds go by, more than the code had left. If the countdown ran on behind the closed
    // page, its dialog would appear now.
    Time::Simulate(Time::UtcMilliseconds() + 700'000);
    for (int i = 0; i < 30; ++i) engine.Step(0.1f);
    EXPECT_EQ(Agree(), "") << "nobody waits for this code any more";
    Open();
    // The end lies a second in the past, so the page has to report it and close instead of
    // counting below zero.
    showCode(-1);
    EXPECT_EQ(Agree(), LanguageManager::GetValue("SecurityCodeInvalid"));
    EXPECT_FALSE(page.Shown());
}

TEST_F(DeviceLinkTest, EachPlatformHasItsTexts) {
    for (const Platform platform :
         {Platform::Official, Platform::China, Platform::AppStore, Platform::GooglePlay, Platform::Amazon}) {
        SetPlatform(platform);
        const Text name = ToText(platform);
        // Each platform starts unbound and signed out; the player and the manager are the same for
        // all rounds.
        player.GooglePlayId = player.GameCenterId = player.AmazonId = "";
        social.Logout();
        Setting_DeviceLink& page = Open();
        // A text passes if it is empty, is "OK" or has a space in it. A single word would suggest
        // a key that was shown instead of its text.
        const auto note = [&] {
            for (const auto* text : {&page.LinkSameSystemTitle, &page.LinkSameSystemMsg, &page.ButtonText,
                                     &page.WrongAccountErrorTitle, &page.WrongAccountErrorMsg})
                EXPECT_TRUE(text->Value.IsEmpty() || text->Value.Str().find(' ') != std::string::npos ||
                            text->Value == "OK")
                    << name << ": " << text->Value;
        };
        note();
        social.Authenticate([](bool, const Text&) {});
        Wait();
        page.ClickStart();
        // Platforms with accounts ask for the sign-in first and warn about the binding; the others
        // go straight to the choice of the device.
        EXPECT_EQ(page.Step,
                  GameConfig::HasAccounts() ? Setting_DeviceLink::Message : Setting_DeviceLink::ChooseDevice);
        EXPECT_EQ(page.DataBindingWarning->IsEmpty(), !GameConfig::HasAccounts());
        note();
        page.ClickSameSystem();
        note();
        if (!GameConfig::HasAccounts()) continue;
        // Bound to an account other than the one signed in, the player is stopped at the next
        // step.
        player.GooglePlayId = player.GameCenterId = player.AmazonId = "of somebody else";
        page.ClickOtherSystem();
        EXPECT_EQ(page.Step, Setting_DeviceLink::WrongAccount);
        note();
        // Now the accounts agree, but at this level the player is told that he can't be replaced
        // by another one.
        player.GooglePlayId = player.GameCenterId = player.AmazonId = social.GetUserId();
        player.SetLevel(6);
        page.ClickNewDevice();
        EXPECT_EQ(Agree(), LanguageManager::GetValue("UnableReplaceTitle"));
    }
}

TEST_F(DeviceLinkTest, EverySignInIsAnswered) {
    std::vector<Text> answers;
    // An id beside a failure would be noted as it is, so an unexpected one shows up in the
    // comparison.
    const auto note = [&](bool success, const Text& id) {
        answers.push_back(success ? "signed in" : id.IsEmpty() ? "not signed in" : id);
    };
    const auto signIn = [&] {
        answers.clear();
        // Both calls come before the first is answered, and each callback has to be called exactly
        // once.
        social.Authenticate(note);
        social.Authenticate(note);  // he taps twice
        Wait();
        return answers;
    };
    for (const char* fault : {"Declined", "Failed"}) {
        LetSignInsEnd(fault);
        EXPECT_THAT(signIn(), testing::ElementsAre("not signed in", "not signed in")) << fault;
    }
    // Nobody is expected to listen on this port. The address is set back afterwards, because the
    // rest of the test needs the server.
    ServerConfig::SetUrl("http://127.0.0.1:1/");
    EXPECT_THAT(signIn(), testing::ElementsAre("not signed in", "not signed in")) << "nobody is there";
    ServerConfig::SetUrl("http://127.0.0.1:" + std::to_string(server.Port()) + "/ZN4/index.php");
    // Starts as true, so the check below fails if the callback is not called. There is no wait
    // before it: without a sign-in the refusal has to come at once.
    bool hasFriends = true;
    const auto noteFriends = [&](bool success, const std::vector<Text>& friends) {
        hasFriends = success && friends.size() == 1;
    };
    social.LoadFriends(noteFriends);
    EXPECT_FALSE(hasFriends);
    LetSignInsEnd("");
    EXPECT_THAT(signIn(), testing::ElementsAre("signed in", "signed in"));
    const Text first = social.GetUserId();
    social.Logout();
    // The account of this device is kept there. Without it, the next sign-in gets a new one with
    // another id.
    SecretStore::Delete("GamesAccount");
    signIn();
    EXPECT_NE(social.GetUserId(), first);
    social.LoadFriends(noteFriends);
    Wait();
    EXPECT_TRUE(hasFriends);
}

/// Only the service can say who has signed in: an id alone is no proof.
TEST_F(DeviceLinkTest, AnAccountKeepsItsPlayer) {
    SetPlatform(Platform::GooglePlay);
    const Requests::Form form{{"platform", "GooglePlay"}};
    SocialAccountChecker::Inst()->CheckAccount();
    // The check offers to bind the account. Agreeing must reach both the client's profile and the
    // record on the server.
    Wait();
    EXPECT_EQ(Agree(), LanguageManager::GetValue("BindingAccount"));
    EXPECT_EQ(player.SocialUserId(), social.GetUserId());
    EXPECT_EQ(Player(players, "ana")["GooglePlayId"], social.GetUserId());

    const TestGameService service(players);
    // Signs in at the service directly and returns its voucher, which stands for one account on
    // one device.
    const auto signIn = [&](const char* account, const char* device) {
        const auto answer =
            service.Handle({.path = "/games/signin", .fields = {{"account", account}, {"device", device}}});
        return (*Json::Parse(answer.body))["voucher"];
    };
    // Another user on the tablet claims the id of the bound account; only the voucher differs from
    // call to call.
    const auto check = [&](const Json& voucher) {
        return LastReply(
            SendAs(players, "ben", "tablet", "CheckAccount", {social.GetUserId(), voucher}, form));
    };
    const Text account = SecretStore::Get("GamesAccount");
    // No voucher, then one for another account, then one for the right account but another device:
    // none of them is proof.
    EXPECT_EQ(check(""), "-32052");
    EXPECT_EQ(check(signIn("ben's", "tablet")), "-32052");
    EXPECT_EQ(check(signIn(account.CStr(), "phone")), "-32052");
    EXPECT_EQ(Ask("ana", "tablet", "UpdateUserProfile"), "-32009");
    // Account and device are both right, so the server switches the tablet to the player who is
    // bound to this account.
    EXPECT_EQ(check(signIn(account.CStr(), "tablet")), "SwitchBindingData");
    EXPECT_EQ(Ask("ana", "tablet", "UpdateUserProfile"), "UpdateProfile");
}

TEST_F(DeviceLinkTest, TheServiceHearsOfAchievementsThatItKnows) {
    // The service knows the achievements 1 and 3, while the player gets levels in 1 and 2.
    DataAsset<AchievementSocialID>("AchievementSocialID").achievementIds_Other = {{1, "first"}, {3, "third"}};
    social.Authenticate([](bool, const Text&) {});
    Wait();
    AchievementProfile achievements;
    achievements.LoadProfile(R"({"1": 2, "2": 1})");
    achievements.RefreshAchievement();
    Wait();
    social.ShowAchievement();
    Wait();
    auto* dialog = dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage", nullptr, false));
    ASSERT_TRUE(dialog);
    // Only achievement 1 is on both sides, so the service has heard of one.
    EXPECT_EQ(dialog->Message, LanguageManager::GetValue("TestGamesMsg", 1));
}
