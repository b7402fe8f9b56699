#include "game/player/platform/GooglePlaySocialManager.h"

#include "engine/system/Preferences.h"
#include "game/common/EncryptUtils.h"
#include "game/common/Identifys.h"
#include "game/common/LanguageManager.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/ui/pages/UGUIMaskPage.h"

using namespace engine;

namespace {

constexpr const char* IsSignedInKey = "IsSignedIn";

/// The player's account, which takes the place of a name and a password: nobody else may know it.
Text Account() {
    constexpr const char* AccountKey = "GamesAccount";
    Text account = SecretStore::Get(AccountKey);
    if (account.IsNone()) SecretStore::Set(AccountKey, account = Identifys::NewUuid());
    return account;
}

void RememberSignIn(bool isSignedIn) {
    Preferences::SetInt(IsSignedInKey, isSignedIn);
    Preferences::Save();
}

}  // namespace

void GooglePlaySocialManager::Construct() {
    Object()->KeepAcrossScenes();
    if (Preferences::GetInt(IsSignedInKey)) SignIn();
}

void GooglePlaySocialManager::Authenticate(const SignedIn& callback) {
    if (Authed()) return callback(true, GetUserId());
    _signCallbacks.push_back(callback);
    UGUIMaskPage::ShowMaskPage();
    if (!_isSigningIn) SignIn();
}

void GooglePlaySocialManager::SignIn() {
    _isSigningIn = true;
    Ask("signin", {{"device", Identifys::DeviceId()}}, {this, &GooglePlaySocialManager::OnSignedIn});
}

void GooglePlaySocialManager::OnSignedIn(const Json& answer) {
    _isSigningIn = false;
    _playerId = answer["player"].ToText();
    _voucher = answer["voucher"].ToText();
    Log::Info(Authed() ? "signed in to the game service" : "sign-in failed: " + answer["fault"].ToText());
    if (Authed()) RememberSignIn(true);
    if (_signCallbacks.empty()) return;
    UGUIMaskPage::HideMaskPage();
    for (const SignedIn& callback : std::exchange(_signCallbacks, {}))
        if (callback.IsAlive()) Contain([&] { callback(Authed(), GetUserId()); }, this);
}

void GooglePlaySocialManager::Logout() {
    _playerId = _voucher = {};
    _reported.clear();
    RememberSignIn(false);
}

Text GooglePlaySocialManager::GetUserId() const { return Authed() ? EncryptUtils::Md5(_playerId) : Text(""); }

void GooglePlaySocialManager::LoadFriends(const Friends& callback) {
    if (!Authed()) return callback(false, {});
    Ask("friends", {}, {this, [callback](const Json& answer) {
                            std::vector<Text> friends;
                            for (const Json& id : answer["friends"].Items()) friends.push_back(id.ToText());
                            if (callback.IsAlive()) callback(!answer.IsNull(), friends);
                        }});
}

void GooglePlaySocialManager::ShowAchievement() {
    if (!Authed()) return;
    Ask("achievements", {}, {this, [](const Json& answer) {
                                 const size_t count = answer["achievements"].Size();
                                 UGUIDialogPage::WhenFree([count] {
                                     UGUIDialogPage::Show("TestGames",
                                                          LanguageManager::GetValue("TestGamesMsg", count),
                                                          "", DialogButton("OK"));
                                 });
                             }});
}

void GooglePlaySocialManager::ReportAchievement(const Text& achievementId, float) {
    if (Authed() && _reported.insert(achievementId).second)
        Ask("unlock", {{"achievement", achievementId}}, {this, [this, achievementId](const Json& answer) {
                                                             if (answer.IsNull())
                                                                 _reported.erase(achievementId);
                                                         }});
}

/// Asks the service in the name of the player's account.
void GooglePlaySocialManager::Ask(const char* what, ServiceClient::Fields fields,
                                  ServiceClient::Answer handle) {
    fields.push_back({"account", Account()});
    ServiceClient::Ask(*this, Text("games/") + what, fields, std::move(handle));
}
