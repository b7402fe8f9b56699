#pragma once

#include "engine/core/Text.h"

namespace GameFramework {

struct AcountResultCode {
    static constexpr int SuccessCode = 0;
    static constexpr int ParamInComplete = -1;
    static constexpr int PhoneNumError = -2;
    static constexpr int SmsCodeError = -3;
    static constexpr int PasswordTooShort = -4;
    static constexpr int GameSymbolError = -5;
    // Codes that don't come from the server: there was no answer, or none that can be read.
    static constexpr int JSONParseError = -99998;
    static constexpr int NetworkError = -99999;
};

/// The result of a request to the account server.
struct AccountResult {
    int code = AcountResultCode::SuccessCode;
    engine::Text userId;

    bool Success() const { return code == AcountResultCode::SuccessCode; }
};

}  // namespace GameFramework
