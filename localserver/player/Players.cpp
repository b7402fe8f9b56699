/*
 * Holds the players and teams of a folder that are in use, as working copies apart from the files.
 * Lookups prefer these copies to PlayerList and TeamList, which know only what has been saved.
 * Changes to the copies and posted messages wait in memory until Save compares the copies with
 * what is stored, writes the differences through the journal, and then sends the messages.
 */
#include "localserver/player/Players.h"

#include <cmath>
#include <future>

#include "engine/core/Error.h"
#include "engine/data/DateTime.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "engine/system/Compression.h"
#include "engine/system/Encoding.h"
#include "engine/system/Files.h"
#include "game/common/Identifys.h"
#include "game/operations/OAProfile.h"
#include "game/player/TimeManager.h"
#include "localserver/Now.h"
#include "localserver/chat/Conversations.h"
#include "localserver/league/Rivals.h"
#include "localserver/league/Season.h"
#include "localserver/player/PlayerList.h"
#include "localserver/social/RivalTeams.h"
#include "localserver/social/TeamChest.h"
#include "localserver/social/TeamList.h"
#include "localserver/social/TeamView.h"

using namespace engine;

Players::Players(std::string folder) : _folder(std::move(folder)) { Journal::Finish(_folder); }

Player& Players::Open(const std::string& userId, const Text& device) {
    if (userId.empty()) throw Error("a player without an id");
    Identifys::CheckUserId(userId);
    // Asked before Read, which opens him. A new player who is open already still counts as new, so
    // without this a second call would set him up again with another id.
    const bool isOpen = _open.contains(userId);
    Player& player = Read(userId);
    if (isOpen || !player.IsNew()) return player;
    player.Devices().Add(device);
    const std::string path = Files::InstalledFolder() + "/localserver/starter.json";
    const Json starter = Json::ParseObject(Files::Read(path).value_or(""), path);
    for (const auto& [key, value] : starter.Members()) player.Set(key, value);
    // The id and the creation time follow the starter's values, so that they are his own even if
    // the starter has such keys.
    player.SetId(NewId());
    const double now = std::nearbyint(Now());
    player.SetCreation(now);
    OAProfile activities;
    activities.Register.Register(now);
    player.Set(activities);
    return player;
}

int Players::NewId() const {
    const PlayerList& known = PlayerList::Of(_folder);
    int id;
    do id = Random::Shared().Range(100'000, 1'000'000'000);
    while (known.Find(id));
    return id;
}

Player* Players::Find(int id) {
    const std::string* userId = PlayerList::Of(_folder).Find(id);
    return userId ? &Read(*userId) : nullptr;
}

Player* Players::FindUser(const std::string& userId) {
    return PlayerList::Of(_folder).All().contains(userId) ? &Read(userId) : nullptr;
}

Player* Players::FindOwner(const Text& key, const Text& socialUserId) {
    // An open player's account may have changed since his file was read, so the present values
    // come first.
    for (auto& [userId, player] : _open)
        if (player[key].ToText() == socialUserId) return &player;
    const std::string* userId = PlayerList::Of(_folder).FindOwner(key, socialUserId);
    // When the list names an open player, the loop has seen that he no longer has this account, so
    // nobody is found.
    return userId && !_open.contains(*userId) ? &Read(*userId) : nullptr;
}

Player* Players::FindSigner(const Text& userId, const Text& number, const Text& signature) {
    Player* player = FindUser(userId);
    return player && player->Devices().HasSignedRoomNumber(number, signature) ? player : nullptr;
}

std::vector<Standing> Players::Standings() const {
    std::vector<Standing> all;
    for (const auto& [userId, player] : _open) all.emplace_back(player);
    for (const auto& [userId, standing] : PlayerList::Of(_folder).All())
        if (!_open.contains(userId)) all.push_back(standing);
    return all;
}

Standing Players::StandingOf(int id) const {
    if (Rivals::IsRival(id)) {
        const DateTime now = Season::ClockAt(Now());
        return {Rivals::PlaceAt(now, id), Season::With(now).Name()};
    }
    const PlayerList& known = PlayerList::Of(_folder);
    const std::string* userId = known.Find(id);
    if (!userId) return {};
    const auto open = _open.find(*userId);
    return open != _open.end() ? Standing(open->second) : known.All().at(*userId);
}

