/*
 * Carries out what the game server replies. Invoke finds the handler that a reply names and passes
 * it the params; HandleResponse does so for a whole batch. Many handlers first import the profile
 * changes in the params and then inform the player or the pages by toast, dialog or broadcast,
 * which therefore already meet the new profile. Where another account is offered, the player is
 * asked first, and his answer sends the next request or switches the account. A required value
 * that is missing throws and ends that handler, but what it has done before stays done.
 */
#include "game/player/net/RPCModelServer.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "engine/system/System.h"
#include "game/analytics/GameAnalysis.h"
#include "game/boot/Utils.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/ValueConversion.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/league/LeaderboardManager.h"
#include "game/player/PlayerProfilePool.h"
#include "game/player/ProfileImport.h"
#include "game/player/ProfileMgr.h"
#include "game/player/net/Client.h"
#include "game/player/net/ErrorCode.h"
#include "game/player/net/RemoteMethods.h"
#include "game/player/net/ServerDialog.h"
#include "game/player/platform/SocialManager.h"
#include "game/social/TeamInfoPool.h"
#include "game/social/TeamLeaderboardManager.h"
#include "game/social/TeamManager.h"
#include "game/social/TeamSearchResultManager.h"
#include "game/store/iap/IAPChestDataProfile.h"
#include "game/store/iap/IAPManager.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/tasks/AchievementProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;
using GameFramework::GameConfig;

namespace {

// In UpdateProfile a false result skips only the import. The handler that called it goes on, so
// its page or message still appears when the reply carries no profile.
bool IsObject(const Json& params) {
    if (!params.Is<Json::Object>()) Log::Error("params not correct");
    return params.Is<Json::Object>();
}

/// A value of the reply; a missing one is an error.
template <class T>
T Need(const Json& params, const char* name) {
    const Json& value = params[name];
    // An empty text counts as missing too: a "UserId" of "" throws just as if the key were not
    // there.
    if (value.ToText().IsEmpty()) throw Error(Format("\"{0}\" is missing", name));
    return RequireValue<T>(value);
}

void RefreshAchievements() { ProfileMgr::AchievementProfile().RefreshAchievement(); }

/// The text of a toast for errors that need no dialog; none for all others.
Text MentionedError(const Text& code) {
    if (code == ErrorCode::MayNotEnlargeTeam) return "UpgradeTeamFailed_1";
    if (code == ErrorCode::TeamIsLargest) return "UpgradeTeamFailed_2";
    // For these the code itself is returned as the toast, "-34100" for instance, while the two
    // team errors above have keys of their own.
    for (const char* mentioned : {ErrorCode::UnknownDeviceCode, ErrorCode::ExpiredDeviceCode,
                                  ErrorCode::OwnDeviceCode, ErrorCode::TooManyWrongCodes})
        if (code == mentioned) return code;
    // A default Text is none, which sends ProcessError on to its dialogs.
    return {};
}

using Verification = void (IAPManager::*)(const Text& receiptId, const Text& productId, bool isTest);

/// Tells the store the result for a receipt. False when the reply is about none.
bool TellStore(const Json& purchase, Verification tell) {
    // All three keys must be there before the store hears anything. PurchaseSuccess relies on the
    // false to stop without a dialog.
    for (const char* name : {"ReceiptId", "ProductId", "Test"})
        if (!purchase.Contains(name)) return false;
    (IAPManager::Inst()->*tell)(purchase["ReceiptId"].ToText(), purchase["ProductId"].ToText(),
                                RequireValue<bool>(purchase["Test"]));
    return true;
}

/// The name of what was bought; for a product that only the server knows, the news that it has arrived.
Text NameOf(const Text& productId) {
    const auto* product = IAP::IAPProductManager::Inst()->Take(productId);
    return product ? LocalizeUtils::GetIAPName(product->primaryKey) : Text("PurchaseSuccess");
}

/// The key of what the player still has to do for it: he fetches the card's diamonds day by day.
const char* NextStepFor(const Text& productId) {
    const auto* product = IAP::IAPProductManager::Inst()->Take(productId);
    return product && product->IAPType == IAP::IAPType::MonthlyCard ? "MonthlyIntro" : "";
}

/// Lets the dialog show what is in the product, with the diamonds that came on top.
DialogOptions CelebrationOf(const Text& productId, int bonus) {
    DialogOptions options{.pageParam = {{"pageName", Text("PurchasePage")}}};
    const auto* product = IAP::IAPProductManager::Inst()->Take(productId);
    if (!product) return options;
    auto goods = product->GetIAPResAsList();
    const auto diamonds = std::ranges::find(goods, IAP::IAPResType::diamond, &IAP::IAPRes::IAPResType);
    // The bonus is added to the first diamond entry before the list goes to the page: 100 diamonds
    // with a bonus of 20 are shown as 120.
    if (diamonds != goods.end()) diamonds->Amount += bonus;
    options.pageParam.Add("goods", goods);
    return options;
}

// Runs when the player presses OK in the purchase dialog. It gets the id and looks the product up
// again; an unknown product, or one without a chest, opens nothing.
void OpenBoughtChest(const Text& productId) {
    const auto* product = IAP::IAPProductManager::Inst()->Take(productId);
    const auto* chest = product ? product->GetIAPRes(IAP::IAPResType::chest) : nullptr;
    if (chest) ProfileMgr::IAPChestDataProfile().OpenChest(chest->ChestId);
}

/// Another account with which the player could continue.
struct Account {
    // Throws when the id or the experience is missing, so no dialog ever offers an account that
    // cannot be identified. The alias may be missing. The level is not sent but worked out from
    // "Exp".
    explicit Account(const Json& params)
        : userId(Need<Text>(params, "UserId")),
          alias(params["UserAlias"].ToText()),
          level(ExpDataMgr::Inst()->GetLevel(Need<int>(params, "Exp"))) {}

