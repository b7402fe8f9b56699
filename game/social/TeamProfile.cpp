/*
 * Turns the JSON description of a team into a TeamProfile and answers questions about its members,
 * places, bans and gifts. LoadProfile is the way in: plain fields go through Fields, while members
 * and gifts have loaders that rebuild their lists from scratch. The queries work on what was
 * loaded last and take the clock, the prices and the player's own id from singletons. Those about
 * one member look him up with GetTeamMember and give a zero or null title for a stranger.
 */
#include "game/social/TeamProfile.h"

#include "engine/core/FindOr.h"
#include "game/chat/AV.h"
#include "game/config/UtilArgs.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/RivalText.h"

using namespace engine;

void TeamProfile::LoadProfile(const Json& team, int64_t updateTime) {
    *this = ReadRecord(team, *this);
    TeamDesc = RivalText::Read(TeamDesc);
    // Each request takes its id from its key in the map, so the two can't differ.
    for (auto& [playerId, request] : PendingList) request.id = playerId;
    // Members have to come before gifts: LoadGifts asks GetJoinTime, which looks the player up in
    // TeamMembers.
    if (team.Contains("TeamMembers")) LoadMembers(team["TeamMembers"]);
    if (team.Contains("TeamGift")) LoadGifts(team["TeamGift"]);
    const auto now = static_cast<int64_t>(TimeManager::InstAC()->ServerTimestamp_MS());
    UpdateTime = updateTime > 0 ? updateTime : now;
}

void TeamProfile::Fields(RecordFields& record) {
    record("id", id)("TeamName", TeamName)("TeamTag", TeamTag)("TeamAvatar", TeamAvatar);
    record("TeamType", TeamType)("TeamPoint", TeamPoint)("TeamRequire", TeamRequire)("TeamCount", TeamCount);
    record("TeamMemberCount", TeamMemberCount)("TeamDesc", TeamDesc)("BlackList", BlackList);
    record("PendingList", PendingList)("SeasonRank", SeasonRank)("Status", Status)("ConvId", TeamConvId);
}

/// Reads a list of members with their ids, or an object whose keys these are.
void TeamProfile::LoadMembers(const Json& members) {
    TeamMembers.clear();
    // If an id occurs twice, the later entry replaces the earlier one.
    const auto add = [this](int memberId, const Json& member) {
        TeamMembers[memberId] = Make<TeamMember>(memberId, member);
    };
    for (const Json& member : members.Items())
        if (member.Is<Json::Object>()) add(RequireValue<int>(member["id"]), member);
    for (const auto& [memberId, member] : members.Members()) add(NumberIn<int>(memberId), member);
}

void TeamProfile::LoadGifts(const Json& gifts) {
    const int player = UserProfile::Inst()->id;
    TeamGifts.clear();
    // A gift is kept only if it can be read and is shared with the player, which depends on his id
    // and on when he joined.
    for (const Json& gift : gifts.Items())
        if (const auto read = TeamGift::Load(gift); read && read->IsSharedWith(player, GetJoinTime(player)))
            TeamGifts.push_back(*read);
    // The sort is stable, so gifts of the same time stay in the order in which they were sent.
    std::ranges::stable_sort(TeamGifts, std::greater(), &TeamGift::Time);
}

TeamMember* TeamProfile::GetTeamMember(int memberId) const {
    const auto found = TeamMembers.find(memberId);
    return found != TeamMembers.end() ? found->second.Get() : nullptr;
}

// TeamMembers is keyed by player id, so the messaging id has to be worked out for one member after
// another until one matches.
bool TeamProfile::IsInTeam(const Text& clientId) const {
    return std::ranges::any_of(TeamMembers,
                               [&](const auto& member) { return AV::GetClientId(member.first) == clientId; });
}

std::vector<Text> TeamProfile::ClientIds() const {
    std::vector<Text> ids;
    for (const auto& [memberId, member] : TeamMembers) ids.push_back(AV::GetClientId(memberId));
    return ids;
}

TeamTitleEnum TeamProfile::GetTeamTitle(int playerId) const {
    const TeamMember* member = GetTeamMember(playerId);
    return member ? member->TeamTitle : TeamTitleEnum::TITLE_NULL;
}

bool TeamProfile::TeamUpgradeable() const { return TeamCount < UtilArgs::Inst()->MaxTeamMembers; }

// Adds ten places, but stops at the configured maximum. If that were 45, a team with 30 would get
// 40, and one with 40 would get 45.
int TeamProfile::PlacesAfter(int places) { return std::min(places + 10, UtilArgs::Inst()->MaxTeamMembers); }

Cost TeamProfile::PriceOfPlaces(int places) {
    const UtilArgs& prices = *UtilArgs::Inst();
    // Only a team with exactly 20 places pays in gold; any other number costs diamonds.
    return places == 20 ? Cost{CostType::gold, prices.UpgradeTeamGold}
                        : Cost{CostType::diamond, prices.UpgradeTeamDiamond};
}

double TeamProfile::Now() { return TimeManager::InstAC()->ServerTimestamp(); }

bool TeamProfile::IsInBlackList(int playerId, double now) const {
    // A player without an entry reads as barred until 0, which is long past. Entries that have run
    // out count the same way, so they needn't be removed.
    return FindOr(BlackList, playerId, 0.0) > now;
}

// The first obstacle found is the one reported: a team that is both closed and full gives 2, not
// 3. Having exactly TeamRequire medals is enough.
bool TeamProfile::CanJoin(int playerId, int medal, int& reason, int& forbiddenDay, double now) const {
    constexpr int Day = 86400;
    reason = forbiddenDay = 0;
    if (Status == TeamStatusEnum::TEAM_UNAVAILABLE) {
        reason = 1;
    } else if (TeamType == TeamTypeEnum::TeamType_Closed) {
        reason = 2;
    } else if (IsFull()) {
        reason = 3;
    } else if (IsInBlackList(playerId, now)) {
        // Part of a day is cut off: with 129600 seconds left this gives 1, and with less than
        // 86400 it gives 0 although he is still barred. The entry must exist, since a missing one
        // would not have passed the check above.
        forbiddenDay = static_cast<int>((BlackList.at(playerId) - now) / Day);
        reason = 4;
    } else if (medal < TeamRequire) {
        reason = 5;
    }
    return reason == 0;
}

int64_t TeamProfile::GetJoinTime(int playerId) const {
    const TeamMember* member = GetTeamMember(playerId);
    return member ? member->joinTeamTime : 0;
}

int64_t TeamProfile::GetRealyJoinTime(int playerId) const {
    const TeamMember* member = GetTeamMember(playerId);
    return member ? member->realyJoinTeamTime : 0;
}

int TeamProfile::SeasonReward(int playerId) const {
    const TeamMember* member = GetTeamMember(playerId);
    return member ? member->Reward : 0;
}

int TeamProfile::GetCanReceiveTeamGiftCount() const {
    const int player = UserProfile::Inst()->id;
    const double now = TimeManager::InstAC()->ServerTimestamp();
    // Gifts are filtered by player when they are loaded, but they can run out afterwards, so the
    // end time is compared with the clock at every call.
    return static_cast<int>(std::ranges::count_if(TeamGifts, [=](const TeamGift& gift) {
        return gift.IsFor(player) && now < static_cast<double>(gift.EndTime());
    }));
}
