#pragma once

#include "engine/data/Json.h"
#include "game/common/MessengerName.h"
#include "game/common/Singleton.h"

/// Handles the replies of the game server. A reply contains the name of a public method here, and its value.
/// A new kind of reply only needs a new method.
class RPCModelServer : public Singleton<RPCModelServer> {
public:
    using Json = engine::Json;

    /// Runs the method of a reply. False when there is no such method. Its errors are not caught.
    static bool Invoke(std::string_view name, const Json& params);

    /// Handles several replies, [{"method": "UpdateProfile", "params": {…}}, …]. An error in one is logged,
    /// and the next ones run.
    void HandleResponse(const Json& replies);
    /// Takes over changes of the player's profile. Most replies contain some, and begin with this.
    void UpdateProfile(const Json& profile);
    /// Handles an error of the server: [code, message]
    void ProcessError(const Json& error);
    void DoNothing(const Json& params) {}
    void ReportUserSuccess(const Json& params) {}

    // Purchases at the platform's store.
    void VerificationSuccess(const Json& purchase);
    void VerificationFailed(const Json& purchase);
    /// The player has already received what he bought.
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

    // The team's members.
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

    // The player's account, and how he takes it to another device.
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
