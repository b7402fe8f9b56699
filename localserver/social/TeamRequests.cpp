/*
 * Answers what a player asks about teams: founding, editing, enlarging and leaving his own, giving
 * titles, throwing members out, asking to join, and finding others. A request that changes a team
 * first looks up the team and the player's right to act, then changes the record in place, may
 * tell the team's chat through Tell, and answers with Reply. A failure takes one of two ways: a
 * Refusal or Error is thrown, or a reply is sent whose name says what failed. CanJoin is the one
 * rule behind both searching and joining, so a team found as open is judged alike when he asks to
 * join.
 */
#include "localserver/social/TeamRequests.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "game/config/UtilArgs.h"
#include "game/player/net/ErrorCode.h"
#include "localserver/Now.h"
#include "localserver/chat/Conversations.h"
#include "localserver/chat/TypedText.h"
#include "localserver/social/RivalLife.h"

using namespace engine;

namespace {

constexpr size_t MostRequests = 50;  // to join one team
constexpr size_t MostFound = 50;

/// The emblem's page writes the numbers of a shield and a sign, from 1 to 9.
bool IsEmblem(const Text& emblem) {
    // "19" is an emblem; "10" is not because of the zero, nor is "123" because of its length.
    return emblem.Size() == 2 &&
           std::ranges::all_of(emblem.Str(), [](char digit) { return digit >= '1' && digit <= '9'; });
}

}  // namespace

// Being in a team is a Refusal that names the team, since another leader can let him in while he
// still sees the old state. Too low a level is a plain Error.
void TeamRequests::RequireFree() const {
    if (const Team* team = players->TeamOf(*player)) throw Refusal("LetInMeanwhile", team->name);
    if (player->Level() < UtilArgs::Inst()->UnlockSocialLimit) throw Error("the player is too new for teams");
}

// The right is looked up anew for each request, because another leader may have changed the
// player's title since his last one.
Team& TeamRequests::LedTeam() const {
    Team& team = OwnTeam();
    if (!TeamRights::MayLead(team.TitleOf(player->Id()))) throw Refusal("NoHandleRequestPermission");
    return team;
}

// The notice goes to team.conversation, so that field must be set before the first call for a new
// team.
void TeamRequests::Tell(const Team& team, TEAM_OPERATION deed, const Json::List& values) const {
    players->Post(team.conversation, players->Notice(player->Id(), deed, values));
}

void TeamRequests::CreateTeamWithConvId(const Text& name, const Text& emblem, TeamTypeEnum type, int medals,
                                        const Text& description, const Text& conversation) {
    const UtilArgs& values = *UtilArgs::Inst();
    RequireFree();
    const auto has = [&](const Team* team) { return team->conversation == conversation; };
    // A conversation must have been made for this player and belong to no other team. Otherwise
    // two teams would share one chat, and their notices would mix.
    if (!Conversations::IsMadeFor(player->Id(), conversation) || std::ranges::any_of(players->Teams(), has))
        throw Error("the conversation was not made for this team");
    const Text trimmed = Trim(name);
    if (!TypedText::IsName(trimmed, values.TeamNameCharacterLimit))
        throw Error("this can't be a team's name");
    player->Pay({CostType::gold, values.CreateTeamGold});
    Team& team = players->CreateTeam(player->Id(), Now());
    team.name = trimmed;
    // This has to come before Tell, which posts the founding into this conversation.
    team.conversation = conversation;
    Describe(team, emblem, type, medals, description);
    Tell(team, TEAM_OPERATION::CREATE);
    Reply("CreateTeamSuccess", Json::Object());
}

// Shared by founding and editing. Everything is checked before the first field is written, so that
// refused values leave the team's description as it was.
void TeamRequests::Describe(Team& team, const Text& emblem, TeamTypeEnum type, int medals,
                            const Text& description) const {
    const UtilArgs& values = *UtilArgs::Inst();
    const bool isType = type >= TeamTypeEnum::TeamType_Allow && type <= TeamTypeEnum::TeamType_Closed;
    if (!isType || !IsEmblem(emblem) || medals < 0 || medals > values.TeamMedalRequireLimit ||
        !TypedText::IsClean(description, values.TeamDescCharacterLimit))
        throw Error("a team can't be like this");
    team.emblem = emblem;
    team.type = type;
    team.medals = medals;
    team.description = description;
}

void TeamRequests::EditTeam(const Text& emblem, TeamTypeEnum type, int medals, const Text& description) {
    Team& team = LedTeam();
    Describe(team, emblem, type, medals, description);
    Tell(team, TEAM_OPERATION::EDIT);
    Reply("EditTeamSuccess", Json::Object());
}

