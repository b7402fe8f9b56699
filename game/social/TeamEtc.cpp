#include "game/social/TeamEtc.h"

#include <algorithm>

#include "game/social/TeamPvpBonusDataMgr.h"

int TeamEtc::KillsOn(const engine::Text& monthDay) {
    if (monthDayFlag != monthDay) monthDayFlag = monthDay, killsThisDay = 0;
    return killsThisDay;
}

void TeamEtc::AddKills(int kills) {
    killsThisDay = std::min(killsThisDay + kills, TeamPvpBonusDataMgr::Inst()->KillsLimitPerDay());
}
