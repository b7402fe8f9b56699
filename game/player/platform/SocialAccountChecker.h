#pragma once

#include "game/common/Singleton.h"

/// Looks once in a run whether the player belongs to the account with which his device is signed in at the
/// platform's game service. If not, the game server says what he can do.
class SocialAccountChecker : public Singleton<SocialAccountChecker> {
public:
    /// Does nothing in builds for platforms without accounts.
    void CheckAccount();

private:
    void Compare();

    bool _isChecked = false;
};