Team* Players::FindTeam(int id) {
    // Copies a stored team at its first use, so that changes don't touch the list's own team, with
    // which Save compares it.
    if (const Team* stored = _openTeams.contains(id) ? nullptr : TeamList::Of(_folder).Find(id))
        _openTeams.emplace(id, *stored);
    return const_cast<Team*>(std::as_const(*this).FindTeam(id));
}

const Team* Players::FindTeam(int id) const {
    const auto open = _openTeams.find(id);
    const Team* team = open != _openTeams.end() ? &open->second : TeamList::Of(_folder).Find(id);
    // A team that everyone has left counts as none, though it stays open so that Save can deal
    // with it.
    return team && !team->members.empty() ? team : nullptr;
}

int Players::TeamIdOf(int playerId) const {
    for (const auto& [id, team] : _openTeams)
        if (team.Has(playerId)) return id;
    const int stored = TeamList::Of(_folder).TeamOf(playerId);
    // When the stored team is open, the loop has found that he is no longer in it. If he is stored
    // in team 7 and has just left it, 7 is open and the answer is 0.
    return _openTeams.contains(stored) ? 0 : stored;
}

std::vector<const Team*> Players::Teams() const {
    std::vector<const Team*> teams;
    for (const auto& [id, team] : _openTeams) teams.push_back(&team);
    for (const auto& [id, team] : TeamList::Of(_folder).All())
        if (!_openTeams.contains(id)) teams.push_back(&team);
    std::erase_if(teams, [](const Team* team) { return team->members.empty(); });
    return teams;
}

