#include "game/player/net/RPCModelClient.h"

#include "engine/data/Format.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/ValueConversion.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserAliasRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/RemoteMethods.h"
#include "game/tutorial/TutorialMgr.h"

using namespace engine;

namespace {

/// Texts are no numbers here, and fractions no whole ones.
bool Fits(const Json& value, const TypeInfo& type) {
    switch (type.kind) {
        case TypeKind::Text:
            return value.Is<std::string>();
        case TypeKind::Int:
            return value.Is<int64_t>();
        default:
            return value.Number().has_value();
    }
}

/// As the types that the method takes, or an error.
std::vector<Boxed> ReadValues(const Json::List& values, std::span<const TypeInfo* const> types) {
    if (values.size() != types.size())
        throw Error(Format("{0} values are needed, not {1}", types.size(), values.size()));
    std::vector<Boxed> read;
    for (size_t i = 0; i < values.size(); ++i) {
        Boxed& value = read.emplace_back(Boxed::DefaultOf(*types[i]));
        if (!Fits(values[i], *types[i]) || !ConvertValue(values[i], *types[i], value.Data()))
            throw Error(
                Format("value {0} must be {1}, not {2}", i + 1, TypeName(*types[i]), KindOf(values[i])));
    }
    return read;
}

}  // namespace

std::optional<bool> RPCModelClient::Apply(std::string_view name, const Json::List& values) {
    const MethodInfo* method = FindRemoteMethod<RPCModelClient>(name);
    if (!method) return std::nullopt;
    std::vector<Boxed> arguments;
    if (!Contain([&] { arguments = ReadValues(values, method->signature->parameters); })) {
        Log::Error(Text(name) + " is not sent");
        return false;
    }
    // The feature has done it: a page that fails does not keep it from the server.
    bool isSent = true;
    Contain([&] { isSent = method->Invoke(Inst(), std::move(arguments)).As<bool>(); });
    return isSent;
}

bool RPCModelClient::ChangeAlias(const Text& newName) {
    UserProfile& player = *UserProfile::Inst();
    if (player.UserAlias == newName) return false;
    // His first name is no change.
    if (TutorialMgr::Inst()->IsComplete(TutorialStage::ChangeName))
        UserAliasRecordMgr::Inst()->SetUserAliasChanged();
    player.UserAlias = newName;
    Messenger::Broadcast(MessengerName::MSG_PlayerChangeAlias);
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    return true;
}

bool RPCModelClient::ChangeAvatar(const Text& newAvatar) {
    UserProfile::Inst()->UserAvatar = newAvatar;
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    return true;
}

bool RPCModelClient::BindFaceBook(const Text& fbId) {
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
