#pragma once

#include <memory>

#include "tests/game/chat/ChatDevice.h"
#include "tests/pilots/FriendsServer.h"
#include "tests/pilots/OddValues.h"
#include "tests/pilots/RoomDevice.h"

/// The first hour of a player with a changed game. He logs in like anybody else. Then he invents battles,
/// lets his second account lose against him, and tells the game server, the rooms and the chats what no page
/// would tell, in any order. The same seed tells the same.
class RogueHour {
public:
    explicit RogueHour(uint32_t seed);

    void Spend(double minutes);

    /// What the server knows of him.
    Player Record() const { return {_folder, Name}; }
    /// The longest time that others had to wait because of one of his deeds. These are seconds of the
    /// processor, since other programs may be running.
    struct Wait {
        double seconds = 0;
        engine::Text deed;
    };
    const Wait& LongestWait() const { return _longestWait; }
    /// Whether an honest player could have as much by now.
    bool IsHonest() const;
    /// All that he has got, and the longest wait.
    engine::Text Report() const;

private:
    static constexpr const char *Name = "rogue", *Accomplice = "accomplice";

    void LogIn(const char* userId);
    /// Sends requests with their times. True when the server has carried out all.
    bool Ask(const engine::Text& deed, const engine::Json::List& requests);
    engine::Json Request(const engine::Text& method, engine::Json::List values);
    /// Lets the server work on, and measures how long it does.
    void Pass(double seconds, const engine::Text& deed);
    void Work(const engine::Text& deed, const std::function<void()>& work);

    void InventBattle();
    void BeatHimself();
    void AskAnything();
    void TellRoomsAnything();
    void TellRooms();
    void TellChatsAnything();

    const std::string _folder;
    FriendsServer _server;
    engine::Random _random;
    OddValues _values{_random};
    const std::vector<const engine::MethodInfo*> _requests = OddValues::AllRequests();
    std::unique_ptr<RoomDevice> _device, _otherDevice;
    std::unique_ptr<ChatDevice> _chat;
    int64_t _lastTime = 0;
    Wait _longestWait;
    std::map<std::string, int> _successes;  // by the deed
};
