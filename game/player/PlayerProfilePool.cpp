/*
 * Opens the profile page of a player, from memory if his data is recent enough, and otherwise
 * after asking the server. ShowPlayerInfo notes the page and the UI parent of the request;
 * UpdatePlayerInfo stores the answer and comes back to them.
 */
#include "game/player/PlayerProfilePool.h"

#include "game/common/ValueConversion.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void PlayerProfilePool::Construct() {
    Object()->SetName("PlayerProfilePool");
    Object()->KeepAcrossScenes();
}

void PlayerProfilePool::ShowPlayerInfo(int userId, const Text& fromPage) {
    if (UserProfile::Inst()->IsMe(userId)) {
        PageMgr::ShowPopPage("PopPage_Profile");
        return;
    }
    _fromPage = fromPage;
    _askedIn = PageMgr::UIParent();
    const auto known = _profiles.find(userId);
    if (known != _profiles.end() &&
        known->second->UpdateTime + UpdateInterval > TimeManager::InstAC()->ServerTime())
        Show(known->second);
    else
        Client::Request("GetPlayerInfo", {userId});
}

void PlayerProfilePool::UpdatePlayerInfo(const Json& info) {
    if (!info.Contains("id")) return;
    Ref<PlayerProfile>& profile = _profiles[NumberIn<int>(info["id"].ToText())];
    // A known player's object is filled again rather than replaced, so whoever holds it sees the
    // new values.
    if (!profile) profile = Make<PlayerProfile>();
    profile->Load(info);
    // Set after loading, so that a description that fails to load doesn't count as recent.
    profile->UpdateTime = TimeManager::InstAC()->ServerTime();
    // If the UI parent has changed since the request, the answer is kept but no page opens.
    if (_askedIn && _askedIn == PageMgr::UIParent()) Show(profile);
}

void PlayerProfilePool::Show(PlayerProfile* profile) const {
    PageMgr::ShowPopTabPage(_fromPage, "Profile_Person", {{"PlayerProfile", profile}});
}
