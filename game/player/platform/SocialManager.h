#pragma once

#include "game/common/Singleton.h"
#include "game/player/platform/ISocial.h"

/// The player's account at the platform's game service. While the game ends there is no service any more:
/// then nobody is signed in, and all that is asked fails.
class SocialManager : public Singleton<SocialManager> {
public:
    /// Makes the service ready; any other function does so, too.
    void InitSocial() { Social(); }

    /// Lets the player sign in. The callback is called in any case.
    void Authenticate(const ISocial::SignedIn& callback);
    void Logout();
    /// Whether the player has signed in there.
    bool Authed() const;
    engine::Text GetUserId() const;
    /// The account as the game server wants to know it: `Client::Request("CheckAccount", social.Identity())`.
    engine::Json::List Identity() const;
    void LoadFriends(const ISocial::Friends& callback);
    void ShowAchievement();
    void ReportAchievement(const engine::Text& achievementId, float percent);

private:
    static ISocial* Social();
};