// The device sends the size it wants, not just a wish for more. If two leaders ask for the same
// next size, the second finds the team already there: PlacesAfter now gives another number, or the
// same one at the largest size, and either comparison refuses him before he pays.
void TeamRequests::UpdateTeamScaleWithNum(int places) {
    Team& team = OwnTeam();
    if (!TeamRights::MayLead(team.TitleOf(player->Id()))) throw Refusal(ErrorCode::MayNotEnlargeTeam);
    // Another leader may have been faster.
    if (places != TeamProfile::PlacesAfter(team.places) || places == team.places)
        throw Refusal(ErrorCode::TeamIsLargest);
    player->Pay(TeamProfile::PriceOfPlaces(places));
    team.places = places;
    Reply("UpdateTeamScaleSuccess", Json::Object());
}

// A member who has left meanwhile gets a reply of his own kind, while a title out of range or a
// change of one's own title is an error. Whether the leader's title is enough depends on three
// things: his own title, the member's present one and the new one.
void TeamRequests::ChangeTeamMemberTitle(int playerId, TeamTitleEnum title) {
    Team& team = LedTeam();
    if (!team.Has(playerId)) return Reply("ChangeTeamMemberTitleFailedForNotInTeam", Json::Object());
    if (title < TeamTitleEnum::TITLE_TEAMMATE || title > TeamTitleEnum::TITLE_COMMANDER ||
        playerId == player->Id())
        throw Error("nobody can give this title");
    if (!TeamRights::MayGive(team.TitleOf(player->Id()), team.TitleOf(playerId), title))
        throw Refusal("NoHandleRequestPermission");
    // Must be worked out before GiveTitle, which replaces the title that it compares with.
    const bool isHigher = title > team.TitleOf(playerId);
    Tell(team, isHigher ? TEAM_OPERATION::PEMOTION : TEAM_OPERATION::DEMOTION, {NameOf(playerId)});
    team.GiveTitle(playerId, title);
    Reply("ChangeTeamMemberTitleSuccess", Json::Object());
}

// Somebody who is no longer in the team counts as thrown out: the reply is the same, but nothing
// is barred or told.
void TeamRequests::KickoutTeamPlayer(int playerId) {
    Team& team = LedTeam();
    if (team.Has(playerId)) {
        if (!TeamRights::MayKickout(team.TitleOf(player->Id()), team.TitleOf(playerId)))
            throw Refusal("NoHandleRequestPermission");
        players->Leave(team, playerId);
        // The values are the times, in seconds, at which a bar ends. Those that have passed are
        // dropped here, so the map doesn't keep old entries when new ones are added.
        std::erase_if(team.barred, [](const auto& player) { return player.second < Now(); });
        team.barred[playerId] = Now() + Team::BarredFor;
        Tell(team, TEAM_OPERATION::KICK, {NameOf(playerId)});
        players->Wake(playerId);
    }
    Reply("KickoutTeamPlayerSuccess", Json::Object());
}

void TeamRequests::LeftTeam() {
    Team& team = OwnTeam();
    // Noted before he leaves, since afterwards the team can no longer name him as its commander.
    const int commander = team.Commander();
    players->Leave(team, player->Id());
    Tell(team, TEAM_OPERATION::LEFT);
    // Being the last one goes before having been commander. A commander who leaves alone gets
    // "DismissTeamSuccess"; with others remaining he gets "LeftTeamAndChangeCommanderSuccess".
    const bool isLast = team.members.empty(), wasCommander = commander == player->Id();
    Reply(isLast         ? "DismissTeamSuccess"
          : wasCommander ? "LeftTeamAndChangeCommanderSuccess"
                         : "LeftTeamSuccess",
          Json::Object());
}

// Copies what the rule needs into the game's own TeamProfile and lets that decide, so that the
// server doesn't need a second version of the rule. A field that the rule comes to read must be
// filled here too, or it is judged by its default.
bool TeamRequests::CanJoin(const Team& team, int& reason, int& days) const {
    TeamProfile seen;
    seen.Status = TeamStatusEnum::TEAM_AVAILABLE;
    seen.TeamType = team.type;
    seen.TeamRequire = team.medals;
    seen.TeamMemberCount = static_cast<int>(team.members.size());
    seen.TeamCount = team.places;
    seen.BlackList = team.barred;
    return seen.CanJoin(player->Id(), player->Medals(), reason, days, Now());
}

