#include "tests/pictures/DonationPages.h"

#include "game/social/pages/PopPage_DonateRequest.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/pictures/PlanePages.h"

using namespace engine;

std::vector<Sample> DonationPages() {
    return {
        OverHangar("PopPage_DonateRequest",
                   [] {
                       auto* page = PageMgr::ShowPopPage<PopPage_DonateRequest>();
                       page->AllowList.Select(page->AllowList.GetItem(1));
                   }),
    };
}
