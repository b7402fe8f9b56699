/*
 * Draws a few planes that suit the player and offers him blueprints for them at a price in
 * diamonds. Renew does nothing until the level for the store is reached and the interval since the
 * last start has passed, then replaces the old offers as a whole.
 */
#include "localserver/store/BlueprintOffers.h"

#include <algorithm>
#include <cmath>

#include "game/config/GameFuncMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/store/CostHelper.h"
#include "game/store/offers/BlueprintGiftProfile.h"
#include "localserver/hangar/SuitablePlanes.h"

using namespace engine;

namespace {

// An offer lasts 2 days and the next comes 5 days after its start, so 3 days in between have none.
constexpr double Day = 86400, Duration = 2 * Day, Interval = 5 * Day;
constexpr int Offers = 3;

}  // namespace

void BlueprintOffers::Renew(Player& player, double now) {
    auto gifts = player.Get<BlueprintGiftProfile>();
    if (player.Level() < GameFuncMgr::ShopLimit() || now < gifts.StartTime() + Interval) return;
    SuitablePlanes planes(player);
    std::vector<BlueprintGift> offers;
    for (int i = 0; i < Offers; ++i) {
        const PlaneEtcInfo& plane = planes.Draw();
        // A plane without room for more blueprints, or one drawn twice, is skipped without another
        // draw. There may thus be fewer than three offers, or none.
        if (planes.RoomFor(plane) <= 0 || std::ranges::count(offers, plane.ID, &BlueprintGift::PlaneId))
            continue;
        const int blueprints = planes.BlueprintsForLevel(plane);
        offers.push_back({plane.ID, blueprints, PriceOf(plane.Category, blueprints)});
        planes.Expect(plane, blueprints);
    }
    gifts.Offer(std::move(offers), std::floor(now), Duration);
    player.Set(gifts);
}

/// They cost twice what one gets for those that are left over, which is less than in the market.
int BlueprintOffers::PriceOf(PlaneCategory category, int blueprints) {
    // If a blueprint brought 100 gold, 10 of them would come to 2 * 10 * 100 = 2000 gold, which is
    // then turned into diamonds.
    const int gold = 2 * blueprints * PlaneUpgradeDataMgr::Inst()->GetExchageGold(category);
    return CostHelper::CalDiamondForMissing(CostType::gold, gold);
}
