#include "localserver/player/AccountRequests.h"

#include "engine/core/FindOr.h"
#include "engine/core/PerRun.h"
#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/common/Identifys.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/config/UtilArgs.h"
#include "game/player/net/ErrorCode.h"
#include "game/tutorial/TutorialMgr.h"
#include "localserver/Now.h"
#include "localserver/basemap/WorldMap.h"
#include "localserver/battle/Reputation.h"
#include "localserver/chat/TypedText.h"
#include "localserver/league/RivalCareer.h"
#include "localserver/league/Rivals.h"
#include "localserver/league/Season.h"
#include "localserver/platform/TestCinema.h"
#include "localserver/platform/TestGameService.h"
#include "localserver/player/Avatars.h"
#include "localserver/player/SecurityCodes.h"
#include "localserver/store/Market.h"
#include "localserver/weapons/WeaponSale.h"

using namespace engine;

namespace {

PerRun<SecurityCodes> codes;

/// What the game shows of a player before it becomes his.
Json Introduce(const Player& player) {
    return Json::Object{{"UserId", player.UserId()}, {"UserAlias", player.Name()}, {"Exp", player.Exp()}};
}

}  // namespace

void AccountRequests::Login() {
    if (const Player* successor = Successor()) {
        wantsProfile = true;  // until he is there, the game's pages show this player
        return Reply("SwitchAccountSuccess", Json::Object{{"UserId", successor->UserId()}});
    }
    if (const auto zone = form.find("zoom"); zone != form.end())
        player->FollowZone(ReadNumber<int>(zone->second).value_or(0));
    Avatars(*player).Dress();
    Reputation(*player).Restore(Seconds());
    for (const Text& plane : player->Planes()) player->ExchangeExtraBlueprints(plane);
    WorldMap map(*this);
    map.Withdraw();
    map.Renew();
    UpdateUserProfile();
}

/// The player whom the device has taken over, when it has lost its files and logs in as its first one again,
/// who has the device's id.
const Player* AccountRequests::Successor() const {
    const Player* successor = device == player->UserId() ? players->FindUser(player->Successor()) : nullptr;
    return successor && successor->Devices().Has(device) ? successor : nullptr;
}

void AccountRequests::UpdateUserProfile() {
    PayForFilms();
    WeaponSale(*player).Renew();
    Market(*player).Renew();
    wantsProfile = true;
}

void AccountRequests::ReadAwayNews() {
    auto unread = player->Get<AwayNews>();
    if (unread.Items.empty()) return;
    unread.Items.erase(unread.Items.begin());
    player->Set(unread);
}

/// Gives the player his diamonds for the films that he has watched since the last time.
void AccountRequests::PayForFilms() {
    const int watched = TestCinema(players->Folder()).WatchedBy(Identifys::PublicId(player->UserId()));
    const int diamonds = player->TakeFilms(watched) * CfgDataCollection::GetMiscCfgData().VideoAdReward;
    if (diamonds > 0) player->Give({CostType::diamond, diamonds});
}

void AccountRequests::ChangeAlias(const Text& newName) {
    if (!TypedText::IsName(newName, UtilArgs::Inst()->UserAliasCharacterLimit) || player->Name() == newName)
        throw Error("this can't be the player's new name");
    constexpr const char *Changes = "UserAliasData", *Count = "changed";
    // The first name and its first change cost nothing.
    const bool isNamed =
        (*player)["TutorialStage"].Contains("ChangeName") || (*player)[Changes].Contains(Count);
    const int changes = player->Number(Changes, Count, 0);
    if (changes > 0) player->Pay({CostType::diamond, CfgDataCollection::GetMiscCfgData().ChangeNameDiamond});
    player->Set(Changes, Count, isNamed ? changes + 1 : 0);
    player->SetName(newName);
}

void AccountRequests::GetPlayerInfo(int id) {
    Json info = Describe(id);
    if (const Team* team = players->TeamOf(id)) {
        info.Set("TeamId", team->id);
        info.Set("TeamName", team->name);
        info.Set("TeamAvatar", team->emblem);
    }
    Reply("GetPlayerInfoSuccess", std::move(info));
}

Json AccountRequests::Describe(int id) const {
    if (Rivals::IsRival(id)) {
        const DateTime now = Season::ClockAt(Seconds());
        return RivalCareer(Rivals::PlaceAt(now, id)).Describe(Season::With(now).Name());
    }
    const Player* other = players->Find(id);
    if (!other) throw Error(Format("there is no player {0}", id));
    return other->PublicProfile();
}

void AccountRequests::CompleteTutorialStage(const Text& stage) {
    TutorialStage known{};
    if (!FromText(TypeOf<TutorialStage>(), &known, stage)) throw Error("the tutorial has no stage " + stage);
    player->Set("TutorialStage", stage, 1);
}

void AccountRequests::CreateSecurityCode() {
    const Text code = codes->Create(player->UserId(), Now());
    Reply("CreateSecurityCodeSuccess",
          Json::Object{{"SecurityCode", code}, {"EffectiveTime", Now() + SecurityCodes::Lasts}});
}

void AccountRequests::LinkToOtherDevice(const Text& securityCode) {
    const Player* other = players->FindUser(codes->Enter(securityCode, device, Now()));
    if (!other) throw Error("the player with this code has gone");
    if (other == player) throw Refusal(ErrorCode::OwnDeviceCode);
    Reply("LinkToOtherDeviceSuccess", Introduce(*other));
}

void AccountRequests::ReplaceAccount(const Text& userId) {
    codes->Use(userId, device, Now());
    players->FindUser(userId)->ShareDevice(*player, device);
    if (Player* first = players->FindUser(device); first && device != userId) first->SetSuccessor(userId);
    Reply("ReplaceAccountSuccess", Json::Object{{"UserId", userId}});
}

void AccountRequests::CheckAccount(const Text& socialUserId, const Text& voucher) {
    Player* owner = OwnerOf(socialUserId, voucher);
    if (owner == player) return Reply("BindingSuccess", Json::Object());
    if (!owner) return Reply("RecommendToBinding", Json::Object());
    owner->ShareDevice(*player, device);  // the game changes the player without asking again
    Reply("SwitchBindingData", Introduce(*owner));
}

void AccountRequests::BindingAccount(const Text& socialUserId, const Text& voucher) {
    const Player* owner = OwnerOf(socialUserId, voucher);
    if (owner && owner != player) throw Error("this account belongs to another player");
    if (!owner) player->Set(SocialIdKey(), socialUserId);
    Reply("BindingSuccess", Json::Object());
}

/// The player who belongs to an account at the platform's game service; none when nobody does. Only this
/// device's own account counts. Builds for a platform without accounts have no other player than theirs.
Player* AccountRequests::OwnerOf(const Text& socialUserId, const Text& voucher) {
    if (!TestGameService(players->Folder()).HasVouched(voucher, socialUserId, device))
        throw Error("nobody has signed in as " + socialUserId);
    const Text key = SocialIdKey();
    return key.IsEmpty() ? player : players->FindOwner(key, socialUserId);
}

/// Where a profile has the account at this device's platform; empty when there are no accounts.
Text AccountRequests::SocialIdKey() const {
    const auto platform = form.find("platform");
    return platform == form.end() ? Text() : FindOr(Player::SocialIdKeys, platform->second, "");
}
