#pragma once

#include <map>

#include "game/chat/TextMessage.h"
#include "game/player/AwayNews.h"
#include "localserver/chat/Conversation.h"
#include "localserver/league/Standing.h"
#include "localserver/player/Journal.h"
#include "localserver/player/Player.h"
#include "localserver/social/Team.h"

/// All players that this server knows and their teams, a file each. They are read when they are first asked
/// for. Changes are stored only by Save, all of them or none, and can be undone with an earlier copy of this
/// object.
class Players {
public:
    explicit Players(std::string folder);

    const std::string& Folder() const { return _folder; }

    /// Opens a player. A new one begins with the starter profile. An id that can't be the name of a file is
    /// an error.
    Player& Open(const std::string& userId, const engine::Text& device);

    // None when there is no such player.
    Player* Find(int id);
    Player* FindUser(const std::string& userId);
    /// The player who belongs to an account at a platform's game service. The key says where profiles have
    /// it.
    Player* FindOwner(const engine::Text& key, const engine::Text& socialUserId);
    /// The player, if one of his devices has signed the number with which a server of rooms or chats has
    /// greeted it.
    Player* FindSigner(const engine::Text& userId, const engine::Text& number, const engine::Text& signature);

    /// How all players stand on the leaderboard, with the changes that are not stored yet.
    std::vector<Standing> Standings() const;
    /// How one of them stands, or a rival. Empty for who has gone.
    Standing StandingOf(int id) const;

    // Teams that have lost all their members are gone: these answer none for them, too.

    Team* FindTeam(int id);
    const Team* FindTeam(int id) const;
    /// The team in which a player or a rival is.
    Team* TeamOf(int playerId) { return FindTeam(TeamIdOf(playerId)); }
    const Team* TeamOf(int playerId) const { return FindTeam(TeamIdOf(playerId)); }
    Team* TeamOf(const Player& player) { return TeamOf(player.Id()); }
    /// 0 when he is in none.
    int TeamIdOf(int playerId) const;
    std::vector<const Team*> Teams() const;
    /// A new team, whose founder commands it.
    Team& CreateTeam(int founderId, double now);
    // Whoever leaves takes along what he has asked for and given, so that he can't do it again in another
    // team.
    void Join(Team& team, int playerId, double now);
    void Leave(Team& team, int playerId);

    /// Tells the members of a conversation something once the changes are stored. `message.SendId` is 0 when
    /// the server itself says it, or the id of a rival whom nobody plays. With a time it is what he has said
    /// before.
    void Post(const engine::Text& conversationId, const TextMessage& message);
    /// Lets a player's game ask for his profile, since not he has changed it. It may also be a rival.
    void Wake(int playerId);
    /// Lets a player read what has happened without him: now, if he is in his hangar, or when he is back.
    void TellLater(int playerId, const AwayNews::Item& news);
    /// Who a player or a rival is, as messages say it: the attribute "extra".
    engine::Text Introduce(int id);
    /// What somebody has done in his team, and to whom, for its chat.
    TextMessage Notice(int memberId, TEAM_OPERATION deed, const engine::Json::List& values = {});
    /// The conversation between the server and this player's game.
    static engine::Text SystemConversation(const Player& player);

    void Save();

private:
    struct Letter {
        engine::Text conversationId;
        Said said;
    };

    int NewId() const;
    void TellMembers(const Team& team);
    Journal::Changes ChangedPlayers() const;
    Player& Read(const std::string& userId);

    std::string _folder;
    std::map<std::string, Player> _open;
    std::map<int, Team> _openTeams;
    std::vector<Letter> _letters;
};
