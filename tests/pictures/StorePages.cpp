#include "tests/pictures/StorePages.h"

#include "game/config/GameFuncMgr.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/iap/IAPChestDataProfile.h"
#include "tests/pictures/PlanePages.h"

using namespace engine;
using enum PageHepler::StoreType;

namespace {

void OpenStore(PageHepler::StoreType type) {
    UserProfile::Inst()->SetLevel(GameFuncMgr::ShopLimit());
    PageHepler::ToStore(type, "MainPage");
}

/// Opens the store for somebody who has bought before.
void OpenStoreForBuyer() {
    ProfileMgr::MonthlyCardProfile().Prolong(TimeManager::InstAC()->ServerTimestamp(), 0);
    ProfileMgr::IAPChestDataProfile().LoadProfile(R"({"1": {"chestId": 41, "rank": 3}})");
    OpenStore(None);
}

}  // namespace

std::vector<Sample> StorePages() {
    return {
        OverHangar("Store_Discount", [] { OpenStore(None); }),
        OverHangar("Store_Discount-buyer", OpenStoreForBuyer),
        OverHangar("Store_Discount-diamonds", [] { OpenStore(Diamond); }),
    };
}
