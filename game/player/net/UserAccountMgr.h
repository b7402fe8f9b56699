#pragma once

#include "engine/assets/Bundle.h"
#include "engine/data/Json.h"
#include "engine/net/HttpRequest.h"
#include "engine/scene/Component.h"
#include "game/player/net/AccountResult.h"
#include "game/player/net/UserAccountSettings.h"

namespace GameFramework {

/// Accounts that players open with their phone number and a password. They have a server of their own.
class UserAccountMgr : public engine::Component {
public:
    /// Called once the server has answered, or can't be reached.
    using Callback = engine::Callable<void(const AccountResult& result)>;

    /// Finds the settings by name when they are first needed.
    engine::Callable<engine::Ref<UserAccountSettings>(const engine::Text& name)> SettingsLoader =
        &engine::Assets::Find<UserAccountSettings>;
    /// Writes the answers to the log. What is sent holds passwords and is never written.
    bool ShowLog = false;

    // An error when there are no settings.

    /// A message with the code that SignUp wants.
    void RequestSmsCode(const engine::Text& phoneNum, const Callback& callback);
    void SignUp(const engine::Text& phoneNum, const engine::Text& smsCode, const engine::Text& password,
                const Callback& callback);
    void Login(const engine::Text& phoneNum, const engine::Text& password, const Callback& callback);
    /// A message with the code that ResetPassword wants.
    void ForgotPassword(const engine::Text& phoneNum, const Callback& callback);
    void ResetPassword(const engine::Text& smsCode, const engine::Text& password, const Callback& callback);
    /// Ties the phone's account to a player of this game.
    void BindingAcount(const engine::Text& phoneNum, const engine::Text& password, const engine::Text& userId,
                       bool confirm, const Callback& callback);

private:
    const UserAccountSettings& Settings();
    void Send(const engine::Text& address, const engine::Json::Object& body, const Callback& callback);
    engine::Routine Finish(engine::Text address, engine::Ref<engine::HttpRequest> request, Callback callback);

    engine::Ref<UserAccountSettings> _userAccountSettings;
};

}  // namespace GameFramework
