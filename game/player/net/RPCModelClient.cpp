/*
 * Runs the local effect of a request: Apply finds the method by name, converts the values to its
 * parameters and calls it on the one instance. The result has three states, so a caller must tell
 * none (no such method) from false (do not send).
 */
#include "game/player/net/RPCModelClient.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserAliasRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/RemoteMethods.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tutorial/TutorialMgr.h"

using namespace engine;

std::optional<bool> RPCModelClient::Apply(std::string_view name, const Json::List& values) {
    const MethodInfo* method = FindRemoteMethod(typeid(RPCModelClient), name);
    if (!method) return std::nullopt;
    std::vector<Boxed> arguments;
    // ReadValues throws before the method has run, so a request refused here has changed nothing.
    if (!Contain([&] { arguments = ReadValues(values, *method); })) {
        Log::Error(Text(name) + " is not sent");
        return false;
    }
    // The request is also sent when a page fails here, since the feature has already made the change.
    bool isSent = true;
    Contain([&] { isSent = method->Invoke(Inst(), std::move(arguments)).As<bool>(); });
    return isSent;
}

bool RPCModelClient::ChangeAlias(const Text& newName) {
    UserProfile& player = *UserProfile::Inst();
    if (player.UserAlias == newName) return false;
    // The first name is no change of the name.
    if (TutorialMgr::Inst()->IsComplete(TutorialStage::ChangeName))
        UserAliasRecordMgr::Inst()->SetUserAliasChanged();
    player.UserAlias = newName;
    // Both messages go out after the new alias is stored, so a listener that reads the profile
    // finds the new name.
    Messenger::Broadcast(MessengerName::MSG_PlayerChangeAlias);
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    return true;
}

bool RPCModelClient::BindFaceBook(const Text& fbId) {
    // exchange stores the new id and returns the old one, so binding the same id again gives
    // false.
    return std::exchange(UserProfile::Inst()->FacebookId, fbId) != fbId;
}

bool RPCModelClient::UnBindFaceBook() {
    UserProfile::Inst()->FacebookId = "";
    return true;
}

bool RPCModelClient::PurchaseWeaponV2(const Text& weaponCode) {
    Messenger::Broadcast(MessengerName::MSG_PurchaseWeaponSuccess, weaponCode);
    return true;
}

bool RPCModelClient::RefreshAchievements() {
    ProfileMgr::AchievementProfile().RefreshAchievement();
    return true;
}