    Text userId, alias;
    int level;
};

}  // namespace

bool RPCModelServer::Invoke(std::string_view name, const Json& params) {
    const MethodInfo* method = FindRemoteMethod(typeid(RPCModelServer), name);
    // Every handler gets the params unconverted, as one Json, so each has to check the values it
    // needs by itself.
    if (method) method->Invoke(Inst(), {params});
    return method;
}

// As a public method this can itself be named by a reply, which is how one envelope can bring a
// whole batch.
void RPCModelServer::HandleResponse(const Json& replies) {
    const auto* list = replies.As<Json::List>();
    if (!list) return Log::Error("HandleResponse params is null");
    // The order counts: a later reply works on the profile that the earlier ones have left.
    for (const Json& reply : *list) {
        const Text name = reply["method"].ToText();
        // Contain gives false when the handler threw, and isKnown turns false only when none was
        // found, so the log tells a failed handler from an unknown name.
        bool isKnown = true;
        if (!reply.Is<Json::Object>())
            Log::Error(Format("HandleResponse params parse error :\n{0}", KindOf(reply)));
        else if (!Contain([&] { isKnown = Invoke(name, reply["params"]); }))
            Log::Error(name + " failed");
        else if (!isKnown)
            Log::Error("no such method : " + name);
    }
}

void RPCModelServer::UpdateProfile(const Json& profile) {
    if (IsObject(profile)) ProfileImport::ImportData(profile);
}

// The events are sent after the import and in the order of the list, so a listener that reads the
// profile gets the new values.
void RPCModelServer::UpdateAndTell(const Json& params, std::initializer_list<GameEvent<>> events) {
    UpdateProfile(params);
    for (const auto event : events) Messenger::Broadcast(event);
}

void RPCModelServer::UpdateAndExplain(const Json& params, const char* message) {
    UpdateProfile(params);
    ServerDialog::Show("Info", message, "", {"OK"});
}

void RPCModelServer::ProcessError(const Json& error) {
    Contain([] {
        Messenger::Broadcast(MessengerName::MSG_OccurError);
    });  // an error of a listener must not keep the player from seeing this one
    const Text code = error[0].ToText(), message = error[1].ToText();
    // Without a code there is nothing to show, but listeners have already heard that an error
    // occurred.
    if (code.IsEmpty()) return;
    Log::Info(Format("{0}:{1}", code, message));
    // A toast ends the handling, so MSG_DefinedResponseError is sent only for errors that also get
    // a dialog.
    if (const Text toast = MentionedError(code); !toast.IsNone())
        return TipsMar::Create(toast, UIDataUtils::RED_TXT_COLOR);

    Messenger::Broadcast(MessengerName::MSG_DefinedResponseError);
    const Text text = LanguageManager::GetValue(code, message);
    // The single button decides how the game goes on. The last test for quitting compares only the
    // beginning: "-400" and "-4001" both quit, while "-401" gets the plain dialog.
    if (code == ErrorCode::WasAway || code == ErrorCode::ServerUpdated)
        ServerDialog::Show("Info", text, "", {"Reload", &ZQ::Utils::LoadToLevel1});
    else if (code == ErrorCode::OtherDevice || code == ErrorCode::Maintenance ||
             code.Str().starts_with(ErrorCode::EndsGame))
        ServerDialog::Show("Error", text, "", {"Quit", &System::Quit});
    else
        ServerDialog::Show("Info", text, "", {"OK"});
}

// ---- purchases

void RPCModelServer::VerificationSuccess(const Json& purchase) {
    // PurchaseSuccess imports nothing itself, so what was bought has to enter the profile here,
    // before the dialog opens.
    UpdateProfile(purchase);
    PurchaseSuccess(purchase);
}