Team& Players::CreateTeam(int founderId, double now) {
    Team team;
    do team.id = Random::Shared().Range(1'000'000, 1'000'000'000);
    while (FindTeam(team.id));
    Join(team, founderId, now);
    team.GiveTitle(founderId, TeamTitleEnum::TITLE_COMMANDER);
    return _openTeams.emplace(team.id, std::move(team)).first->second;
}

void Players::Join(Team& team, int playerId, double now) {
    team.Join(playerId, now);
    Player* player = Find(playerId);
    if (!player) return;
    // Only the TeamHelp part of the member is replaced, with what Leave stored in his profile; the
    // rest stays as Team::Join set it.
    TeamHelp& brought = team.members.at(playerId);
    brought = player->Get<TeamHelp>();
}

void Players::Leave(Team& team, int playerId) {
    // He must be a member, or `at` throws. The reference leads into the team, so team.Leave has to
    // come last.
    const Team::Member& member = team.members.at(playerId);
    if (Player* player = Find(playerId)) {
        player->Set<TeamHelp>(member);
        player->Give({CostType::diamond, member.reward});
        TeamChest(team).HandOver(*player, Now());
    } else {
        TeamChest(team).NoteRivals(Now());
    }
    team.Leave(playerId);
}

/// The list hears of the changes at once, so that it never has to read many files together.
void Players::Save() {
    Journal::Changes changes = ChangedPlayers();
    const TeamList& stored = TeamList::Of(_folder);
    std::vector<Text> abandoned;  // conversations
    for (const auto& [id, team] : _openTeams) {
        const Json record = WriteRecord(team);
        // Without its file, a team of the rivals would be back.
        const bool isGone = team.members.empty() && !RivalTeams::Find(id);
        const Team* former = stored.Find(id);
        // A stored team is skipped when its record is unchanged, and one that was never stored
        // when it is gone already, as it has no file.
        if (former ? WriteRecord(*former) == record : isGone) continue;
        changes[TeamList::FileOf(id)] = isGone ? Text() : Text(record.Write(true));
        if (isGone) abandoned.push_back(team.conversation);
        TellMembers(team);
    }
    // This comes before the letters, so that when writing throws, no game hears of changes that
    // were not stored.
    Journal::Write(_folder, changes);
    PlayerList::Of(_folder);
    // The letters are taken out of the queue first, so that none is sent twice, and each is
    // contained by itself, so that one failure doesn't stop the rest.
    for (const Letter& letter : std::exchange(_letters, {}))
        Contain([&] { Conversations::Of(_folder).Say(letter.conversationId, letter.said); });
    // This follows the letters, since one of them may still go to such a conversation.
    for (const Text& conversation : abandoned)
        Contain([&] { Conversations::Of(_folder).Forget(conversation); });
}

/// Their games show the team as it is now.
void Players::TellMembers(const Team& team) {
    if (team.members.empty() || team.conversation.IsEmpty()) return;
    const Json view = TeamView(*this, team.members.begin()->first).Full(team);
    CmdTextMessage update(ToBase64(Gzip(view.Write())), CMD::UPDATE_GROUP);
    update.Compressed = true;
    Post(team.conversation, update);
}

void Players::Post(const Text& conversationId, const TextMessage& message) {
    _letters.push_back(
        {conversationId,
         {.time = message.ServerTimestamp, .sender = message.SendId, .message = message.Write()}});
}

void Players::Wake(int playerId) {
    if (const Player* player = Find(playerId))
        Post(SystemConversation(*player), CmdTextMessage("", CMD::ACTIVE_UPDATE_PROFILE));
}

void Players::TellLater(int playerId, const AwayNews::Item& news) {
    constexpr size_t Most = 5;  // the oldest give way
    Player* player = Find(playerId);
    if (!player) return;
    auto unread = player->Get<AwayNews>();
    // One item is added at a time, so removing one is enough: with items 1 to 5 unread, item 6
    // leaves 2 to 6.
    if (unread.Items.size() == Most) unread.Items.erase(unread.Items.begin());
    unread.Items.push_back(news);
    player->Set(unread);
    Wake(playerId);
}

/// All values are texts.
Text Players::Introduce(int id) {
    const Standing player = StandingOf(id);
    Json introduction =
        Json::Object{{"id", ToText(id)}, {"avatar", player.avatar.Str()}, {"name", player.name}};
    if (const Team* team = TeamOf(id)) {
        introduction.Set("teamId", ToText(team->id));
        introduction.Set("teamAvatar", team->emblem);
        introduction.Set("teamName", team->name);
        introduction.Set("teamTitle", ToText(static_cast<int>(team->TitleOf(id))));
    }
    return introduction.Write();
}

TextMessage Players::Notice(int memberId, TEAM_OPERATION deed, const Json::List& values) {
    TextMessage notice;
    notice.Attributes = {{"type", "Group"},
                         {"extra", Introduce(memberId)},
                         {"action", ToText(deed)},
                         {"params", Json(values).Write()}};
    return notice;
}

Text Players::SystemConversation(const Player& player) { return Conversations::OfPlayer(player.Id()); }

// Goes through what is open here; what is open only in the copy plays no part. Whatever the copy
// hasn't opened is compared with its stored state instead. Letters are compared by their number,
// not by their contents.
bool Players::IsLike(const Players& copy) const {
    const auto isSamePlayer = [&](const auto& open) {
        const auto former = copy._open.find(open.first);
        if (former != copy._open.end()) return open.second.IsLike(former->second);
        return open.second.IsLike(Player(_folder, open.first));
    };
    const auto isSameTeam = [&](const auto& open) {
        const auto former = copy._openTeams.find(open.first);
        const Team* team =
            former != copy._openTeams.end() ? &former->second : TeamList::Of(_folder).Find(open.first);
        return team && WriteRecord(*team) == WriteRecord(open.second);
    };
    return _letters.size() == copy._letters.size() && std::ranges::all_of(_open, isSamePlayer) &&
           std::ranges::all_of(_openTeams, isSameTeam);
}

/// Compares all players with their files at the same time, since both are long.
Journal::Changes Players::ChangedPlayers() const {
    // These futures wait for their threads when they are destroyed, so the references to the
    // players hold even if an exception ends this method early.
    std::map<std::string, std::future<Text>> contents;
    for (const auto& [userId, player] : _open)
        contents[userId + ".json"] =
            std::async(std::launch::async, [&player, path = _folder + "/" + userId + ".json"] {
                std::string content = player.Write();
                // None means unchanged. A missing file differs from any content, so a new player
                // is always written.
                return Files::Read(path) != content ? Text(std::move(content)) : Text();
            });
    Journal::Changes changes;
    // An error in a thread comes out of `get`, so Save stops before it has written anything.
    for (auto& [file, content] : contents)
        if (Text changed = content.get(); !changed.IsNone()) changes[file] = std::move(changed);
    return changes;
}

// Constructs the Player, which reads his file, only when he is not open yet, so all callers share
// one object. A user id without a file gives a new player, which is why the other lookups ask the
// list first.
Player& Players::Read(const std::string& userId) {
    return _open.try_emplace(userId, _folder, userId).first->second;
}
