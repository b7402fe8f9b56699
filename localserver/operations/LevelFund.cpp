#include "localserver/operations/LevelFund.h"

#include "game/config/CfgDataCollection.h"
#include "game/operations/FundationCfgData.h"
#include "game/operations/OAProfile.h"

void LevelFund::Renew(Player& player, double time) {
    if (player.Level() < CfgDataCollection::GetFundationCfgData().FirstLevel()) return;
    auto activities = player.Get<OAProfile>();
    if (activities.Fundation.HasBegun()) return;
    activities.Fundation.Begin(time);
    player.Set(activities);
}

void LevelFund::Count(Player& player, float price, double time) {
    auto activities = player.Get<OAProfile>();
    if (!activities.Fundation.IsOpen(time)) return;
    activities.Fundation.Recharge(price);
    player.Set(activities);
}
