#include "game/player/platform/FBHelper.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/system/Encoding.h"
#include "game/common/GameConfig.h"
#include "game/common/TimeFormatter.h"
#include "game/player/net/ServerConfig.h"
#include "game/player/platform/FriendNetwork.h"

using namespace engine;
using Answer = FriendNetwork::Answer;
using Permissions = std::vector<Text>;

namespace {

bool HasAccess(const Permissions& permissions) {
    const auto& access = FriendNetwork::Inst()->CurrentAccess();
    return access && std::ranges::all_of(permissions, [&](const Text& permission) {
               return std::ranges::count(access->permissions, permission) > 0;
           });
}

/// The log says how it ended, but not what the network says: that may hold the keys of the player's account.
void Tell(const FBHelper::Callback& callback, bool success, const Text& answer, const Text& outcome) {
    Log::Info(outcome);
    if (callback.IsAlive()) callback(success, answer);
}

void Fail(const FBHelper::Callback& callback, const Text& reason) { Tell(callback, false, reason, reason); }

/// Goes on with what the network says, unless it was not to be had.
FriendNetwork::Callback Handle(const FBHelper::Callback& callback,
                               const std::function<void(const Text& content)>& goOn) {
    return [=](const Answer& answer) {
        if (!answer.error.IsEmpty()) return Fail(callback, "Error Response: " + answer.error);
        if (answer.isCancelled) return Fail(callback, "Cancelled Response");
        if (answer.content.IsEmpty()) return Fail(callback, "Empty Response");
        goOn(answer.content);
    };
}

FriendNetwork::Callback Finish(const FBHelper::Callback& callback) {
    return Handle(callback, [=](const Text& content) { Tell(callback, true, content, "Success Response"); });
}

/// Goes on at once, or when the player has logged in with these permissions.
void OnceLoggedIn(bool isReady, const Permissions& permissions, const FBHelper::Callback& callback,
                  const std::function<void()>& step) {
    if (isReady) return step();
    FBHelper::LogInWithReadPermissions(permissions, [=](bool success, const Text& answer) {
        if (success) return step();
        if (callback.IsAlive()) callback(false, answer);
    });
}

}  // namespace

Text FBHelper::UserId() {
    const auto& access = FriendNetwork::Inst()->CurrentAccess();
    return access ? access->userId : Text();
}

void FBHelper::ConnectFB(const Callback& callback) {
    const Permissions friends = {"user_friends"};
    OnceLoggedIn(HasAccess(friends), friends, callback, [=] { GetFriendIds(callback); });
}

void FBHelper::DisconnectFB() { FriendNetwork::Inst()->LogOut(); }

void FBHelper::LogInWithReadPermissions(const Permissions& permissions, const Callback& callback) {
    FriendNetwork::Inst()->LogIn(permissions, Handle(callback, [=](const Text& content) {
                                     if (!HasAccess(permissions))
                                         return Fail(callback, "Requires permission failed");
                                     Tell(callback, true, content, "Success Response");
                                 }));
}

void FBHelper::GetFriendIds(const Callback& callback) { FriendNetwork::Inst()->GetFriends(Finish(callback)); }

void FBHelper::PostImage(const std::string& picture, int width, int height, const Text& title,
                         const Text& description, const Callback& callback) {
    using GameFramework::GameConfig;
    using GameFramework::GameConfigExtensions;
    const Text name = GameConfig::GameSymbol() + "_" + TimeFormatter::DeviceTime("yyyyMMddHHmm") + ".jpg";
    const char* page = GameConfigExtensions::IsStarloomChannel() ? "FBShare_Starloom" : "FBShare";
    const auto share = [=](const Text& address) {
        const Text link = Format("{0}?title={1}&desc={2}&image={3}&width={4}&height={5}",
                                 Replace(ServerConfig::Url(), "index", page), ToUrl(title),
                                 ToUrl(description), ToUrl(address), width, height);
        FriendNetwork::Inst()->ShareLink(link, Finish(callback));
    };
    OnceLoggedIn(HasAccess({}), {"public_profile", "email"}, callback,
                 [=] { FriendNetwork::Inst()->Upload(name, picture, Handle(callback, share)); });
}
