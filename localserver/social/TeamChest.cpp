#include "localserver/social/TeamChest.h"

#include "game/config/CfgDataCollection.h"
#include "game/social/TeamEtc.h"
#include "game/social/TeamPvpBonusDataMgr.h"
#include "localserver/Requests.h"
#include "localserver/chests/ChestContent.h"
#include "localserver/league/Rivals.h"
#include "localserver/league/Season.h"

using namespace engine;

namespace {

const TeamPvpBonusDataMgr& Rules() { return *TeamPvpBonusDataMgr::Inst(); }

bool TakesPart(const Team& team, int memberId, double now) {
    const auto member = team.members.find(memberId);
    return member != team.members.end() &&
           TeamPvpBonusDataMgr::TakesPart(static_cast<double>(member->second.joined), now);
}

/// Ends the fight: from now on the chest has this level.
void Close(TeamPvpBonus& chest) {
    chest.teamStatusTag = TeamPvpBonus::TEAM_PVP_BONUS_TAG_CLOSING;
    chest.boxLevel = Rules().GetBonusLevel(chest.TotalKills());
    if (chest.boxLevel > 0) chest.boxId = TeamPvpBonus::ChestId;
}

void Open(Player& player, int level) {
    const auto& levels = CfgDataCollection::GetTeamChestRewardCfgData();
    if (const auto* content = levels.GetRewardCfgItemByBonusLevel(level))
        ChestContent(player, TeamPvpBonus::ChestId, *content).Give();
}

}  // namespace

TeamPvpBonus TeamChest::At(const Team& team, double now) {
    const TeamChestWeek week = Rules().WeekAt(now);
    // The clock may have been ahead for a while: this week's chest goes on then.
    TeamPvpBonus chest = team.formerChest.teamDateFlag == week.monday ? team.formerChest : team.chest;
    if (chest.IsOf(week) && week.isOver) return chest;
    if (chest.teamDateFlag != week.monday) {
        chest = {};
        chest.teamDateFlag = week.monday;
        chest.teamStatusTag = TeamPvpBonus::TEAM_PVP_BONUS_TAG_OPENING;
        chest.teamBonusId = week.number;
    }
    const double fought = std::min(now, week.end);
    for (const auto& [id, member] : team.members)
        if (Rivals::IsRival(id) && TakesPart(team, id, fought))
            chest.teamMemberKills[id] = Rivals::KillsThisWeek(Season::ClockAt(fought), id);
    if (week.isOver) Close(chest);
    return chest;
}

void TeamChest::Renew(double now) {
    const TeamChestWeek week = Rules().WeekAt(now);
    if (_team.chest.IsOf(week)) return;
    TeamPvpBonus chest = At(_team, now);
    if (_team.chest.teamDateFlag != week.monday) _team.formerChest = std::move(_team.chest);
    _team.chest = std::move(chest);
}

void TeamChest::Count(Player& member, int kills, double now) {
    const int id = member.Id();
    auto own = member.Get<TeamEtc>();
    const int today = own.KillsOn(member.OnHisClock(now * 1000).ToText("MMdd"));
    if (kills < 1 || today >= Rules().KillsLimitPerDay() || !Rules().IsOpenAt(now) ||
        !TakesPart(_team, id, now))
        return;
    Renew(now);
    own.AddKills(kills);
    member.Set(own);
    _team.chest.teamMemberKills[id] += kills;
}

int TeamChest::Take(Player& member, double now) {
    Renew(now);
    const int id = member.Id();
    const TeamPvpBonus& chest = _team.chest;
    auto own = member.Get<TeamEtc>();
    if (!chest.HasChest() || own.currentBonusId >= chest.teamBonusId || !TakesPart(_team, id, now) ||
        !chest.teamMemberKills.contains(id))
        return 0;
    own.currentBonusId = chest.teamBonusId;
    member.Set(own);
    return chest.boxLevel;
}

void TeamChest::Give(Player& member, double now) {
    const int level = Take(member, now);
    if (level == 0) throw Refusal("TeamChestGone");
    Open(member, level);
}

void TeamChest::HandOver(Player& member, double now) {
    const int level = Take(member, now);
    if (level == 0) return;
    auto own = member.Get<TeamEtc>();
    own.takenAlong.push_back(level);
    member.Set(own);
}

bool TeamChest::GiveTakenAlong(Player& player) {
    auto own = player.Get<TeamEtc>();
    if (own.takenAlong.empty()) return false;
    const int level = own.takenAlong.back();
    own.takenAlong.pop_back();
    player.Set(own);
    Open(player, level);
    return true;
}
