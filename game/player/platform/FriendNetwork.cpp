#include "game/player/platform/FriendNetwork.h"

#include "engine/data/Json.h"
#include "game/common/Identifys.h"
#include "game/common/Invoker.h"

using namespace engine;

namespace {

/// Rivals of all strengths, so that each player finds somebody to overtake.
constexpr int Friends[] = {-9, -24, -37, -48, -58, -67, -75, -82, -87};

}  // namespace

void FriendNetwork::LogIn(const std::vector<Text>& permissions, const Callback& callback) {
    if (mood == Mood::Cancels) return Reply({.isCancelled = true}, callback);
    // Whose device it is says who he is there, whichever player has logged in to the game.
    if (mood != Mood::Unreachable)
        _access = {Identifys::PublicId(Identifys::DeviceId()),
                   mood == Mood::Agrees ? permissions : std::vector<Text>()};
    Reply({.content = "logged in"}, callback);
}

void FriendNetwork::GetFriends(const Callback& callback) const {
    Json::List friends;
    for (const int id : Friends) friends.push_back(Json::Object{{"id", std::to_string(id)}});
    Reply({.content = Json(Json::Object{{"data", friends}}).Write()}, callback);
}

void FriendNetwork::Upload(const Text& name, std::string_view picture, const Callback& callback) const {
    if (picture.empty()) return Reply({.error = "no picture"}, callback);
    Reply({.content = "https://pictures.invalid/" + name}, callback);
}

void FriendNetwork::ShareLink(const Text& link, const Callback& callback) const {
    Reply({.content = link}, callback);
}

void FriendNetwork::Reply(Answer answer, const Callback& callback) const {
    if (mood == Mood::Unreachable) answer = {.error = "the network can't be reached"};
    KTools::Invoker::Inst()->InvokeDelay([=] { callback(answer); }, 0);
}
