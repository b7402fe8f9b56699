/*
 * Shows the page for sharing a photo, and the friends tab of the profile with or without a
 * connection. The page is opened first and then given its state, and the friends arrive last
 * through LeaderboardManager.
 */
#include "tests/pictures/SharingPages.h"

#include "engine/assets/Bundle.h"
#include "engine/data/Format.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/UserProfile.h"
#include "game/social/pages/SharePage.h"
#include "game/social/pages/profile/Profile_Friends.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

/// A page with a photo that is as large as the loading page's picture.
SharePage& ShowPhoto() { return *PageMgr::ShowPopPage<SharePage>(Assets::Find<Texture>("cover")); }

void ShowFriends(bool isConnected) {
    UserProfile::Inst()->id = 3;
    auto* page =
        dynamic_cast<Profile_Friends*>(PageMgr::ShowPopTabPage("PopPage_Profile", "Profile_Friends"));
    // Without a connection the tab stays as it opened, with no friends handed over.
    if (!isConnected) return;
    page->IsConnected = true;
    Json::List friends;
    // Makes nine friends. Numbers 4 and 8 get the wide name, and medals fall from 5400 to 600 by
    // whole-number division, so number 7 has 771. Number 3 carries the player's own id.
    for (int i = 1; i <= 9; ++i)
        friends.push_back(Json::Object{{"id", i},
                                       {"UserAlias", i % 4 ? "SkyWolf77" : "WWWWWWWWWWWWWWWW"},
                                       {"Rank", 3 * i},
                                       {"Medal", 5400 / i},
                                       {"TotalMedal", 5400 / i},
                                       {"Exp", 90000 / i},
                                       {"TeamId", 0}});
    LeaderboardManager::Inst()->UpdateLeaderboardFriend(Json::Object{{"FriendPlayers", friends}});
}

}  // namespace

std::vector<Sample> SharingPages() {
    return {
        {"SharePage", [] { ShowPhoto(); }},
        {"SharePage-shared",
         [] {
             UserProfile::Inst()->SharedPlane = 1;
             ShowPhoto().Place = "/home/somebody/.local/share/aircombat/shareImage_2027-03-05-14-07-09.jpg";
         }},
        {"Profile_Friends", [] { ShowFriends(true); }},
        {"Profile_Friends-alone", [] { ShowFriends(false); }},
    };
}
