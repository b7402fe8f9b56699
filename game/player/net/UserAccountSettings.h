#pragma once

#include "engine/assets/Asset.h"

namespace GameFramework {

/// Where the server of phone accounts is, and how it is asked.
class UserAccountSettings : public engine::Asset {
public:
    engine::Text _baseUrl = "";
    // What follows it for each request.
    engine::Text _bindingAcount = "/user/bindingacount";
    engine::Text _forgotPassword = "/user/forgotpassword";
    engine::Text _login = "/user/login";
    engine::Text _requestSmsCode = "/state/requestSmsCode";
    engine::Text _resetPassword = "/user/resetpassword";
    engine::Text _signUp = "/update/signup";
    /// What the server calls this game.
    engine::Text Game = "ZN2";
    int Timeout = 20;  // seconds

    engine::Text RequestSmsCode() const { return _baseUrl + _requestSmsCode; }
    engine::Text SignUp() const { return _baseUrl + _signUp; }
    engine::Text Login() const { return _baseUrl + _login; }
    engine::Text ForgotPassword() const { return _baseUrl + _forgotPassword; }
    engine::Text ResetPassword() const { return _baseUrl + _resetPassword; }
    engine::Text BindingAcount() const { return _baseUrl + _bindingAcount; }
};

}  // namespace GameFramework
