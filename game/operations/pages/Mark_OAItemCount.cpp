/*
 * Adds up the marks of open activities and bulletins for a badge. The item type chooses which of
 * the two sums take part, and the badge also refreshes every second.
 */
#include "game/operations/pages/Mark_OAItemCount.h"

#include "game/config/CfgDataCollection.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/BulletinCfgData.h"

using UIMark::RefreshType;

// Rewards also come with time.
Mark_OAItemCount::Mark_OAItemCount() { refreshType = With(refreshType, RefreshType::UpdatePerSec); }

// Each half is left out for the opposite type, so Total gets both: 2 marks on activities and 3 on
// bulletins make 5.
int Mark_OAItemCount::Count() {
    return (oaItemType != OAItemType::Bulletin ? GetCount_Activity() : 0) +
           (oaItemType != OAItemType::Activity ? GetCount_Bulletin() : 0);
}

int Mark_OAItemCount::GetCount_Activity() {
    ActivityManager& activities = *ActivityManager::Inst();
    int count = 0;
    for (const ActivityInfo* activity : activities.GetAllOpenActivity())
        count += activities.GetMarkCount(activity->type, activity->id);
    return count;
}

int Mark_OAItemCount::GetCount_Bulletin() {
    ActivityManager& activities = *ActivityManager::Inst();
    const engine::DateTime now = activities.Now();
    int count = 0;
    // Bulletins have no activity type, so End stands in for it together with the bulletin's id.
    // OA_Bulletin uses the same pair for its buttons, which keeps both counts alike.
    for (const BulletinCfgItem& bulletin : CfgDataCollection::GetBulletinCfgData().GetAllPeriod())
        if (bulletin.IsOpen(now)) count += activities.GetMarkCount(ActivityType::End, bulletin.id);
    return count;
}
