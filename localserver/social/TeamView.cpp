/*
 * Turns team records into the Json that the game reads, cut to what the viewer may see. Own and
 * Full build on Short, which blanks a copy of the team for strangers, writes it out and adds the
 * computed fields; Full then adds the members through Describe. Medals are counted through
 * StandingOf, which brings each standing to the season found when the view was made. A view
 * therefore keeps one moment for its whole life and is best made anew for each request.
 */
#include "localserver/social/TeamView.h"

#include "localserver/Now.h"
#include "localserver/league/Season.h"
#include "localserver/social/TeamChest.h"

using namespace engine;

namespace {

/// The part of a map that a stranger may see: what it says of himself.
template <class T>
std::map<int, T> Only(const std::map<int, T>& all, int playerId) {
    const auto own = all.find(playerId);
    return own != all.end() ? std::map<int, T>{*own} : std::map<int, T>();
}

/// The game wants the records inside of others as texts.
Json Packed(const Json& record) {
    // Works on the outermost level: {"a": 1, "b": {"c": 2}} keeps a as a number, while b becomes
    // one text with all that is inside it.
    Json packed;
    for (const auto& [name, value] : record.Members()) {
        const bool isRecord = value.Is<Json::Object>() || value.Is<Json::List>();
        packed.Set(name, isRecord ? Json(value.Write()) : value);
    }
    return packed;
}

}  // namespace

// The season is worked out from _now, so _now must stay declared before _season in the class.
TeamView::TeamView(const Players& players, int viewerId)
    : _players(players), _viewerId(viewerId), _now(Now()), _season(Season::At(_now).Name()) {}

Json TeamView::Own() const {
    const Team* team = _players.TeamOf(_viewerId);
    // Having no team is told by the id 0 with an empty list of members.
    return team ? Full(*team) : Json(Json::Object{{"id", 0}, {"TeamMembers", Json::List()}});
}

Json TeamView::Short(const Team& team) const {
    // A copy, because the fields below are blanked or replaced for this viewer while the team
    // itself must not change.
    Team seen = team;
    if (team.Has(_viewerId)) {
        seen.chest = TeamChest::At(team, _now);
    } else {
        seen.requests = Only(team.requests, _viewerId);
        seen.barred = Only(team.barred, _viewerId);
        seen.gifts.clear();
        seen.conversation = {};
        seen.chest = {};
    }
    Json view = Packed(WriteRecord(seen));
    // These belong to the server's own record. Full gives the members back as "TeamMembers", in
    // another form.
    for (const char* own : {"members", "season", "rewarded", "formerChests", "lived"}) view.Remove(own);
    Json::List gifts;
    // The gifts are packed one by one and set after the team was packed. Thus "TeamGift" stays a
    // real list, and only the records within a gift become texts.
    for (const TeamGift& gift : seen.gifts) gifts.push_back(Packed(WriteRecord(gift)));
    view.Set("TeamGift", std::move(gifts));
    view.Set("TeamTag", team.Tag());
    view.Set("TeamPoint", Medals(team));
    view.Set("TeamMemberCount", team.members.size());
    view.Set("Status", static_cast<int>(TeamStatusEnum::TEAM_AVAILABLE));
    return view;
}

Json TeamView::Full(const Team& team) const {
    Json view = Short(team);
    Json::List members;
    for (const auto& [playerId, member] : team.members) members.push_back(Describe(playerId, member));
    view.Set("TeamMembers", std::move(members));
    return view;
}

Json TeamView::Describe(int playerId, const Team::Member& member) const {
    const Standing player = StandingOf(playerId);
    // Sits two levels deep in "MedalRecord", so Packed writes it as part of that one text.
    const Json::Object season{{"T", player.season.medals}, {"startAt", player.season.startAt}};
    return Packed(Json::Object{{"id", playerId},
                               {"UserAlias", player.name},
                               {"UserAvatar", player.avatar},
                               {"Exp", player.exp},
                               {"Vip", player.vip},
                               {"MedalRecord", Json::Object{{"cur", season}}},
                               {"TeamEtc", Json::Object{{"jt", member.joined}, {"rjt", member.joined}}},
                               {"T", static_cast<int>(member.title)},
                               {"R", member.reward},
                               {"DR", member.asked},
                               {"DN", member.given}});
}

int TeamView::Medals(const Team& team) const {
    int medals = 0;
    for (const auto& [playerId, member] : team.members) medals += StandingOf(playerId).season.medals;
    return medals;
}

Standing TeamView::StandingOf(int playerId) const {
    Standing standing = _players.StandingOf(playerId);
    // Without this, a member who hasn't played since the season began would still count with the
    // medals of an earlier one.
    standing.Renew(_season);
    return standing;
}
