/*
 * Sends account requests to a local server that the test itself answers, and checks both ends: the
 * address and body that go out, and the result that the callback gets. The manager's work needs
 * engine steps, so Result() steps the engine until the kept callback has stored something. Hence a
 * test sends, lets the server receive and answer, and only then asks for the result. A log
 * listener collects the manager's log meanwhile.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "game/player/net/UserAccountMgr.h"
#include "tests/game/StepUntil.h"
#include "tests/game/store/PostServer.h"

using namespace engine;
using namespace GameFramework;
using testing::HasSubstr;
using testing::Not;

namespace {

struct AccountsTest : testing::Test {
    AccountsTest() {
        Log::AddListener(listener);
        settings->_baseUrl = server.Address();
        // The field is read when the loader is called, so a test can change or empty the settings
        // after this.
        accounts->SettingsLoader = [this](const Text& name) {
            return name == "UserAccountSettings" ? settings : nullptr;
        };
        accounts->ShowLog = true;
    }
    // The listener writes to a member of this fixture, so it must be gone before the members are.
    ~AccountsTest() override { Log::RemoveListener(listener); }

    AccountResult Result() {
        if (!StepUntil(engine, [this] { return !results.empty(); })) throw Error("there is no result");
        // Taking the whole list makes the next call wait for a new result instead of returning an
        // old one.
        return std::exchange(results, {}).front();
    }

    Engine engine;
    PostServer server;
    Ref<UserAccountSettings> settings = Make<UserAccountSettings>();
    UserAccountMgr* accounts = SceneObject::Create("accounts")->Add<UserAccountMgr>();
    std::vector<AccountResult> results;
    const UserAccountMgr::Callback keep = [this](const AccountResult& result) { results.push_back(result); };
    std::string logged;
    const Log::Listener listener = [this](const std::string& text, const std::string&, LogType) {
        logged += text + "\n";
    };
};

}  // namespace

TEST_F(AccountsTest, EachRequestHasItsAddressAndItsValues) {
    // The quote shows that values are escaped: in the body it has to appear as \".
    const std::string password = R"(se"cret)";
    const auto take = [&] {
        const auto [head, body] = server.ReceiveRequest();
        server.Answer(R"({"code": 0, "userId": "u7"})");
        const AccountResult result = Result();
        EXPECT_TRUE(result.Success());
        EXPECT_EQ(result.userId, "u7");
        EXPECT_THAT(head, HasSubstr("Content-Type: application/json\r\n"));
        // The head up to " HTTP" is the method and the path, so what is compared reads like "POST
        // /user/login {...}".
        return head.substr(0, head.find(" HTTP")) + " " + body;
    };
    accounts->RequestSmsCode("139", keep);
    EXPECT_EQ(take(), R"(POST /state/requestSmsCode {"phoneNumber":"139"})");
    accounts->SignUp("139", "42", password, keep);
    EXPECT_EQ(take(),
              "POST /update/signup "
              R"({"phoneNumber":"139","password":"se\"cret","game":"ZN2","smsCode":"42"})");
    accounts->Login("139", password, keep);
    EXPECT_EQ(take(), R"(POST /user/login {"phoneNumber":"139","password":"se\"cret","game":"ZN2"})");
    accounts->ForgotPassword("139", keep);
    EXPECT_EQ(take(), R"(POST /user/forgotpassword {"phoneNumber":"139"})");
    accounts->ResetPassword("42", password, keep);
    EXPECT_EQ(take(), R"(POST /user/resetpassword {"newPassword":"se\"cret","smsCode":"42"})");
    accounts->BindingAcount("139", password, "u7", false, keep);
    EXPECT_EQ(take(),
              "POST /user/bindingacount "
              R"({"phoneNumber":"139","password":"se\"cret","game":"ZN2","userId":"u7","confirm":false})");
    EXPECT_THAT(logged, HasSubstr("/user/login\n{\"code\": 0"));
    // "cret" stands behind the quote, so it would be found whether the password was logged escaped
    // or not.
    EXPECT_THAT(logged, Not(HasSubstr("cret")));
}

TEST_F(AccountsTest, AnAnswerWithoutACodeIsASuccess) {
    // The code in the body decides, not the HTTP status: -4 counts although it comes with a 403. A
    // code that is no number is as unreadable as HTML.
    const std::tuple<const char*, const char*, int> answers[] = {
        {"200 OK", R"({"code": -3})", AcountResultCode::SmsCodeError},
        {"403 Forbidden", R"({"code": -4})", AcountResultCode::PasswordTooShort},
        {"200 OK", "{}", AcountResultCode::SuccessCode},
        {"200 OK", R"({"code": "none"})", AcountResultCode::JSONParseError},
        {"502 Bad Gateway", "<html>", AcountResultCode::JSONParseError}};
    for (const auto& [head, body, code] : answers) {
        accounts->ForgotPassword("139", keep);
        server.ReceiveRequest();
        server.Answer(body, head);
        EXPECT_EQ(Result().code, code) << body;
    }
    // Nobody is expected to listen on this port, so the request ends without any answer to parse.
    settings->_baseUrl = "http://127.0.0.1:1";
    accounts->ForgotPassword("139", keep);
    EXPECT_EQ(Result().code, AcountResultCode::NetworkError);
}

TEST_F(AccountsTest, NothingIsSentWithoutSettings) {
    settings = nullptr;
    // The fault is thrown to the caller at once; the callback hears nothing of it.
    EXPECT_THROW(accounts->Login("139", "secret", keep), Error);
    EXPECT_TRUE(results.empty());
}
