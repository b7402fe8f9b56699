/*
 * Rewrites the remaining time of the membership once a second and closes the page when none is
 * left, even if that is so from the start.
 */
#include "game/store/pages/PopPage_VipInfo.h"

#include "game/common/LanguageManager.h"
#include "game/player/ProfileMgr.h"
#include "game/store/VipProfile.h"

using namespace engine;

void PopPage_VipInfo::OnCreate() { Title = LanguageManager::GetValue("Vip"); }

Routine PopPage_VipInfo::CountDown() {
    while (ProfileMgr::VipProfile().GetLeftTime() > 0) {
        LeftTime = ProfileMgr::VipProfile().GetLeftTimeStr();
        co_await RealSeconds(1);
    }
    HideOnceShown();
}
