#include "game/player/platform/SocialAccountChecker.h"

#include "game/common/GameConfig.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/player/platform/SocialManager.h"

using namespace engine;
using GameFramework::GameConfig;

void SocialAccountChecker::CheckAccount() {
    if (_isChecked || !GameConfig::HasAccounts()) return;
    _isChecked = true;
    if (SocialManager::Inst()->Authed()) return Compare();
    SocialManager::Inst()->Authenticate({this, [this](bool success, const Text&) {
                                             if (success) Compare();
                                         }});
}

void SocialAccountChecker::Compare() {
    const SocialManager& social = *SocialManager::Inst();
    if (social.GetUserId() != UserProfile::Inst()->SocialUserId())
        Client::Request("CheckAccount", social.Identity());
}
