#pragma once

#include "engine/data/Json.h"
#include "game/common/MessengerName.h"
#include "game/common/Singleton.h"

/// What the game server's replies do. A reply names one of the public methods here, and carries its value: a
/// new kind of reply needs a method and nothing else.
class RPCModelServer : public Singleton<RPCModelServer> {
public:
    using Json = engine::Json;

    /// False when there is no such reply. An error of the method comes through.
    static bool Invoke(std::string_view name, const Json& params);

    /// Several replies, [{"method": "UpdateProfile", "params": {…}}, …]: one that fails is logged, and the
    /// next ones run.
    void HandleResponse(const Json& replies);
    /// Most replies bring news of the player, and begin with this.
    void UpdateProfile(const Json& profile);
    /// [code, message]
    void ProcessError(const Json& error);
    void DoNothing(const Json& params) {}
    void ReportUserSuccess(const Json& params) {}

    // Purchases at the platform's store.
    void VerificationSuccess(const Json& purchase);
    void VerificationFailed(const Json& purchase);
    /// The player's goods have come already.
    void PurchaseSuccess(const Json& purchase);

    // The shop and the market.
    void MarketNeedFresh(const Json& params) { UpdateAndTell(params, {MessengerName::MSG_MarketFresh}); }
    void MarketFreshSuccess(const Json& params) { UpdateAndTell(params, {MessengerName::MSG_MarketFresh}); }
    void MarketFreshFail(const Json& params) { UpdateAndTell(params, {MessengerName::MSG_MarketFresh}); }
    void MarketPurchaseSuccess(const Json& params) {
        UpdateAndTell(params, {MessengerName::MSG_MarketPurchaseSuccess, MessengerName::MSG_MarketFresh});
    }
    void PurchaseSupplyBoxSuc(const Json& params) {
        UpdateAndTell(params, {MessengerName::MSG_SupplyBoxPurchaseSuc});
    }
    void FreshPushPlaneSuc(const Json& params) {
        UpdateAndTell(params, {MessengerName::MSG_FreshPushPlaneSuc});
    }
    void CreateEquipmentSuccess(const Json& params);

    // Battles against others.
    void EscapeDelVsPointSuc(const Json& params) {
        UpdateAndTell(params, {MessengerName::MSG_EscapeDelVsPointSuc});
    }

    // The player's team.
    void CreateTeamSuccess(const Json& params);
    void EditTeamSuccess(const Json& params);
    void UpdateTeamScaleSuccess(const Json& params);
    void JoinTeamSuccess(const Json& params);
    void LeftTeamSuccess(const Json& params);
    void LeftTeamAndChangeCommanderSuccess(const Json& params);
    void DismissTeamSuccess(const Json& params);
    void ReceiveTeamGiftSuccess(const Json& gift);
    void ReceiveTeamGiftFailed(const Json& gift);
    void ReceiveTeamSeasonRewardSuccess(const Json& reward);
    void DonationRequestSuccess(const Json& params) { UpdateProfile(params); }
    void DonationSuccess(const Json& donation);
    void CheckOnlineSuccess(const Json& count);

    // Who is in it.
    void RequestJoinTeamSuccess(const Json& params);
    void RefuseJoinTeamSuccess(const Json& params) { UpdateProfile(params); }
    void AgreeJoinTeamSuccess(const Json& params);
    void AgreeJoinTeamFailedForTeamCount(const Json& params) { UpdateAndExplain(params, "JoinTeamFailed_3"); }
    void AgreeJoinTeamFailedForJoinOtherTeam(const Json& params) {
        UpdateAndExplain(params, "JoinTeamFailed_7");
    }
    void AgreeJoinTeamFailedForProcessed(const Json& params) { UpdateAndExplain(params, "RequestProcessed"); }
    void ChangeTeamMemberTitleSuccess(const Json& params) { UpdateProfile(params); }
    void ChangeTeamMemberTitleFailedForNotInTeam(const Json& params) {
        UpdateAndExplain(params, "PlayerNotInTeam");
    }
    void KickoutTeamPlayerSuccess(const Json& params) { UpdateProfile(params); }

    // Other teams and players.
    void GetTeamInfoSuccess(const Json& team);
    void GetTeamInfoFailed(const Json& params);
    void UpdateSearchTeamResult(const Json& teams);
    void UpdateCanJoinedTeamsResult(const Json& teams);
    void UpdateTopPlayersLeaderboardResult(const Json& ranks);
    void UpdateFriendsLeaderboardResult(const Json& ranks);
    void UpdateTopTeamLeaderboardResult(const Json& ranks);
    void GetPlayerInfoSuccess(const Json& player);

    // The player's account, and its way to another device.
    void BindingSuccess(const Json& params) { UpdateAndTell(params, {MessengerName::MSG_BindingSuccess}); }
    void RecommendToBinding(const Json& params);
    void CreateSecurityCodeSuccess(const Json& code);
    void LinkToOtherDeviceSuccess(const Json& account);
    void SwitchBindingData(const Json& account);
    void ReplaceAccountSuccess(const Json& account);
    void SwitchAccountSuccess(const Json& account);

private:
    void UpdateAndTell(const Json& params, std::initializer_list<GameEvent<>> events);
    void UpdateAndExplain(const Json& params, const char* message);
};
