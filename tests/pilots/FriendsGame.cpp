/*
 * Plays one friend's game inside the child process, in step with the evening at the other end of
 * the socket. Before each frame AwaitTurn reports the minute and any finished errand, then blocks
 * until the next turn arrives. Play waits in short steps until such a turn has left an errand, and
 * Do runs it by name; the frames that pass during the errand take their turns in the same way.
 * Requests to the server use the same channel, so each message must be read in its order.
 */
#include "tests/pilots/FriendsGame.h"

#include <unistd.h>

#include <iostream>

#include "engine/data/Format.h"
#include "engine/maths/Random.h"
#include "engine/system/Files.h"
#include "game/battle/net/PhotonParams.h"
#include "game/boot/Level2.h"
#include "game/chat/AVParams.h"
#include "game/common/Debugger.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/net/RemoteMethods.h"
#include "game/tutorial/TutorialMgr.h"
#include "tests/pilots/ScreenPilot.h"
#include "tests/pilots/Wire.h"

using namespace engine;

void FriendsGame::Run(int socket) {
    const Channel evening(socket);
    try {
        const Json start = evening.Receive();
        const std::string folder = start["folder"].ToText().Str();
        // Set before the game is made, so that it works in this friend's own folder from the
        // start.
        Files::SetFolders(folder, Files::InstalledFolder(), folder);
        // Appends, so that the log goes on over all the games he starts on this device.
        if (!freopen((folder + "/log").c_str(), "a", stderr)) throw Error("the log cannot be written");
        // Each line is written out as it ends, so the log is there to read when the process is
        // killed.
        setvbuf(stderr, nullptr, _IOLBF, 0);
        Make<FriendsGame>(evening, start)->Play();
    } catch (const Error& error) {
        // Friend::Hear throws this again on the other side, with the end of the log.
        evening.Send(Json::Object{{"error", error.what()}});
    }
}

FriendsGame::FriendsGame(const Channel& evening, const Json& start)
    : Newcomer(Beginning::FirstFlight, start["minute"].Number().value(),
               DateTime::Parse(start["day"].ToText()).value()),
      _evening(evening),
      _random(static_cast<uint32_t>(start["seed"].Number().value())) {
    // The game's shared generator is kept apart from _random, so that the draws for lateness and
    // lost answers do not shift the game's own.
    Random::Shared().Seed(static_cast<uint32_t>(start["seed"].Number().value()));
    Debugger::SetLogLevel(Debugger::LOGLEVEL_ALL);
    // His log tells when each thing has happened, so that it can be compared with those of the others.
    Log::AddListener([this](const std::string&, const std::string&, LogType) {
        std::cerr << Format("    at minute {0:F3}\n", Minutes());
    });
    TutorialMgr::LeaveOut();
    PhotonParams::Inst().Port = static_cast<int>(start["rooms"].Number().value());
    AVParams::Inst().Port = static_cast<int>(start["chats"].Number().value());
    LetFly<ScreenPilot>();
}

// PutDown can be thrown in any frame and unwinds whatever errand he is in. The handler then only
// lets frames pass, so the game goes on without a player.
void FriendsGame::Play() try {
    constexpr float LongestBattle = 12;  // minutes: he may have been killed in one
    WaitFor("the hangar", &Level2::IsOpen, LongestBattle);
    ProfileMgr::LocalUserProfile().SetIsControlPad(true);
    ReadNews();
    FriendErrands(*this).GoHome();  // the map opens when he comes from a battle there
    // The empty object is not null and so tells the evening that he is ready. The errand is taken
    // out before it runs, or the loop would run it again instead of waiting.
    for (_done = Json::Object{};; _done = Do(std::exchange(_errand, {})))
        while (_errand.IsNull()) Wait(0.1f);
} catch (PutDown) {
    while (true) Wait(0.1f);
}

/// An errand is a method of its name.
Json FriendsGame::Do(const Json& errand) {
    const MethodInfo* method = FindRemoteMethod(typeid(FriendErrands), errand["name"].ToText());
    if (!method) throw Error("no friend can do that: " + errand["name"].ToText().Str());
    Log::Info(Format("minute {0:F2}: {1}", Minutes(), errand.Write()));
    FriendErrands errands(*this);
    const Boxed told = method->Invoke(&errands, ReadValues(errand["values"].Items(), *method));
    _errors.Check();
    // A method that returns nothing still has to report its end, and null would mean that it is
    // not done yet.
    return told.Or(Json(Json::Object{}));
}

void FriendsGame::AwaitOthers() {
    Newcomer::AwaitOthers();
    AwaitTurn();
}

void FriendsGame::AwaitTurn() {
    _evening.Send(Json::Object{{"minute", Minutes()}, {"done", std::exchange(_done, {})}});
    const Json turn = _evening.Receive();
    // The channel has been closed. The process ends at once, without destructors or exit handlers.
    if (turn.IsNull()) _exit(0);  // the evening is over
    Wire::Cut(_isCut = turn["isCut"] == Json(true));
    if (turn.Contains("errand")) _errand = turn["errand"];
    // Later turns still say so, but only the first may throw: a second exception would break out
    // of the waiting loop in Play's handler.
    if (turn["isPutDown"] == Json(true) && !std::exchange(_isPutDown, true)) throw PutDown();
    // The comparison is false when there is no number, so it is read only when present.
    if (const auto minutes = turn["stoodStill"].Number(); minutes > 0) Rest(*minutes);
}

/// Most answers come at once.
float FriendsGame::Lateness() {
    constexpr float Latest = 3;  // seconds
    return _random.Chance(0.2f) ? _random.Range(0.0f, Latest) : 0;
}

/// The connection can break before the server hears anything, or before the game does.
HttpServer::Answer FriendsGame::Answer(const HttpServer::Request& request) {
    const HttpServer::Answer lost{"lost", 503};
    const bool isLost = _isCut || _random.Chance(0.02f);
    // During a cut nothing reaches the server. Of the 2 in 100 requests lost by chance, half end
    // here; for the others the server does its work and the game still gets a 503.
    if (_isCut || (isLost && _random.Chance(0.5f))) return lost;
    Json fields = Json::Object{};
    for (const auto& [name, value] : request.fields) fields.Set(name, value);
    _evening.Send(Json::Object{
        {"path", request.path}, {"fields", fields}, {"body", request.body}, {"host", request.host}});
    // Read even if it is to be lost. Left in the channel, it would be taken for the next turn.
    const Json answer = _evening.Receive();
    if (answer.IsNull()) _exit(0);
    if (isLost) return lost;
    return {answer["body"].ToText().Str(), static_cast<unsigned>(answer["status"].Number().value())};
}