void RPCModelServer::PurchaseSuccess(const Json& purchase) {
    // The store is told before the test for "Repeated", so a receipt that comes again still gets
    // its result, just without a second dialog.
    if (!TellStore(purchase, &IAPManager::VerificationSuccess)) return;
    if (purchase.Contains("Repeated")) return;  // the player has heard of it already
    const Text id = purchase["ProductId"].ToText();
    // The chest opens only on OK, and the button keeps its own copy of the id because it can be
    // pressed after this method has returned. A "Bonus" that is missing or no number counts as 0.
    ServerDialog::Show("PurchaseSuccess", NameOf(id), NextStepFor(id), {"OK", [id] { OpenBoughtChest(id); }},
                       CelebrationOf(id, static_cast<int>(purchase["Bonus"].Number().value_or(0))));
}

void RPCModelServer::VerificationFailed(const Json& purchase) {
    TellStore(purchase, &IAPManager::VerificationFailed);
}

void RPCModelServer::CreateEquipmentSuccess(const Json& params) {
    UpdateProfile(params);
    // If the name is missing, this throws after the import: the profile is up to date, but
    // listeners hear nothing.
    Messenger::Broadcast(MessengerName::MSG_CreateEquipmentSuccess,
                         Need<Text>(params, "NewCreatedEquipment"));
}

// ---- the player's team

void RPCModelServer::CreateTeamSuccess(const Json& params) {
    UpdateProfile(params);
    // ShowMyTeam is given no data, so the import must have stored the new team before this call.
    TeamManager::ShowMyTeam();
    RefreshAchievements();
}

void RPCModelServer::EditTeamSuccess(const Json& params) {
    UpdateProfile(params);
    TeamManager::ShowMyTeam();
}

void RPCModelServer::UpdateTeamScaleSuccess(const Json& params) {
    UpdateProfile(params);
    TeamManager::UpdateTeamScaleSuccess();
}

void RPCModelServer::JoinTeamSuccess(const Json& params) {
    UpdateProfile(params);
    TeamManager::ShowMyTeam();
    RefreshAchievements();
}

void RPCModelServer::LeftTeamSuccess(const Json& params) {
    UpdateProfile(params);
    TeamManager::LeftTeamSuccess();
}

// A reply reaches a handler only by its exact name, so a second name with the same effect needs
// its own method.
void RPCModelServer::LeftTeamAndChangeCommanderSuccess(const Json& params) { LeftTeamSuccess(params); }

void RPCModelServer::DismissTeamSuccess(const Json& params) {
    UpdateProfile(params);
    TeamManager::DismissTeamSuccess();
}

void RPCModelServer::ReceiveTeamGiftSuccess(const Json& gift) {
    UpdateProfile(gift);
    TeamManager::ReceiveTeamGiftSuccess(gift);
}

void RPCModelServer::ReceiveTeamGiftFailed(const Json& gift) {
    // A failure can bring profile changes as well, so they are imported just as after a success.
    UpdateProfile(gift);
    TeamManager::ReceiveTeamGiftFailed(gift);
}

void RPCModelServer::ReceiveTeamSeasonRewardSuccess(const Json& reward) {
    UpdateProfile(reward);
    // Read before the toast and the analytics, so that a reply without the count triggers neither.
    const int diamonds = Need<int>(reward, "RewardCount");
    TipsMar::Create(LanguageManager::GetValue("ReceiveDiamond", diamonds), UIDataUtils::GREEN_TXT_COLOR);
    GA::GameAnalysis::GA_ReceiveTeamSeasonReward(diamonds);
}

void RPCModelServer::DonationSuccess(const Json& donation) {
    // Unlike in the other handlers the import comes last, so nothing in this reply can affect the
    // amount shown. Without a plane code there is no toast, and only the import remains.
    if (const Text plane = donation["DonatePlaneCode"].ToText(); !plane.IsEmpty()) {
        const auto category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(plane);
        // The amount is not taken from the reply but looked up by the category of the donated
        // plane.
        const int gold = PlaneUpgradeDataMgr::Inst()->GetDonationGold(category);
        TipsMar::Create("+" + LanguageManager::GetValue("DonationGoldReward", gold));
    }
    UpdateProfile(donation);
}

void RPCModelServer::CheckOnlineSuccess(const Json& count) {
    // The params are the bare number here, not an object, so there is no profile to import.
    Messenger::Broadcast(MessengerName::MSG_UpdateOnlineState, RequireValue<int>(count));
}

void RPCModelServer::RequestJoinTeamSuccess(const Json& params) {
    UpdateProfile(params);
    // The team is optional in this reply; the pool is touched only when it is there.
    if (params.Contains("RequestTeam")) TeamInfoPool::Inst()->UpdateTeamInfo(params["RequestTeam"]);
}