void TeamRequests::RequestJoinTeam(int teamId, const Text&) {
    RequireFree();
    Team* team = players->FindTeam(teamId);
    if (!team) throw Refusal("JoinTeamFailed_1");
    int reason = 0, days = 0;
    // The reason becomes part of the reply's name: 3 gives "JoinTeamFailed_3". One is added to the
    // days, so that 0 is shown as 1.
    if (!CanJoin(*team, reason, days)) throw Refusal("JoinTeamFailed_" + ToText(reason), ToText(days + 1));
    if (team->type == TeamTypeEnum::TeamType_Allow) {
        players->Join(*team, player->Id(), Now());
        RivalLife(*players, *team).Live();  // what they have said until now is older than his arrival
        Tell(*team, TEAM_OPERATION::JOIN);
        return Reply("JoinTeamSuccess", Json::Object());
    }
    // With 50 requests waiting, the one with the smallest time makes room, which keeps the map at
    // 50 at most.
    if (team->requests.size() >= MostRequests)
        team->requests.erase(std::ranges::min_element(
            team->requests, {}, [](const auto& request) { return request.second.time; }));
    // The key is the player, so asking again replaces his earlier request and its time. Medals,
    // name and avatar are kept as they are at this moment.
    team->requests[player->Id()] = {player->Id(), player->Medals(), static_cast<int64_t>(Now()),
                                    player->Name(), player->Avatar()};
    Reply("RequestJoinTeamSuccess", Json::Object{{"RequestTeam", View().Full(*team)}});
}

// The order of the checks decides what becomes of the request. One that another leader has handled
// is gone already; one that meets a full team stays, and can be agreed to once there is a place;
// past that point it is erased, whatever the answer.
void TeamRequests::HandleRequestJoinTeam(int agrees, int playerId, const Text&) {
    Team& team = LedTeam();
    const auto reply = [this](const char* name) { Reply(name, Json::Object()); };
    if (!team.requests.contains(playerId)) return reply("AgreeJoinTeamFailedForProcessed");
    if (agrees && team.IsFull()) return reply("AgreeJoinTeamFailedForTeamCount");
    team.requests.erase(playerId);
    if (!agrees) {
        Tell(team, TEAM_OPERATION::REFUSE, {NameOf(playerId)});
        return reply("RefuseJoinTeamSuccess");
    }
    // He may have joined elsewhere since he asked. His request has been erased by now, so it
    // doesn't come up again.
    if (players->TeamOf(playerId)) return reply("AgreeJoinTeamFailedForJoinOtherTeam");
    players->Join(team, playerId, Now());
    Tell(team, TEAM_OPERATION::AGREE, {NameOf(playerId)});
    players->Wake(playerId);
    reply("AgreeJoinTeamSuccess");
}

void TeamRequests::SearchTeam(const Text& kind, const Text& text, int minMedals, int minMembers,
                              int maxMembers, int canJoin) {
    // Case and outer spaces don't count. A tag must match as a whole, a name in any part, so an
    // empty text matches every name. Both limits of the member count are included.
    const Text wanted = ToLower(Trim(text));
    ReplyWithTeams("UpdateSearchTeamResult", minMedals, [&](const Team& team) {
        const int members = static_cast<int>(team.members.size());
        const bool isNamed = kind == "Tag" ? ToLower(team.Tag()) == wanted
                                           : ToLower(team.name).Str().find(wanted) != std::string::npos;
        // CanJoin needs somewhere to put these, but a search has no use for them.
        int reason = 0, days = 0;
        return isNamed && members >= minMembers && members <= maxMembers &&
               (!canJoin || CanJoin(team, reason, days));
    });
}

void TeamRequests::GetCanJoinedTeams() {
    ReplyWithTeams("UpdateCanJoinedTeamsResult", 0, [this](const Team& team) {
        int reason = 0, days = 0;
        return CanJoin(team, reason, days);
    });
}

/// Those with the most medals come first. Among very many, chance chooses, since to count the medals takes
/// long.
void TeamRequests::ReplyWithTeams(std::string_view reply, int minMedals,
                                  const std::function<bool(const Team&)>& isWanted) {
    std::vector<const Team*> teams = players->Teams();
    std::erase_if(teams, [&](const Team* team) { return !isWanted(*team); });
    while (teams.size() > MostFound) {
        // Swapping with the last one lets a team be removed without moving the rest. This mixes up
        // the order, which the sorting by medals below makes up for.
        std::swap(teams[Random::Shared().Range(0, static_cast<int>(teams.size()))], teams.back());
        teams.pop_back();
    }
    // TeamView::Short writes "TeamPoint" as the sum of the members' medals. It must stay a number
    // under this name, or filter and sorting fail.
    const auto medals = [](const Json& team) { return *team["TeamPoint"].Number(); };
    const TeamView view = View();
    Json::List found;
    for (const Team* team : teams) found.push_back(view.Short(*team));
    // The medals are known once the views are made, so this limit applies to the teams left after
    // the draw, and the answer may hold fewer than 50.
    std::erase_if(found, [&](const Json& team) { return medals(team) < minMedals; });
    std::ranges::stable_sort(found, std::greater(), medals);
    Reply(reply, Json::Object{{"Teams", std::move(found)}});
}

void TeamRequests::GetTeamInfo(int teamId) {
    const Team* team = players->FindTeam(teamId);
    team ? Reply("GetTeamInfoSuccess", View().Full(*team)) : Reply("GetTeamInfoFailed", Json::Object());
}
