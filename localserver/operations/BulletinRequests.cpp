/*
 * Marks a bulletin as checked by the player and gives him the reward that its config entry names.
 */
#include "localserver/operations/BulletinRequests.h"

#include "game/config/CfgDataCollection.h"
#include "game/operations/OAProfile.h"
#include "localserver/operations/ActivityReward.h"

void BulletinRequests::CheckBulletin(int bulletinId) {
    auto activities = player->Get<OAProfile>();
    // The player may have tapped a moment too late.
    if (!activities.Bulletin.CanCheck(bulletinId, player->OnHisClock(madeAt))) throw Refusal("BulletinGone");
    // The bulletin is noted in a local copy and saved before the reward is given.
    activities.Bulletin.allCheckedBulletin.push_back(bulletinId);
    player->Set(activities);
    ActivityReward::Give(*this,
                         CfgDataCollection::GetBulletinCfgData().GetBulletinCfgItem(bulletinId)->extraMsg);
}