void RPCModelServer::AgreeJoinTeamSuccess(const Json& params) {
    UpdateProfile(params);
    RefreshAchievements();
}

// ---- other teams and players

void RPCModelServer::GetTeamInfoSuccess(const Json& team) { TeamInfoPool::Inst()->UpdateTeamInfo(team); }

void RPCModelServer::GetTeamInfoFailed(const Json&) {
    TipsMar::Create("JoinTeamFailed_1");
    // Sent without the mask, so the player is not held up while the leaderboard is fetched.
    Client::RequestWithoutMask("GetTopTeamsLeaderboard");
}

void RPCModelServer::UpdateSearchTeamResult(const Json& teams) {
    TeamSearchResultManager::Inst()->UpdateSearchTeamResult(teams);
}
void RPCModelServer::UpdateCanJoinedTeamsResult(const Json& teams) {
    TeamSearchResultManager::Inst()->UpdateCanJoinedTeamsResult(teams);
}

void RPCModelServer::UpdateTopPlayersLeaderboardResult(const Json& ranks) {
    // Ranks that are no object are logged, and the leaderboard keeps what it had.
    if (IsObject(ranks)) LeaderboardManager::Inst()->UpdateLeaderboard(ranks);
}
void RPCModelServer::UpdateFriendsLeaderboardResult(const Json& ranks) {
    if (IsObject(ranks)) LeaderboardManager::Inst()->UpdateLeaderboardFriend(ranks);
}
void RPCModelServer::UpdateTopTeamLeaderboardResult(const Json& ranks) {
    if (IsObject(ranks)) TeamLeaderboardManager::Inst()->UpdateLeaderboard(ranks);
}

void RPCModelServer::GetPlayerInfoSuccess(const Json& player) {
    PlayerProfilePool::Inst()->UpdatePlayerInfo(player);
}

// ---- the player's account

void RPCModelServer::RecommendToBinding(const Json& params) {
    UpdateProfile(params);
    const auto bind = [] {
        const SocialManager& social = *SocialManager::Inst();
        // Tested when the button is pressed, not when the dialog opens, since the login can have
        // ended in between; then nothing is sent.
        if (social.Authed()) Client::Request("BindingAccount", social.Identity());
    };
    ServerDialog::Show("BindingAccount", "Binding" + ToText(GameConfig::Platform()) + "Confirm", "",
                       {"Cancel", [] { SocialManager::Inst()->Logout(); }}, {"Ok", bind});
}

void RPCModelServer::CreateSecurityCodeSuccess(const Json& code) {
    UpdateProfile(code);
    // Both values are read before the broadcast starts, so if one is missing, no listener gets the
    // other alone.
    Messenger::Broadcast(MessengerName::MSG_UpdateSecurityCode, Need<Text>(code, "SecurityCode"),
                         Need<double>(code, "EffectiveTime"));
}

void RPCModelServer::LinkToOtherDeviceSuccess(const Json& account) {
    const Account other(account);
    // Sends the request only when the page calls it; the switch follows in ReplaceAccountSuccess
    // after the server's answer. The id is copied because the account object ends with this
    // method. The type is written out because code that takes "handle" from the parameters could
    // not name the type of a lambda.
    const Callable<void()> replace = [id = other.userId] { Client::Request("ReplaceAccount", {id}); };
    PageMgr::ShowPopPage(
        "PopPage_ReplaceAccountConfirmPage",
        {{"msg", LanguageManager::GetValue("ReplaceConfirmMsg", other.alias, other.level)},
         {"tip", LanguageManager::GetValue("ReplaceConfirmTip", LanguageManager::GetValue("Confirm"))},
         {"handle", replace}});
}

void RPCModelServer::SwitchBindingData(const Json& account) {
    const Account other(account);
    // The common beginning of two keys: for a platform called "P" they are
    // "SwitchPBindingDataWarnTitle" and "SwitchPBindingDataWarnMsg".
    const Text texts = "Switch" + ToText(GameConfig::Platform()) + "BindingDataWarn";
    // Here "Ok" switches directly, whereas LinkToOtherDeviceSuccess first asks the server to
    // replace the account.
    ServerDialog::Show(texts + "Title", LanguageManager::GetValue(texts + "Msg", other.alias, other.level),
                       "", {"Cancel", [] { SocialManager::Inst()->Logout(); }},
                       {"Ok", [id = other.userId] { ZQ::Utils::SwitchAccount(id); }});
}

void RPCModelServer::ReplaceAccountSuccess(const Json& account) {
    // The params tell which account to load and are no changes to the present profile, so they are
    // not imported.
    ZQ::Utils::SwitchAccount(Need<Text>(account, "UserId"));
}
void RPCModelServer::SwitchAccountSuccess(const Json& account) { ReplaceAccountSuccess(account); }
