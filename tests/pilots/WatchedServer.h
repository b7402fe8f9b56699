#pragma once

#include <memory>

#include "tests/game/chat/ChatDevice.h"
#include "tests/pilots/FriendsServer.h"
#include "tests/pilots/RoomDevice.h"

/// The server on which a rogue meets others. It notes what his deeds have brought him, whom they have harmed,
/// and how long others had to wait because of them.
class WatchedServer {
public:
    /// `start` is in milliseconds.
    explicit WatchedServer(int64_t start);

    const std::string& Folder() const { return _folder; }
    Player Record(const std::string& userId) const { return {_folder, userId}; }

    /// Logs in somebody new, whose device tells this secret and name.
    void LogIn(const engine::Text& userId, const engine::Text& secret = Secret,
               const engine::Text& device = Device);
    /// Lets the device of somebody who has logged in send requests. Returns the replies.
    engine::Json Send(const engine::Text& deed, const engine::Text& userId, engine::Json::List requests);
    std::shared_ptr<RoomDevice> GoToRooms(const engine::Text& userId);
    std::shared_ptr<ChatDevice> GoToChats(const engine::Text& userId);

    /// Lets the server and all devices go on.
    void Pass(double seconds, const engine::Text& deed);
    /// Lets so many hours pass in which nobody is here.
    void Rest(double hours) { _server.WorkUntil(engine::Time::SinceStart() / 60 + hours * 60); }

    /// Notes whether a deed has brought the rogue something.
    void NoteGain(const engine::Text& deed, bool hasGained) { _gains[deed] += hasGained; }
    /// Notes whether a deed has harmed others.
    void NoteHarm(const engine::Text& deed, bool hasHarmed) { _harms[deed] += hasHarmed; }
    bool HasHarmed() const;
    /// All deeds, how often they have worked, and which one has let others wait longest. That is in seconds
    /// of the processor, since other programs may be running.
    engine::Text Report() const;

private:
    static constexpr const char *Secret = "of his device", *Device = "phone";

    HttpServer::Answer Answer(const engine::Text& deed, const HttpServer::Request& request);
    void Work(const engine::Text& deed, const std::function<void()>& work);

    const std::string _folder;
    FriendsServer _server;
    std::vector<std::weak_ptr<RoomDevice>> _roomDevices;
    std::vector<std::weak_ptr<ChatDevice>> _chatDevices;
    std::map<std::string, int> _gains, _harms;  // by the deed
    double _longestWait = 0;
    engine::Text _slowestDeed;
};
