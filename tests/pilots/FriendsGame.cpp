#include "tests/pilots/FriendsGame.h"

#include <unistd.h>

#include "engine/maths/Random.h"
#include "engine/system/Files.h"
#include "game/battle/net/PhotonParams.h"
#include "game/boot/Level2.h"
#include "game/chat/AVParams.h"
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
        Files::SetFolders(folder, Files::InstalledFolder(), folder);
        if (!freopen((folder + "/log").c_str(), "a", stderr)) throw Error("the log cannot be written");
        Make<FriendsGame>(evening, start)->Play();
    } catch (const Error& error) {
        evening.Send(Json::Object{{"error", error.what()}});
    }
}

FriendsGame::FriendsGame(const Channel& evening, const Json& start)
    : Newcomer(Beginning::FirstFlight, start["minute"].Number().value()), _evening(evening) {
    Random::Shared().Seed(static_cast<uint32_t>(start["seed"].Number().value()));
    TutorialMgr::LeaveOut();
    PhotonParams::Inst().Port = static_cast<int>(start["rooms"].Number().value());
    AVParams::Inst().Port = static_cast<int>(start["chats"].Number().value());
    LetFly<ScreenPilot>();
}

void FriendsGame::Play() {
    constexpr float LongestBattle = 12;  // minutes: he may have been killed in one
    WaitFor("the hangar", &Level2::IsOpen, LongestBattle);
    ProfileMgr::LocalUserProfile().SetIsControlPad(true);
    ReadNews();
    for (_done = Json::Object{};; _done = Do(std::exchange(_errand, {})))
        while (_errand.IsNull()) Wait(0.1f);
}

/// An errand is a method of its name.
Json FriendsGame::Do(const Json& errand) {
    const MethodInfo* method = FindRemoteMethod(typeid(FriendErrands), errand["name"].ToText());
    if (!method) throw Error("no friend can do that: " + errand["name"].ToText().Str());
    FriendErrands errands(*this);
    const Boxed told = method->Invoke(&errands, ReadValues(errand["values"].Items(), *method));
    _errors.Check();
    return told.Or(Json(Json::Object{}));
}

void FriendsGame::AwaitOthers() {
    Newcomer::AwaitOthers();
    AwaitTurn();
}

void FriendsGame::AwaitTurn() {
    _evening.Send(Json::Object{{"minute", Minutes()}, {"done", std::exchange(_done, {})}});
    const Json turn = _evening.Receive();
    if (turn.IsNull()) _exit(0);  // the evening is over
    Wire::Cut(turn["isCut"] == Json(true));
    if (turn.Contains("errand")) _errand = turn["errand"];
}

HttpServer::Answer FriendsGame::Answer(const HttpServer::Request& request) {
    Json fields = Json::Object{};
    for (const auto& [name, value] : request.fields) fields.Set(name, value);
    _evening.Send(Json::Object{
        {"path", request.path}, {"fields", fields}, {"body", request.body}, {"host", request.host}});
    const Json answer = _evening.Receive();
    if (answer.IsNull()) _exit(0);
    return {answer["body"].ToText().Str(), static_cast<unsigned>(answer["status"].Number().value())};
}
