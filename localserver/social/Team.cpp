/*
 * Names the keys under which a team is stored, and keeps its members and their titles. The
 * commander isn't stored apart: Commander searches the members for the title, and Leave and
 * GiveTitle use that search so that one commander gives way to the next.
 */
#include "localserver/social/Team.h"

#include <algorithm>

#include "localserver/league/Rivals.h"

using namespace engine;

void Team::Fields(RecordFields& record) {
    record("id", id)("TeamName", name)("TeamAvatar", emblem)("TeamDesc", description)("TeamType", type);
    record("TeamRequire", medals)("TeamCount", places)("ConvId", conversation)("members", members);
    record("PendingList", requests)("BlackList", barred)("TeamGift", gifts)("PvpBonus", chest);
    record("formerChests", formerChests)("season", season)("rewarded", rewarded)("SeasonRank", seasonRank);
    record.Moment("lived", lived);
}

TeamTitleEnum Team::TitleOf(int playerId) const {
    const auto member = members.find(playerId);
    return member != members.end() ? member->second.title : TeamTitleEnum::TITLE_NULL;
}

void Team::Join(int playerId, double now) {
    requests.erase(playerId);
    barred.erase(playerId);
    members[playerId].joined = static_cast<int64_t>(now);
}

void Team::Leave(int playerId) {
    // Asked before the erase, since the title goes with the member's record. Heir needs at least
    // one member, so an emptied team gets no commander.
    const bool wasCommander = playerId == Commander();
    members.erase(playerId);
    if (wasCommander && !members.empty()) members.at(Heir()).title = TeamTitleEnum::TITLE_COMMANDER;
}

int Team::Heir() const {
    const auto rank = [](const auto& member) {
        const auto& [id, record] = member;
        // The smallest tuple wins: players before rivals, then the higher title value, then the
        // earlier joined. A plain player thus precedes a rival deputy.
        return std::tuple(Rivals::IsRival(id), -static_cast<int>(record.title), record.joined);
    };
    return std::ranges::min_element(members, {}, rank)->first;
}

void Team::GiveTitle(int playerId, TeamTitleEnum title) {
    // The former commander steps down first, so naming the present one again leaves him commander.
    if (title == TeamTitleEnum::TITLE_COMMANDER)
        if (const auto former = members.find(Commander()); former != members.end())
            former->second.title = TeamTitleEnum::TITLE_DEPUTYCOMMANDER;
    members.at(playerId).title = title;
}

// 0 when nobody holds the title.
int Team::Commander() const {
    const auto found = std::ranges::find(members, TeamTitleEnum::TITLE_COMMANDER,
                                         [](const auto& member) { return member.second.title; });
    return found != members.end() ? found->first : 0;
}
