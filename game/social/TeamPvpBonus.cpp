/*
 * Converts a team's weekly chest to and from its record, adds up the members' kills, and tells
 * whether the stored chest fits a given week. The chest's id and level share one text in the
 * record, which Fields joins and splits.
 */
#include "game/social/TeamPvpBonus.h"

#include <numeric>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "game/common/DataUtil.h"
#include "game/social/TeamPvpBonusDataMgr.h"

using namespace engine;

void TeamPvpBonus::Fields(RecordFields& record) {
    // Id 81 and level 3 become "81:3". Reading puts the record's text in place of this one, and
    // the numbers are then taken from it.
    Text chest = boxId > 0 ? Format("{0}:{1}", boxId, boxLevel) : "";
    record("dateFlag", teamDateFlag)("tag2", teamStatusTag)("bId2", teamBonusId)("bonus2", chest);
    record("players", teamMemberKills);
    if (chest.IsEmpty()) return;
    Contain([&] {
        const std::vector<int> numbers = DataUtil::ParseIntList(chest, ':');
        if (numbers.size() >= 2) boxId = numbers[0], boxLevel = numbers[1];
    });
}

int TeamPvpBonus::TotalKills() const {
    return std::accumulate(teamMemberKills.begin(), teamMemberKills.end(), 0,
                           [](int sum, const auto& member) { return sum + member.second; });
}

bool TeamPvpBonus::IsOf(const TeamChestWeek& week) const {
    // The tag has to agree with the week as well as the date: a chest still marked as open doesn't
    // fit a week whose fight is over.
    return teamDateFlag == week.monday && (teamStatusTag == TEAM_PVP_BONUS_TAG_CLOSING) == week.isOver;
}
