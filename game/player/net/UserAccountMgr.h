#pragma once

#include "engine/assets/Bundle.h"
#include "engine/data/Json.h"
#include "engine/net/HttpRequest.h"
#include "engine/scene/Component.h"
#include "game/player/net/AccountResult.h"
#include "game/player/net/UserAccountSettings.h"

namespace GameFramework {

/// Accounts that players open with their phone number and a password. Such accounts have a server of their
/// own. For scripts.
class UserAccountMgr : public engine::Component {
public:
    /// Called when the server has answered, or can't be reached.
    using Callback = engine::Callable<void(const AccountResult& result)>;

    /// Finds the settings by their name, when they are first needed.
    engine::Callable<engine::Ref<UserAccountSettings>(const engine::Text& name)> SettingsLoader =
        &engine::Assets::Find<UserAccountSettings>;
    /// Whether answers are written to the log. Requests contain passwords and are never logged.
    bool ShowLog = false;

    // Missing settings are an error for all of these.

    /// Lets the server send a message with the code for SignUp.
    void RequestSmsCode(const engine::Text& phoneNum, const Callback& callback);
    void SignUp(const engine::Text& phoneNum, const engine::Text& smsCode, const engine::Text& password,
                const Callback& callback);
    void Login(const engine::Text& phoneNum, const engine::Text& password, const Callback& callback);
    /// Lets the server send a message with the code for ResetPassword.
    void ForgotPassword(const engine::Text& phoneNum, const Callback& callback);
    void ResetPassword(const engine::Text& smsCode, const engine::Text& password, const Callback& callback);
    /// Connects the phone's account with a player of this game.
    void BindingAcount(const engine::Text& phoneNum, const engine::Text& password, const engine::Text& userId,
                       bool confirm, const Callback& callback);

private:
    const UserAccountSettings& Settings();
    void Send(const engine::Text& address, const engine::Json::Object& body, const Callback& callback);
    engine::Routine Finish(engine::Text address, engine::Ref<engine::HttpRequest> request, Callback callback);

    engine::Ref<UserAccountSettings> _userAccountSettings;
};

}  // namespace GameFramework
