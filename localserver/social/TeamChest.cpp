/*
 * Works out a team's weekly chest for a given time and passes earned chests on to the members. The
 * stored record gets the players' kills from Count, while At adds those of the rivals from the
 * date. Renew swaps the stored record when the week changes, and the methods that change the team
 * call it first. An earned chest goes from the week's record to the member's entry in the team,
 * then to the player's own TeamEtc, from which Open takes it.
 */
#include "localserver/social/TeamChest.h"

#include "engine/core/FindOr.h"
#include "game/config/CfgDataCollection.h"
#include "game/social/TeamEtc.h"
#include "game/social/TeamPvpBonusDataMgr.h"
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
    // The level comes from the total kills, so the rivals' kills must be in before this. Without a
    // level, boxId stays 0 as At has set it.
    chest.teamStatusTag = TeamPvpBonus::TEAM_PVP_BONUS_TAG_CLOSING;
    chest.boxLevel = Rules().GetBonusLevel(chest.TotalKills());
    if (chest.boxLevel > 0) chest.boxId = TeamPvpBonus::ChestId;
}

}  // namespace

TeamPvpBonus TeamChest::At(const Team& team, double now) {
    const TeamChestWeek week = Rules().WeekAt(now);
    const bool isRunning = team.chest.teamDateFlag == week.monday;
    TeamPvpBonus chest = isRunning ? team.chest : FindOr(team.formerChests, week.number, TeamPvpBonus());
    if (chest.IsOf(week) && week.isOver) return chest;
    chest.teamDateFlag = week.monday;
    chest.teamBonusId = week.number;
    chest.teamStatusTag = TeamPvpBonus::TEAM_PVP_BONUS_TAG_OPENING;
    chest.boxId = chest.boxLevel = 0;  // the clock may have ended the week too early
    // After the week's end the rivals' kills stay as they were at that end. They are set, not
    // added, so asking again doesn't count them twice. Entries of rivals who have left the team
    // remain untouched.
    const double fought = std::min(now, week.end);
    for (const auto& [id, member] : team.members)
        if (Rivals::IsRival(id) && TakesPart(team, id, fought))
            chest.teamMemberKills[id] = Rivals::KillsThisWeek(Season::ClockAt(fought), id);
    if (week.isOver) Close(chest);
    return chest;
}

void TeamChest::Renew(double now) {
    constexpr size_t FormerWeeks = 4;
    const TeamChestWeek week = Rules().WeekAt(now);
    if (_team.chest.IsOf(week)) return;
    // Taken before anything moves: At may need the stored chest or the former one of this week,
    // which is erased below.
    TeamPvpBonus chest = At(_team, now);
    if (_team.chest.teamDateFlag != week.monday) {
        KeepOld(week);
        auto& former = _team.formerChests;
        former.erase(week.number);
        former[_team.chest.teamBonusId] = std::move(_team.chest);
        // The map is sorted by week number, so the lowest number goes when there would be five.
        if (former.size() > FormerWeeks) former.erase(former.begin());
    }
    _team.chest = std::move(chest);
}

/// Perhaps nobody has looked since the old week's fight ended.
void TeamChest::KeepOld(const TeamChestWeek& now) {
    constexpr double Week = 7 * 86400;
    const int weeks = now.number - _team.chest.teamBonusId;
    if (weeks < 0) return;  // the clock was ahead for a while
    // One second past the end of the old week, so that At sees it as over and closes its chest.
    // With weeks = 2 this is 14 days before the present week's end, plus that second.
    const double ended = now.end - weeks * Week + 1;
    const TeamPvpBonus old = At(_team, ended);
    for (const auto& [id, member] : _team.members)
        if (!Rivals::IsRival(id)) Keep(old, id, ended);
}

void TeamChest::Keep(const TeamPvpBonus& chest, int memberId, double time) {
    // Kept under the week's number, so keeping the same chest again only overwrites its level.
    if (chest.HasChest() && chest.teamMemberKills.contains(memberId) && TakesPart(_team, memberId, time))
        _team.members.at(memberId).chests[chest.teamBonusId] = chest.boxLevel;
}

void TeamChest::Count(Player& member, int kills, double now) {
    const int id = member.Id();
    auto own = member.Get<TeamEtc>();
    // The day is that of the player's own clock, which takes milliseconds. The limit is compared
    // with the kills before this battle, and the team's chest then gets the battle's kills in
    // full.
    const int today = own.KillsOn(member.OnHisClock(now * 1000).ToText("MMdd"));
    if (kills < 1 || today >= Rules().KillsLimitPerDay() || !Rules().IsOpenAt(now) ||
        !TakesPart(_team, id, now))
        return;
    Renew(now);
    own.AddKills(kills);
    member.Set(own);
    _team.chest.teamMemberKills[id] += kills;
}

void TeamChest::NoteRivals(double now) {
    Renew(now);
    // Writes the rivals' kills into the record. At recounts only present members, so this must
    // happen before the rival is removed.
    _team.chest = At(_team, now);
}

void TeamChest::HandOver(Player& member, double now) {
    Renew(now);
    Keep(_team.chest, member.Id(), now);
    HandOverOld(member, now);
}

void TeamChest::HandOverOld(Player& member, double now) {
    Renew(now);
    auto& chests = _team.members.at(member.Id()).chests;
    // Those of later weeks were kept while the clock was ahead. They wait.
    const auto later = chests.upper_bound(Rules().WeekAt(now).LastOver());
    if (chests.begin() == later) return;
    auto own = member.Get<TeamEtc>();
    // If the last week over is 10, chests 9 and 10 leave the team's record and 11 stays. With
    // currentBonusId 9, chest 9 is dropped and only 10 reaches the player.
    for (auto chest = chests.begin(); chest != later; chest = chests.erase(chest))
        if (own.currentBonusId < chest->first) own.chests[chest->first] = chest->second;
    member.Set(own);
}

bool TeamChest::Open(Player& player, double now) {
    auto own = player.Get<TeamEtc>();
    if (!own.HasChestAt(now)) return false;
    const int level = own.TakeChest();
    player.Set(own);
    const auto& levels = CfgDataCollection::GetTeamChestRewardCfgData();
    // The chest is already taken and saved here, so the result is true even if no content is found
    // for its level.
    if (const auto* content = levels.GetRewardCfgItemByBonusLevel(level))
        ChestContent(player, TeamPvpBonus::ChestId, *content).Give();
    return true;
}
