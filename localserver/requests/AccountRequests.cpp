/*
 * Serves a player's login, name, tutorial stages and public description, and takes his account to
 * another device. Login settles the time zone first and then renews what depends on time. For a
 * move, CreateSecurityCode keeps a code, LinkToOtherDevice turns it into an offer to the device
 * that entered it, and ReplaceAccount uses up that offer and adds the device to the account. Codes
 * and offers are kept outside the request objects, since these steps come in separate requests.
 */
#include "localserver/requests/AccountRequests.h"

#include "engine/core/PerRun.h"
#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/common/Identifys.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/config/UtilArgs.h"
#include "game/tutorial/TutorialMgr.h"
#include "localserver/Market.h"
#include "localserver/Reputation.h"
#include "localserver/RivalCareer.h"
#include "localserver/Rivals.h"
#include "localserver/Season.h"
#include "localserver/TypedText.h"
#include "localserver/WeaponSale.h"
#include "localserver/WorldMap.h"

using namespace engine;

namespace {

struct SecurityCode {
    std::string userId;
    int64_t expires;  // in seconds
};
constexpr int64_t SecurityCodeLasts = 600;
PerRun<std::map<Text, SecurityCode>> codes;
/// The account for which each device has entered a valid code.
PerRun<std::map<Text, std::string>> offered;

/// The time zones that there are, in seconds.
constexpr int FirstZone = -12 * 3600, LastZone = 14 * 3600;

// In whole seconds, like the ends of the codes that are compared with it.
int64_t Now() { return Time::UtcMilliseconds() / 1000; }

}  // namespace

void AccountRequests::Login() {
    // Comes before the renewals, so that they work with the zone that the player keeps.
    FollowZone();
    Reputation(*player).Restore(Seconds());
    WeaponSale(*player).Renew();
    Market(*player).Renew();
    WorldMap map(*this);
    map.Withdraw();
    map.Renew();
    wantsProfile = true;
}

/// Takes over the device's time zone, but never goes back to yesterday: its gifts and events would begin
/// again.
void AccountRequests::FollowZone() {
    const auto told = form.find("zoom");
    if (told == form.end()) return;
    // A copy, since the Set below overwrites the zone. It is null if the player has never had one.
    const Json former = (*player)["Zoom"];
    // Called once with the former zone and once with the new one. The days are compared as texts,
    // which works as long as DayAt writes them so that they sort by date.
    const auto today = [this] { return player->DayAt(static_cast<double>(Time::UtcMilliseconds())).Str(); };
    const std::string reached = today();
    // Zones outside the range move to its nearer end: 60000 becomes 50400. What isn't a number
    // becomes 0.
    player->Set("Zoom", std::clamp(ReadNumber<int>(told->second).value_or(0), FirstZone, LastZone));
    // At 23:30 UTC a player with the zone 3600 is already in the next day; if his device now tells
    // 0, he would fall back a day, so 3600 is restored. A first zone has nothing to return to and
    // stays.
    if (!former.IsNull() && today() < reached) player->Set("Zoom", former);
}

void AccountRequests::ChangeAlias(const Text& newName) {
    // Checked before anything is paid or counted, so a name that is refused, or the one he already
    // has, costs nothing.
    if (!TypedText::IsName(newName, UtilArgs::Inst()->UserAliasCharacterLimit) ||
        (*player)["UserAlias"].ToText() == newName)
        throw Error("this can't be the player's new name");
    const int changed = player->Number("UserAliasData", "changed", 0);
    // The first name and its first change cost nothing.
    const bool isNamed = (*player)["TutorialStage"].Contains("ChangeName");
    // With the stage done, the first change finds 0 and is free, the second finds 1 and is paid.
    if (isNamed && changed > 0)
        player->Pay({CostType::diamond, CfgDataCollection::GetMiscCfgData().ChangeNameDiamond});
    if (isNamed) player->Set("UserAliasData", "changed", changed + 1);
    player->Set("UserAlias", newName);
}

void AccountRequests::GetPlayerInfo(int id) {
    Json info = Describe(id);
    // The team is looked up by id, which works for rivals as well. Without a team the reply has
    // none of these three keys.
    if (const Team* team = players->TeamOf(id)) {
        info.Set("TeamId", team->id);
        info.Set("TeamName", team->name);
        info.Set("TeamAvatar", team->emblem);
    }
    Reply("GetPlayerInfoSuccess", std::move(info));
}

Json AccountRequests::Describe(int id) const {
    // Rivals aren't among the stored players, so theirs is worked out from the place that the id
    // has at this time of the season.
    if (Rivals::IsRival(id)) {
        const DateTime now = Season::ClockAt(Seconds());
        return RivalCareer(Rivals::PlaceAt(now, id)).Describe(Season::With(now).Name());
    }
    const Player* other = players->Find(id);
    if (!other) throw Error(Format("there is no player {0}", id));
    const Json profile = other->Profile();
    Json info;
    // A list of what may be shown: other fields of the profile stay on the server, and those that
    // are missing are left out.
    for (const auto* key : {"id", "UserAlias", "UserAvatar", "PlayerTag", "Vip", "Exp", "BattleRecord",
                            "OwnerPlanes", "MedalRecord"})
        if (profile.Contains(key)) info.Set(key, profile[key]);
    return info;
}

void AccountRequests::CompleteTutorialStage(const Text& stage) {
    // Only the success of the conversion counts; the value itself isn't used. Without this check,
    // any text a game sends would become a key in the profile.
    TutorialStage known{};
    if (!FromText(TypeOf<TutorialStage>(), &known, stage)) throw Error("the tutorial has no stage " + stage);
    player->Set("TutorialStage", stage, 1);
}

void AccountRequests::CreateSecurityCode() {
    // Whoever has the code gets the account, so no chance that games can foresee may draw it.
    const Text code = ToUpper(Identifys::NewUuid().Str().substr(20));
    (*codes)[code] = {player->UserId(), Now() + SecurityCodeLasts};
    // EffectiveTime is the end of the code in seconds since 1970, not a duration.
    Reply("CreateSecurityCodeSuccess",
          Json::Object{{"SecurityCode", code}, {"EffectiveTime", Now() + SecurityCodeLasts}});
}

void AccountRequests::LinkToOtherDevice(const Text& securityCode) {
    const auto code = codes->find(securityCode);
    // The three refusals stand for an unknown code, an expired one and the player's own. None of
    // them uses up the code.
    if (code == codes->end()) throw Refusal("-34100");
    if (code->second.expires < Now()) throw Refusal("-34101");
    // Must be a copy, as the entry is gone after the erase.
    const std::string userId = code->second.userId;
    if (userId == player->UserId()) throw Refusal("-34102");
    codes->erase(code);
    (*offered)[device] = userId;
    const Player& other = players->Open(userId, device);
    Reply("LinkToOtherDeviceSuccess",
          Json::Object{{"UserId", userId}, {"UserAlias", other["UserAlias"]}, {"Exp", other["Exp"]}});
}

void AccountRequests::ReplaceAccount(const Text& userId) {
    // The account comes from the request, so it has to match what LinkToOtherDevice noted for this
    // device.
    if ((*offered)[device] != userId.Str()) throw Error("this account was not offered to this device");
    offered->erase(device);
    // Open returns a reference to the player that Players holds, so the added device is stored
    // with its next Save.
    players->Open(userId, device).AddDevice(device);
    Reply("ReplaceAccountSuccess", Json::Object{{"UserId", userId}});
}
