/*
 * Handles requests about a player's identity and about taking his account to another device;
 * AccountRequests returns the table that finds the handlers by name. An account moves in three
 * steps: CreateSecurityCode keeps a code for the player, LinkToOtherDevice trades it for an offer
 * to the device that sent it, and ReplaceAccount uses up the offer and adds the device to the
 * account. The codes and offers are what these calls share.
 */
#include "engine/core/Error.h"
#include "engine/core/PerRun.h"
#include "engine/data/Numbers.h"
#include "engine/scene/Time.h"
#include "game/common/ValueUtils.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "localserver/Call.h"

using namespace engine;

namespace {

// Who the player is.

void Login(Call& call) {
    // A login without "zoom" keeps the stored zone; one that can't be read as a number becomes 0.
    const auto zone = call.form.find("zoom");
    if (zone != call.form.end()) call.player.Set("Zoom", ReadNumber<int>(zone->second).value_or(0));
    call.wantsProfile = true;
}

void UpdateUserProfile(Call& call) { call.wantsProfile = true; }

void ChangeAlias(Call& call) {
    // Counts only the changes made after the stage "ChangeName". The first of them finds 0, is
    // free and stores 1; the next finds 1 and costs diamonds.
    const int changed = call.player.Number("UserAliasData", "changed", 0);
    // The first name, and the first change of it, are free.
    const bool isNamed = call.player["TutorialStage"].Contains("ChangeName");
    if (isNamed && changed > 0)
        call.player.Pay({CostType::diamond, CfgDataCollection::GetMiscCfgData().ChangeNameDiamond});
    if (isNamed) call.player.Set("UserAliasData", "changed", changed + 1);
    call.player.Set("UserAlias", call.Value<Text>(0));
}

void BindFaceBook(Call& call) { call.player.Set("FacebookId", call.Value<Text>(0)); }
void UnBindFaceBook(Call& call) { call.player.Set("FacebookId", ""); }

// The stage becomes a key with the value 1, which is what ChangeAlias looks for. Completing it
// again changes nothing.
void CompleteTutorialStage(Call& call) { call.player.Set("TutorialStage", call.Value<Text>(0), 1); }

/// What everyone may know of a player.
void GetPlayerInfo(Call& call) {
    const auto other = call.players.Find(call.Value<int>(0));
    if (!other) throw Error("no such player");
    const Json profile = other->Profile();
    Json info;
    // Only these keys leave the server, so a new field of the profile stays private until it is
    // listed here. Keys that the profile lacks are left out, not sent as null.
    for (const auto* key : {"id", "UserAlias", "UserAvatar", "PlayerTag", "Vip", "Exp", "BattleRecord",
                            "OwnerPlanes", "MedalRecord", "TeamId"})
        if (profile.Contains(key)) info.Set(key, profile[key]);
    call.Reply("GetPlayerInfoSuccess", std::move(info));
}

// The way of an account to another device.

struct SecurityCode {
    std::string userId;
    int64_t expires;  // in seconds
};
constexpr int64_t SecurityCodeLasts = 600;
PerRun<std::map<Text, SecurityCode>> codes;
/// The account that each device has named a valid code of.
PerRun<std::map<Text, std::string>> offered;

// Whole seconds, as the division drops the rest: 1999 milliseconds are 1.
int64_t Now() { return Time::UtcMilliseconds() / 1000; }

void CreateSecurityCode(Call& call) {
    const Text code = ZQ::ValueUtils::GetRandomString(12);
    (*codes)[code] = {call.player.UserId(), Now() + SecurityCodeLasts};
    // EffectiveTime is the moment when the code ends, not how long it lasts.
    call.Reply("CreateSecurityCodeSuccess",
               Json::Object{{"SecurityCode", code}, {"EffectiveTime", Now() + SecurityCodeLasts}});
}

void LinkToOtherDevice(Call& call) {
    // A refusal comes before the code is erased, so a player who enters his own code by mistake
    // doesn't use it up.
    const auto code = codes->find(call.Value<Text>(0));
    if (code == codes->end()) throw Refusal("-34100");
    if (code->second.expires < Now()) throw Refusal("-34101");
    // Copied, because the erase below destroys the entry that the iterator points to.
    const std::string userId = code->second.userId;
    if (userId == call.player.UserId()) throw Refusal("-34102");
    // A code works once. The offer that follows replaces an earlier one to the same device.
    codes->erase(code);
    (*offered)[call.device] = userId;
    const Player other = call.players.Open(userId, call.device);
    call.Reply("LinkToOtherDeviceSuccess",
               Json::Object{{"UserId", userId}, {"UserAlias", other["UserAlias"]}, {"Exp", other["Exp"]}});
}

void ReplaceAccount(Call& call) {
    const auto userId = call.Value<Text>(0);
    // The request names the account itself, so it is compared with what LinkToOtherDevice has
    // noted for this device.
    if ((*offered)[call.device] != userId.Str()) throw Error("this account was not offered to this device");
    // The offer is used up here; another attempt needs a new code.
    offered->erase(call.device);
    Player other = call.players.Open(userId, call.device);
    other.AddDevice(call.device);
    other.Save();
    call.Reply("ReplaceAccountSuccess", Json::Object{{"UserId", userId}});
}

}  // namespace

Requests AccountRequests() {
    return {{"Login", &Login},
            {"LoginWithChannel", &Login},
            {"UpdateUserProfile", &UpdateUserProfile},
            {"ChangeAlias", &ChangeAlias},
            {"BindFaceBook", &BindFaceBook},
            {"UnBindFaceBook", &UnBindFaceBook},
            {"CompleteTutorialStage", &CompleteTutorialStage},
            {"GetPlayerInfo", &GetPlayerInfo},
            {"CreateSecurityCode", &CreateSecurityCode},
            {"LinkToOtherDevice", &LinkToOtherDevice},
            {"ReplaceAccount", &ReplaceAccount}};
}
