#pragma once

#include <map>

#include "game/chat/TextMessage.h"
#include "localserver/Player.h"
#include "localserver/Standing.h"

/// All players that this server knows, a file each. They are read when they are first asked for. Changes are
/// stored only by Save, and can be undone with an earlier copy of this object.
class Players {
public:
    explicit Players(std::string folder) : _folder(std::move(folder)) {}

    const std::string& Folder() const { return _folder; }

    /// Opens a player. A new one begins with the starter profile. An id that can't be the name of a file is
    /// an error.
    Player& Open(const std::string& userId, const engine::Text& device);

    // None when there is no such player.
    Player* Find(int id);
    Player* FindUser(const std::string& userId);
    /// The player, if one of his devices has signed the number with which a server of rooms or chats has
    /// greeted it.
    Player* FindSigner(const engine::Text& userId, const engine::Text& number, const engine::Text& signature);

    /// How all players stand on the leaderboard, with the changes that are not stored yet.
    std::vector<Standing> Standings() const;

    /// Tells the members of a conversation something once the changes are stored. `message.SendId` is 0 when
    /// the server itself says it, or the id of a rival whom nobody plays.
    void Post(const engine::Text& conversationId, const TextMessage& message);
    /// The conversation between the server and this player's game.
    static engine::Text SystemConversation(const Player& player);

    void Save();

private:
    struct Letter {
        engine::Text conversationId;
        int sender;
        engine::Json message;
    };

    int NewId() const;
    Player& Read(const std::string& userId);

    std::string _folder;
    std::map<std::string, Player> _open;
    std::vector<Letter> _letters;
};
