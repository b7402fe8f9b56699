/*
 * Makes up what the rivals in a team have done since it was last brought up to date, instead of
 * letting them act all the time. The static GoOn picks the teams that matter to the given players
 * and runs Live on each, which goes through the habits one by one. Chance gives the same number
 * for the same input, so a habit's moments can be worked out again at any later pass, and Has
 * accepts those that fall between _since and now. Messages gather in _said and are posted at the
 * end, in order of time.
 */
#include "localserver/social/RivalLife.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "localserver/Now.h"
#include "localserver/chat/Conversations.h"
#include "localserver/league/Rivals.h"
#include "localserver/league/Season.h"
#include "localserver/social/RivalHelp.h"
#include "localserver/social/RivalTeams.h"

using namespace engine;

namespace {

constexpr double Minute = 60, Hour = 3600, Day = 86400;
constexpr double LongestAbsence = 2 * Day;  // nobody wants to hear of all that was before

// How many texts there are, see "Rival_Hello1" and so on.
constexpr int Hellos = 5, Introductions = 4, Talks = 16, Answers = 8;

}  // namespace

void RivalLife::GoOn(const std::string& folder) {
    const std::set<int>& online = Conversations::Of(folder).online;
    // With nobody online the players are not even loaded; the next pass with somebody there makes
    // up for the time.
    if (online.empty()) return;
    Players players(folder);
    if (GoOn(players, online)) players.Save();
}

bool RivalLife::GoOn(Players& players, const std::set<int>& playerIds) {
    std::set<int> around;
    for (const int playerId : playerIds) around.insert(players.TeamIdOf(playerId));
    // A player who has asked to join is waiting for an answer, so the teams that hold his request
    // take part as well.
    for (const Team* team : players.Teams())
        if (std::ranges::any_of(team->requests,
                                [&](const auto& request) { return playerIds.contains(request.first); }))
            around.insert(team->id);
    bool isEventful = false;
    for (const int id : around)
        if (Team* team = players.FindTeam(id))
            Contain([&] { isEventful |= RivalLife(players, *team).Live(); });
    return isEventful;
}

// The window begins where the last eventful pass ended, but at most two days ago: for a team last
// lived five days ago, three of them are skipped.
RivalLife::RivalLife(Players& players, Team& team)
    : players(players), team(team), now(Now()), _since(std::max(team.lived, now - LongestAbsence)) {}

// HandOver comes first, because LetIn and Apply depend on who commands. Answer reads the
// conversation before the messages of this pass are posted, so it does not react to them. The time
// in team.lived moves on only after an eventful pass; otherwise the next one looks through the
// same stretch again.
bool RivalLife::Live() {
    HandOver();
    LetIn();
    Apply();
    Greet();
    Talk();
    Answer();
    RivalHelp(*this).GoOn();
    if (_isEventful) team.lived = now;
    for (const auto& [moment, message] : _said) players.Post(team.conversation, message);
    _said.clear();
    return _isEventful;
}

// Presence is drawn anew for each stretch of 20 minutes and holds until its end; a rival is there
// in about three of ten.
bool RivalLife::IsHere(int rivalId) {
    const double visit = std::floor(Now() / (20 * Minute));
    return Chance(rivalId, "Here", visit) < 0.3;
}

std::vector<int> RivalLife::RivalMembers() const { return RivalMembersAt(now); }

// Searches the present members, so a rival who has left the team since then is not found.
std::vector<int> RivalLife::RivalMembersAt(double moment) const {
    std::vector<int> rivals;
    for (const auto& [memberId, member] : team.members)
        if (Rivals::IsRival(memberId) && static_cast<double>(member.joined) <= moment)
            rivals.push_back(memberId);
    return rivals;
}

/// One of those who were members then; 0 when there was none.
int RivalLife::Somebody(double choice, double moment) const {
    const std::vector<int> rivals = RivalMembersAt(moment);
    const auto place = static_cast<size_t>(choice * static_cast<double>(rivals.size()));
    // The comparison covers an empty list as well as a choice of 1 or more, which Answer uses to
    // get nobody.
    return place < rivals.size() ? rivals[place] : 0;
}

// The start is left out and the end included, so a moment on the border between two passes counts
// once. A yes also marks the pass as eventful; callers should therefore test their other
// conditions first.
bool RivalLife::Has(double moment) {
    const bool has = moment > _since && moment <= now;
    _isEventful |= has;
    return has;
}

