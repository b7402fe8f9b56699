/*
 * Keeps the players that somebody has asked for in memory, and writes them back together. Open and
 * the lookups end in Read, which creates the object for a user once and then hands out the same
 * one, so that one caller sees the changes of another. Lookups ask the folder's PlayerList first
 * and give null for whom it does not know. What Post gets waits until Save has written the
 * players.
 */
#include "localserver/Players.h"

#include <future>

#include "engine/core/Error.h"
#include "engine/data/DateTime.h"
#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/common/Identifys.h"
#include "game/player/TimeManager.h"
#include "localserver/PlayerList.h"
#include "localserver/chat/Conversations.h"

using namespace engine;

Player& Players::Open(const std::string& userId, const Text& device) {
    if (userId.empty()) throw Error("a player without an id");
    Identifys::CheckUserId(userId);
    // Has to be asked before Read, which adds the player to _open. Afterwards it would be true for
    // everybody, and no new player would get the starter profile.
    const bool isOpen = _open.contains(userId);
    Player& player = Read(userId);
    if (isOpen || !player.IsNew()) return player;
    player.AddDevice(device);
    const std::string path = Files::InstalledFolder() + "/localserver/starter.json";
    const Json starter = Json::ParseObject(Files::Read(path).value_or(""), path);
    for (const auto& [key, value] : starter.Members()) player.Set(key, value);
    // Comes after the starter's members, so that an id or a CreateAt among them can't replace
    // these.
    player.Set("id", NewId());
    const DateTime now = DateTime::FromUnix(Time::UtcMilliseconds());
    player.Set("CreateAt", now.AddSeconds(TimeManager::ServerTimezoneOffsetSeconds()).ToText());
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

Player* Players::FindSigner(const Text& userId, const Text& number, const Text& signature) {
    Player* player = FindUser(userId);
    return player && player->HasSignedRoomNumber(number, signature) ? player : nullptr;
}

std::vector<Standing> Players::Standings() const {
    std::vector<Standing> all;
    for (const auto& [userId, player] : _open) all.emplace_back(player);
    // Open players were taken from memory above; the list adds only the others, so that nobody
    // stands there twice.
    for (const auto& [userId, standing] : PlayerList::Of(_folder).All())
        if (!_open.contains(userId)) all.push_back(standing);
    return all;
}

/// Writes all files at the same time, since each has to wait for the disk. The list hears of the changes at
/// once, so that it never has to read many files together.
void Players::Save() {
    std::vector<std::future<void>> files;
    for (const auto& [userId, player] : _open)
        files.push_back(std::async(std::launch::async, [&] { player.Save(); }));
    // Waits for each file, and throws here what has failed in its thread. In that case no letter
    // is sent, and all stay in _letters.
    for (auto& file : files) file.get();
    PlayerList::Of(_folder);
    for (Letter& letter : std::exchange(_letters, {}))
        Conversations::Of(_folder).Say(letter.conversationId,
                                       {.sender = letter.sender, .message = std::move(letter.message)});
}

void Players::Post(const Text& conversationId, const TextMessage& message) {
    _letters.push_back({conversationId, message.SendId, message.Write()});
}

Text Players::SystemConversation(const Player& player) {
    return Conversations::OfPlayer(player.Number("id"));
}

// Makes a Player only when the user has none yet. A std::map does not move its entries when others
// are added, so earlier references stay valid.
Player& Players::Read(const std::string& userId) {
    return _open.try_emplace(userId, _folder, userId).first->second;
}
