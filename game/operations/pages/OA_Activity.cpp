/*
 * Lists the open activities and opens the tab page of the chosen one, asking for fresh data before
 * the list is first filled.
 */
#include "game/operations/pages/OA_Activity.h"

#include "engine/reflect/TextConversion.h"
#include "game/operations/ActivityManager.h"

void OA_Activity::OnBringIn() {
    ActivityManager::Inst()->TryRefreshStaleData();
    OA_List::OnBringIn();
}

std::vector<OA_List::Entry> OA_Activity::Entries() const {
    std::vector<Entry> entries;
    for (const ActivityInfo* activity : ActivityManager::Inst()->GetAllOpenActivity())
        entries.push_back({activity->type, activity->id, activity->title, activity->theme});
    return entries;
}

// The page's name is built from the type: SignReward opens Activity_SignReward, so the names must
// stay in step.
void OA_Activity::Open(ActivityType type, int id) { ShowTabPage("Activity_" + engine::ToText(type)); }
