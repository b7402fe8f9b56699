#pragma once

#include "engine/assets/Asset.h"

namespace GameFramework {

/// The addresses of the server for phone accounts.
class UserAccountSettings : public engine::Asset {
public:
    engine::Text _baseUrl = "";
    // Paths for each request, which are added to the address.
    engine::Text _bindingAcount = "/user/bindingacount";
    engine::Text _forgotPassword = "/user/forgotpassword";
    engine::Text _login = "/user/login";
    engine::Text _requestSmsCode = "/state/requestSmsCode";
    engine::Text _resetPassword = "/user/resetpassword";
    engine::Text _signUp = "/update/signup";
    /// The server's name for this game.
    engine::Text Game = "ZN2";
    int Timeout = 20;  // in seconds

    engine::Text RequestSmsCode() const { return _baseUrl + _requestSmsCode; }
    engine::Text SignUp() const { return _baseUrl + _signUp; }
    engine::Text Login() const { return _baseUrl + _login; }
    engine::Text ForgotPassword() const { return _baseUrl + _forgotPassword; }
    engine::Text ResetPassword() const { return _baseUrl + _resetPassword; }
    engine::Text BindingAcount() const { return _baseUrl + _bindingAcount; }
};

}  // namespace GameFramework