// Time is cut into turns of one period, with one moment somewhere in each. With a period of 7200
// and _since at 10000 the first turn is 1, and a chance of 0.5 puts its moment at 1.5 * 7200 =
// 10800. The rival must be a member, or at() throws.
std::vector<double> RivalLife::Moments(int rivalId, std::string_view habit, double period) {
    std::vector<double> moments;
    const auto joined = static_cast<double>(team.members.at(rivalId).joined);
    for (double turn = std::floor(_since / period); turn * period <= now; ++turn) {
        const double moment = (turn + Chance(rivalId, habit, turn)) * period;
        if (moment > joined && Has(moment)) moments.push_back(moment);
    }
    return moments;
}

// The seed is made of the habit, the time and the id, and nothing is stored. The time loses its
// fraction, so two moments within the same second give the same number. Some callers pass the
// number of a turn or the id of a team instead.
double RivalLife::Chance(int rivalId, std::string_view habit, double moment) {
    const auto time = static_cast<int64_t>(moment);
    const size_t seed = TextHash()(habit) + static_cast<size_t>(time * 1'000'003 - rivalId);
    return Random(static_cast<uint32_t>(seed)).Unit();
}

void RivalLife::Say(int rivalId, double moment, std::string_view key, int texts, const Text& name) {
    // Texts count from 1: a chance of 0.3 with 5 texts gives 1 + 1 = 2, as in "Rival_Hello2".
    const int text = 1 + static_cast<int>(Chance(rivalId, key, moment) * texts);
    Write(rivalId, moment, std::string(key) + std::to_string(text), name);
}

void RivalLife::Write(int rivalId, double moment, const std::string& key, const Text& name) {
    TextMessage message("Rival_" + key);
    if (!name.IsEmpty()) message.TextContent += "\n" + name;
    message.SendId = rivalId;
    message.Attributes = {{"type", "Group"}, {"extra", players.Introduce(rivalId)}};
    Post(moment, std::move(message));
}

void RivalLife::Tell(int rivalId, double moment, TEAM_OPERATION deed, const Json::List& values) {
    Post(moment, players.Notice(rivalId, deed, values));
}

void RivalLife::Post(double moment, TextMessage message) {
    // Moments are in seconds, the timestamp in milliseconds. The message carries the time at which
    // it would have been said, not that of this pass.
    message.ServerTimestamp = moment * 1000;
    _said.emplace(moment, std::move(message));
}

/// A rival can't lead. In a team that players have founded, he commands only as long as none of them is
/// there.
void RivalLife::HandOver() {
    // The heir takes over no earlier than 30 seconds after he has joined. A team that RivalTeams
    // knows keeps its commander.
    const int commander = team.Commander(), heir = team.Heir();
    if (!Rivals::IsRival(commander) || Rivals::IsRival(heir) || RivalTeams::Find(team.id) ||
        static_cast<double>(team.members.at(heir).joined) + Minute / 2 > now)
        return;
    _isEventful = true;
    Tell(commander, now, TEAM_OPERATION::PEMOTION, {players.StandingOf(heir).name});
    team.GiveTitle(heir, TeamTitleEnum::TITLE_COMMANDER);
}

/// A commander whom nobody plays answers within a minute.
void RivalLife::LetIn() {
    const int commander = team.Commander();
    if (!Rivals::IsRival(commander)) return;
    // Goes through a copy, since requests are erased on the way.
    for (const auto& [playerId, request] : std::map(team.requests)) {
        // Between 15 and 45 seconds after the request: one from 1000 with a chance of 0.5 is
        // answered at 1030.
        const double moment = request.time + 15 + Minute / 2 * Chance(playerId, "LetIn", request.time);
        // Has is not asked here, because a request that had to wait for a free place may be older
        // than the window. It stays in the list until it is due and there is room.
        if (moment > now || team.IsFull()) continue;
        _isEventful = true;
        team.requests.erase(playerId);
        // Who has found another team in the meantime loses his request, but does not join.
        if (players.TeamOf(playerId)) continue;
        players.Join(team, playerId, moment);
        Tell(commander, moment, TEAM_OPERATION::AGREE, {players.StandingOf(playerId).name});
        players.Wake(playerId);
    }
}

