/*
 * Opens the avatar tab for a player who owns avatars 9 and 31 and wears 9. The second sample opens
 * the purchase page over that tab for avatar 30, which is not among his own.
 */
#include "tests/pictures/AvatarPages.h"

#include "game/player/GameEtcProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/AvatarProfile.h"
#include "game/store/pages/PopPage_BuyAvatar.h"
#include "game/ui/pages/PageMgr.h"

namespace {

void BeFox() {
    ProfileMgr::GameEtcProfile().LoadProfile(R"({"F160": 1})");
    ProfileMgr::AvatarProfile().LoadOwnAvatar("[9, 31]");
    UserProfile::Inst()->UserAvatar = "9";
    PageMgr::ShowPopTabPage("PopPage_Profile", "Person_Avatar");
}

}  // namespace

std::vector<Sample> AvatarPages() {
    return {
        {"Person_Avatar", BeFox},
        {"PopPage_BuyAvatar",
         [] {
             BeFox();
             PageMgr::ShowPopPage<PopPage_BuyAvatar>("30");
         }},
    };
}
