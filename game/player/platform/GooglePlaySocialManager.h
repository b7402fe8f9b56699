#pragma once

#include <set>

#include "game/common/MonoSingleton.h"
#include "game/player/net/ServiceClient.h"
#include "game/player/platform/ISocial.h"

/// The game service of the player's platform. This build has none: a stand-in beside the game server takes
/// its place, where everybody has an account of his own. Who has signed in once is signed in again at the
/// next start.
class GooglePlaySocialManager : public MonoSingleton<GooglePlaySocialManager>, public ISocial {
public:
    void Authenticate(const SignedIn& callback) override;
    void Logout() override;
    bool Authed() const override { return !_playerId.IsEmpty(); }
    engine::Text GetUserId() const override;
    engine::Text Voucher() const override { return _voucher; }
    void LoadFriends(const Friends& callback) override;
    void ShowAchievement() override;
    void ReportAchievement(const engine::Text& achievementId, float percent) override;

protected:
    void Construct() override;

private:
    void SignIn();
    void OnSignedIn(const engine::Json& answer);
    void Ask(const char* what, ServiceClient::Fields fields, ServiceClient::Answer handle);

    engine::Text _playerId, _voucher;
    bool _isSigningIn = false;
    /// Who waits for the sign-in that is running.
    std::vector<SignedIn> _signCallbacks;
    std::set<engine::Text> _reported;  // achievements that the service knows already
};
