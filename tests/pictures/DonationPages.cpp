#include "tests/pictures/DonationPages.h"

#include "engine/data/Format.h"
#include "game/social/TeamManager.h"
#include "game/social/pages/DonationBubble.h"
#include "game/social/pages/PopPage_DonateRequest.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/pictures/PlanePages.h"

using namespace engine;

namespace {

/// The player of these samples, 77, is in a team of thirty who have long names.
void JoinTeam() {
    Json::List members;
    for (int i = 0; i < 30; ++i)
        members.push_back(Json::Object{{"id", i == 3 ? 77 : 1000 + i},
                                       {"UserAlias", Format("Wwwwwwwwwwwwww{0:00}", i)},
                                       {"Exp", 90000 - 2500 * i},
                                       {"T", i == 0  ? 3
                                             : i < 4 ? 2
                                                     : 1},
                                       {"Vip", 4'000'000'000}});
    TeamManager::UpdateTeamProfile(Json::Object{{"id", 7},
                                                {"TeamName", "Wings of the Morning"},
                                                {"TeamPoint", 31250},
                                                {"TeamCount", 30},
                                                {"TeamMemberCount", 30},
                                                {"TeamMembers", std::move(members)}});
}

}  // namespace

std::vector<Sample> DonationPages() {
    return {
        OverHangar("PopPage_DonateRequest",
                   [] {
                       auto* page = PageMgr::ShowPopPage<PopPage_DonateRequest>();
                       page->AllowList.Select(page->AllowList.GetItem(1));
                   }),
        OverHangar("DonationBubble",
                   [] {
                       JoinTeam();
                       PageMgr::ShowPopPage<DonationBubble>(PageMgr::UIParent()->Position());
                   }),
    };
}
