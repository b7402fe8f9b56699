#include "localserver/operations/LevelFund.h"

#include "game/config/CfgDataCollection.h"
#include "game/operations/FundationCfgData.h"
#include "game/operations/OAProfile.h"

using namespace engine;

namespace {

/// His pages name only the day on which the offer ends, so he has all of it.
double LastSecondOfDay(const Player& player, double time) {
    return time + 86399 - player.OnHisClock(time * 1000).TimeOfDay().TotalSeconds();
}

}  // namespace

void LevelFund::Renew(Player& player, double time) {
    if (player.Level() < CfgDataCollection::GetFundationCfgData().FirstLevel()) return;
    auto activities = player.Get<OAProfile>();
    if (activities.Fundation.HasBegun()) return;
    activities.Fundation.Begin(LastSecondOfDay(player, time));
    player.Set(activities);
}

void LevelFund::Count(Player& player, float price, double time) {
    auto activities = player.Get<OAProfile>();
    if (!activities.Fundation.IsOpen(time)) return;
    activities.Fundation.Recharge(price);
    player.Set(activities);
}
