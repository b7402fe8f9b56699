#include "game/player/net/Server.h"

#include <unordered_set>

#include "game/boot/ObbManager.h"
#include "game/common/Identifys.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/net/RPCModelClient.h"
#include "game/player/net/RequestFiles.h"

using namespace engine;

namespace {

// clang-format off

/// What needs its answer now. These go at once, and take along all that waits.
const std::unordered_set<std::string_view> FlushMethods = {
    // The account
    "LoginWithChannel", "Login", "GetToken", "CreateSecurityCode", "LinkToOtherDevice", "BindingAccount",
    "ReplaceAccount", "CheckAccount", "ChangeAvatar", "PurchaseAvatar", "UpdateUserProfile", "RequestDebug",
    // Other players
    "GetPlayerInfo", "ReportUser", "CheckOnline", "GetTopPlayersLeaderboard", "GetFriendsLeaderboard",
    // Teams
    "CreateTeamWithConvId", "EditTeam", "UpdateTeamScaleWithNum", "RequestJoinTeam", "HandleRequestJoinTeam",
    "ChangeTeamMemberTitle", "LeftTeam", "KickoutTeamPlayer", "SearchTeam", "RecommendTeam", "GetTeamInfo",
    "GetTopTeamsLeaderboard", "GetCanJoinedTeams", "DonationRequest", "Donation", "ReceiveTeamGift",
    "ReceiveTeamPvpBonus", "ReceiveTeamSeasonChest", "ReceiveTeamSeasonReward",
    // Battles and the map
    "CalcBattleResult", "EscapeDelVSPoint", "UpdateReputation", "RefreshMap", "ReceiveMapExtraBox",
    "CollectResource",
    // The store and the market
    "InAppPurchase_Editor", "GoldExchange", "PurchasePremium", "PurchaseVip", "PurchaseBlueprintGift",
    "PurchaseSupplyBox", "PurchaseSupplyIapChest", "OpenIAPChest", "FreshPushPlane", "MarketPurchase",
    "MarketFresh", "ExchangeGiftCode", "ExchangeParts", "RecycleRes",
    // Equipment
    "CreateEquipment", "ReclaimEquipment",
    // Chests
    "ReceiveScoreChest", "ReceiveFreeChest", "RequestRefreshFreeChest", "PurchaseBattleChestSlot",
    "UnlockBattleChest", "OpenBattleChest",
    // Tasks and rewards
    "SyncInbox", "GetInboxReward", "CheckBulletin", "ReceivePvpBonusPackage", "ReceiveMonthlyReward",
    "ManualReplaceCommonTask", "ReceiveCommonTaskReward", "RequestRefreshCommonTask",
    "ReceiveAchievmentReward", "ReceiveSignInRwd", "ReceiveRegisterReward", "SharedPlaneSuccess",
    // Activities
    "ReceiveBigFightRwd", "ReceiveDailyFFRwd", "ReceiveSumFFRwd", "ReceiveFestivalGiftFree",
    "ReceiveFestivalLoginRwd", "ReceiveFestivalShareRwd", "FestivalExchange", "ReceiveDailyConsumeRwd",
    "ReceiveSumConsumeRwd", "ReceiveDailyRechargeRwd", "ReceiveSumRechargeRwd", "ReceiveDailyPeriodRwd",
    "ReceiveDailyShareRwd", "ReceiveFundationRwd", "ReceiveFristPurchaseIAPReward", "JoinCommonPayActivity",
    "ReceiveCommonPayActivity", "ReceiveDrGhostBox", "RecordAttackDrGhost", "JoinLtGenVictor",
    "ReceiveLtGenVictorBox", "ReceiveLtGenVictorStageReward", "ResetLtGenVictor", "JoinColSato",
    "ReceiveColSatoStageReward", "ResetColSato", "JoinLTAct", "ReceiveLTActStageReward",
    "ReceiveLTActBoxReward",
};
/// So do these; they are paid for, and sent again when the game ends before the answer.
const std::unordered_set<std::string_view> KeptFlushMethods = {
    "InAppPurchase_GooglePlay", "InAppPurchase_Starloom", "InAppPurchase_AppStore",
    "InAppPurchase_AppStore_WithChannel", "InAppPurchase_Amazon", "PurchasePlane", "PurchasePushPlane",
    "FlushTestMetod",
};

// clang-format on

}  // namespace

bool Server::HandRequest(bool withMask, std::string_view method, const Json::List& param) {
    if (Identifys::UserId() != _userId) {  // pages of the last player may still ask for him
        Log::Warning(Text(method) + " is not sent: nobody has logged in");
        return false;
    }
    ProfileMgr::SnapshotProfile().TakeSnapshot();
    const bool isKept = KeptFlushMethods.contains(method);
    if (!isKept && !FlushMethods.contains(method)) {
        const bool isDone = RPCModelClient::Apply(method, param).value_or(false);
        if (isDone) CreateRPCData(true, method, param);
        return isDone;
    }
    this->withMask |= withMask;
    CreateRPCData(isKept, method, param);
    Flush();
    return true;
}

void Server::CreateRPCData(bool isKept, std::string_view method, Json::List param) {
    param.emplace_back(NextTime());
    const Json data = Json::Object{{"method", method}, {"params", std::move(param)}};
    SaveRPCData(data.Write(), isKept);
}

/// The server knows a request that is sent again by its text, so no two may be the same.
int64_t Server::NextTime() {
    constexpr int64_t Burst = 1000;  // a clock that was set back further counts from there
    const auto now = static_cast<int64_t>(TimeManager::Inst()->ServerTime_MS());
    const bool isTaken = now <= _lastTime && _lastTime < now + Burst;
    return _lastTime = isTaken ? _lastTime + 1 : now;
}

void Server::SaveRPCData(const std::string& data, bool isKept) {
    RPCDatas.push_back(data);
    if (isKept && !_userId.IsEmpty()) Contain([&] { RequestFiles(_userId).Add(data); }, this);
}

void Server::Flush() {
    if (RPCDatas.empty()) return;
    helper->InsertPrimaryQueue(std::exchange(RPCDatas, {}), std::exchange(withMask, false));
}

void Server::LoadRPCData() {
    const Text userId = Identifys::UserId();
    if (userId == _userId) return;  // this run has all that he asked
    ClearRPCData();
    _userId = userId;
    Contain([&] { RPCDatas = RequestFiles(userId).Restore(); }, this);
}

void Server::ClearRPCData() {
    RPCDatas.clear();
    helper->Clear();
    _userId = nullptr;
}

void Server::OnApplicationPause(bool paused) {
    if (paused && ObbManager::ObbLoaded()) Flush();
}

void Server::OnApplicationQuit() {
    Flush();
    helper->WaitBriefly();
}
