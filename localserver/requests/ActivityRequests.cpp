#include "localserver/requests/ActivityRequests.h"

#include "engine/scene/Time.h"
#include "game/common/DataUtil.h"

using namespace engine;

void ActivityRequests::RecordAttackDrGhost() {
    Json record = (*player)["ActivityMode"]["DrGhost"];
    const int used = DataUtil::TryGetInt(record, "tms", 0);
    if (used == 0) record.Set("cst", Time::UtcMilliseconds() / 1000);  // from now on they come back
    record.Set("tms", used + 1);
    player->Set("ActivityMode", "DrGhost", record);
}