/// Rivals without a team find that of a player: the first one soon after he has founded it.
void RivalLife::Apply() {
    if (Rivals::IsRival(team.Commander()) || team.type == TeamTypeEnum::TeamType_Closed) return;
    // The earliest time of joining among the present members stands for the founding.
    const auto first =
        std::ranges::min_element(team.members, {}, [](const auto& member) { return member.second.joined; });
    // Each wait brings at most one rival, so no more than four come this way.
    for (const double wait : {Minute / 2, 10 * Minute, 2 * Hour, Day}) {
        const double moment = static_cast<double>(first->second.joined) + wait;
        const int rival = Has(moment) && !team.IsFull() ? FreeRival(moment) : 0;
        if (!rival) continue;
        if (Team* former = players.TeamOf(rival)) players.Leave(*former, rival);
        const Standing standing = players.StandingOf(rival);
        // Here the rival only leaves a request and is no member yet. FreeRival passes over those
        // who already have one, so he does not ask twice.
        if (team.type == TeamTypeEnum::TeamType_Verify) {
            team.requests[rival] = {rival, standing.season.medals, static_cast<int64_t>(moment),
                                    standing.name, ""};
            continue;
        }
        players.Join(team, rival, moment);
        Tell(rival, moment, TEAM_OPERATION::JOIN);
    }
}

/// Whether he is in no team, or in one that players have founded and left.
bool RivalLife::IsFree(int rivalId) const {
    const Team* former = std::as_const(players).TeamOf(rivalId);
    return !former ||
           (!RivalTeams::Find(former->id) && std::ranges::all_of(former->members, [](const auto& member) {
               return Rivals::IsRival(member.first);
           }));
}

/// A free one who may join this team; 0 when there is none.
int RivalLife::FreeRival(double moment) const {
    std::vector<int> free;
    for (const RankingPlace& rival : Rivals::PlacesAt(Season::ClockAt(now)))
        if (rival.medals >= team.medals && !team.barred.contains(rival.id) &&
            !team.requests.contains(rival.id) && IsFree(rival.id))
            free.push_back(rival.id);
    if (free.empty()) return 0;
    return free[static_cast<size_t>(Chance(team.id, "Apply", moment) * static_cast<double>(free.size()))];
}

/// Somebody greets each new member, and a rival who is new says a word, too.
void RivalLife::Greet() {
    for (const auto& [memberId, member] : team.members) {
        const auto joined = static_cast<double>(member.joined);
        // Between 8 and 20 seconds after joining: for 1000 and a chance of 0.5, at 1014. The
        // greeter is sought among the rivals who were there at the time of joining, so one who
        // came later stays silent.
        const double moment = joined + 8 + 12 * Chance(memberId, "Greet", joined);
        if (!Has(moment)) continue;
        if (Rivals::IsRival(memberId))
            Say(memberId, moment, "Introduction", Introductions);
        else if (const int rival = Somebody(Chance(memberId, "Greeter", joined), joined))
            Say(rival, moment, "Hello", Hellos, players.StandingOf(memberId).name);
    }
}

/// Four times a day somebody says something, one text after the other.
void RivalLife::Talk() {
    constexpr double Pause = Day / 4;
    for (double turn = std::floor(_since / Pause); turn * Pause <= now; ++turn) {
        const double choice = Chance(team.id, "Talk", turn), moment = (turn + choice) * Pause;
        // The number of the turn moves the text on by one each time, and the team's id shifts
        // where it starts: turn 80000 in team 5 gives 1 + 80005 % 16 = 6. The same draw sets the
        // moment and the speaker.
        const int rival = Somebody(choice, moment), text = 1 + (static_cast<int>(turn) + team.id) % Talks;
        if (rival && Has(moment)) Write(rival, moment, "Talk" + std::to_string(text));
    }
}

/// When a player has written last, one of them may answer.
void RivalLife::Answer() {
    const auto& all = Conversations::Of(players.Folder())[team.conversation].Texts();
    // Nobody answers when the last text comes from a sender of 0 or below.
    if (all.empty() || all.back().sender <= 0) return;
    // Doubling the chance leaves about half of the texts without an answer, because Somebody finds
    // nobody from 1 on. With a choice of 0.5 and four rivals, the third one answers after 6 + 5 =
    // 11 seconds.
    const double written = all.back().time / 1000, choice = 2 * Chance(team.id, "Answer", written);
    const double moment = written + 6 + 10 * choice;
    const int rival = Somebody(choice, written);
    if (rival && Has(moment)) Say(rival, moment, "Answer", Answers);
}
