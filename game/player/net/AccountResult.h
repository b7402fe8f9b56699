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
    // The game itself says that there is no answer, or none that makes sense.
    static constexpr int JSONParseError = -99998;
    static constexpr int NetworkError = -99999;
};

/// How a request to the account server ended.
struct AccountResult {
    int code = AcountResultCode::SuccessCode;
    engine::Text userId;

    bool Success() const { return code == AcountResultCode::SuccessCode; }
};

}  // namespace GameFramework
