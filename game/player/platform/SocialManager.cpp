#include "game/player/platform/SocialManager.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "game/player/platform/GooglePlaySocialManager.h"

using namespace engine;

ISocial* SocialManager::Social() {
    if (Scenes::IsQuitting()) return nullptr;
    if (!GooglePlaySocialManager::Exist()) SceneObject::Create("GameService")->Add<GooglePlaySocialManager>();
    return GooglePlaySocialManager::Inst();
}

void SocialManager::Authenticate(const ISocial::SignedIn& callback) {
    if (ISocial* social = Social()) return social->Authenticate(callback);
    callback(false, "social plugin not integrated");
}

void SocialManager::Logout() {
    if (ISocial* social = Social()) social->Logout();
}

bool SocialManager::Authed() const {
    const ISocial* social = Social();
    return social && social->Authed();
}

Text SocialManager::GetUserId() const {
    const ISocial* social = Social();
    return social ? social->GetUserId() : Text();
}

Json::List SocialManager::Identity() const {
    const ISocial* social = Social();
    return {GetUserId(), social ? social->Voucher() : Text()};
}

void SocialManager::LoadFriends(const ISocial::Friends& callback) {
    if (ISocial* social = Social()) return social->LoadFriends(callback);
    callback(false, {});
}

void SocialManager::ShowAchievement() {
    if (ISocial* social = Social()) social->ShowAchievement();
}

void SocialManager::ReportAchievement(const Text& achievementId, float percent) {
    if (ISocial* social = Social()) social->ReportAchievement(achievementId, percent);
}
