/*
 * Each public method picks an address from the settings and puts its arguments into a JSON object.
 * Send posts that object, and Finish waits for the answer and calls the callback with an
 * AccountResult. Failures of the network and unreadable answers reach the callback as result codes
 * too, so a caller has one place to handle them.
 */
#include "game/player/net/UserAccountMgr.h"

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "game/common/DataUtil.h"

using namespace engine;

namespace GameFramework {

namespace {

// An object without a code counts as success: one with just a userId gives SuccessCode and that
// id. Text that can't be parsed, or JSON that is not an object, gets JSONParseError instead.
AccountResult ReadResult(std::string_view answer) {
    const Json json = Json::Parse(answer).value_or(nullptr);
    const bool lacksCode = json.Is<Json::Object>() && !json.Contains("code");
    const int otherwise = lacksCode ? AcountResultCode::SuccessCode : AcountResultCode::JSONParseError;
    return {DataUtil::TryGetInt(json, "code", otherwise), DataUtil::TryGetString(json, "userId", nullptr)};
}

}  // namespace

void UserAccountMgr::RequestSmsCode(const Text& phoneNum, const Callback& callback) {
    Send(Settings().RequestSmsCode(), {{"phoneNumber", phoneNum}}, callback);
}

void UserAccountMgr::SignUp(const Text& phoneNum, const Text& smsCode, const Text& password,
                            const Callback& callback) {
    Send(Settings().SignUp(),
         {{"phoneNumber", phoneNum}, {"password", password}, {"game", Settings().Game}, {"smsCode", smsCode}},
         callback);
}

void UserAccountMgr::Login(const Text& phoneNum, const Text& password, const Callback& callback) {
    Send(Settings().Login(), {{"phoneNumber", phoneNum}, {"password", password}, {"game", Settings().Game}},
         callback);
}

void UserAccountMgr::ForgotPassword(const Text& phoneNum, const Callback& callback) {
    Send(Settings().ForgotPassword(), {{"phoneNumber", phoneNum}}, callback);
}

void UserAccountMgr::ResetPassword(const Text& smsCode, const Text& password, const Callback& callback) {
    Send(Settings().ResetPassword(), {{"newPassword", password}, {"smsCode", smsCode}}, callback);
}

void UserAccountMgr::BindingAcount(const Text& phoneNum, const Text& password, const Text& userId,
                                   bool confirm, const Callback& callback) {
    Send(Settings().BindingAcount(),
         {{"phoneNumber", phoneNum},
          {"password", password},
          {"game", Settings().Game},
          {"userId", userId},
          {"confirm", confirm}},
         callback);
}

// Loads the settings at the first use and keeps them. Without a loader, or when it returns none,
// this throws, and since the public methods call it before they send, the caller gets the error
// and his callback is not called.
const UserAccountSettings& UserAccountMgr::Settings() {
    if (!_userAccountSettings && SettingsLoader) _userAccountSettings = SettingsLoader("UserAccountSettings");
    if (!_userAccountSettings) throw Error("_userAccountSettings not Loaded");
    return *_userAccountSettings;
}

void UserAccountMgr::Send(const Text& address, const Json::Object& body, const Callback& callback) {
    const auto timeout = static_cast<float>(Settings().Timeout);
    StartRoutine(Finish(address, HttpRequest::PostJson(address, Json(body).Write(), timeout), callback));
}

// The parameters are taken by value because the routine goes on after Send has returned, when
// references to its arguments could be dangling.
Routine UserAccountMgr::Finish(Text address, Ref<HttpRequest> request, Callback callback) {
    co_await request;
    const Text error = request->ErrorText();
    if (ShowLog) Log::Info(address + "\n" + (error.IsNone() ? Text(request->Body()) : error));
    // The body is read just when there was no error; otherwise the result has NetworkError and no
    // user id from the server.
    callback(error.IsNone() ? ReadResult(request->Body())
                            : AccountResult{AcountResultCode::NetworkError, {}});
}

}  // namespace GameFramework
