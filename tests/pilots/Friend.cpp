/*
 * Runs one friend's game as a child process and speaks with it in turns over a socket pair. Play
 * sends a turn, and Hear then serves the game's requests until it reports the end of its frame, so
 * the game stands still between two calls. Ask only lays an errand ready for the next turn; its
 * result comes back through Hear, perhaps many frames later.
 */
#include "tests/pilots/Friend.h"

#include <sys/socket.h>

#include <filesystem>

#include "engine/system/Files.h"

using namespace engine;

Friend::Friend(Text name, Text device, Json start, FriendsServer& server, uint32_t seed)
    : _name(std::move(name)),
      _device(std::move(device)),
      _start(std::move(start)),
      _folder(Files::PersistentFolder() + "/" + _device.Str()),
      _server(server),
      _random(seed) {
    const std::string preferences = _folder + "/preferences.json";
    const Json ids = Json::Object{{"UserId", _name}, {"DeviceId", _device}};
    if (!std::filesystem::exists(preferences)) Files::Write(preferences, ids.Write());
}

void Friend::StartGame() {
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM, 0, ends) != 0) throw Error("a channel cannot be opened");
    // Only the other end is for the child. If a game held a copy of this one, the channel would
    // stay open after this side had closed it.
    fcntl(ends[0], F_SETFD, FD_CLOEXEC);
    _game = std::make_unique<Program>(std::vector<std::string>{"pilots", "friend", std::to_string(ends[1])});
    // The child has its own copy by now. With this one left open, a crash would not show as the
    // end of the stream, which Hear relies on.
    close(ends[1]);
    _channel = std::make_unique<Channel>(ends[0]);
    Json start = _start;
    start.Set("folder", _folder);
    start.Set("minute", _minute);
    start.Set("seed", _random.Range(0, 1'000'000));
    _channel->Send(start);
    _stoodStill = 0;
    Hear(_channel->Receive());
}

// His folder stays, so the next game finds what this one has stored. He counts as busy until that
// game reports itself ready.
void Friend::KillGame(double minutes) {
    if (_game) _game->Kill();
    _game = nullptr;
    _errand = _told = {};
    _isBusy = true;
    _minute += minutes;
}

void Friend::Ask(const Text& errand, const Json::List& values) {
    _errand = Json::Object{{"name", errand}, {"values", values}};
    _told = {};
    _isBusy = true;
}

void Friend::Play() {
    if (!_game) return StartGame();
    Json turn = Json::Object{{"isCut", _minute < _cutUntil},
                             {"stoodStill", std::exchange(_stoodStill, 0)},
                             {"isPutDown", _isPutDown}};
    // Handed over once, or each later turn would begin the errand anew.
    if (!_errand.IsNull()) turn.Set("errand", std::exchange(_errand, {}));
    _channel->Send(turn);
    Hear(_channel->Receive());
}

/// Answers what his game asks the server until the frame is over.
void Friend::Hear(const Json& news) {
    Json next = news;
    // A message with a path is a request; any other ends the frame. A frame may hold several
    // requests or none.
    for (; next.Contains("path"); next = _channel->Receive()) {
        HttpServer::Request request{
            next["path"].ToText().Str(), {}, next["body"].ToText().Str(), next["host"].ToText().Str()};
        for (const auto& [name, value] : next["fields"].Members())
            request.fields[name] = value.ToText().Str();
        HttpServer::Answer answer = _server.Answer(request);
        while (answer.goOn) answer = answer.goOn();
        _channel->Send(Json::Object{{"body", answer.body}, {"status", answer.status}});
    }
    if (next.IsNull()) throw Error(_name.Str() + "'s game has crashed" + LastNotes());
    if (next.Contains("error")) throw Error(_name.Str() + ": " + next["error"].ToText().Str() + LastNotes());
    _minute = next["minute"].Number().value();
    // Most frames end without a result. An empty object is one too: the game sends it when it is
    // ready for its first errand.
    if (next["done"].IsNull()) return;
    _told = next["done"];
    _isBusy = false;
}

/// The end of his game's log.
std::string Friend::LastNotes() const {
    constexpr size_t Most = 3000;
    const std::string log = Files::Read(_folder + "/log").value_or("");
    // Of 5000 characters this keeps those from 2000 on; a log of 800 is kept whole.
    return "\n..." + log.substr(log.size() - std::min(log.size(), Most));
}
