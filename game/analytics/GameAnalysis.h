#pragma once

#include "game/common/Cost.h"
#include "game/common/RewardContentItem.h"
#include "game/config/ActMode.h"
#include "game/config/GameMode.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/store/SupplyBoxObject.h"

namespace GA {

/// Sends reports about how the game is played. No service receives them yet, so the functions are empty.
class GameAnalysis {
public:
    static void SetLevel(int level) {}
    static void GA_OpenChest(const std::vector<RewardContentItem>& content, const engine::Text& chestKind) {}
    static void Reward_Contents(const std::vector<RewardContentItem>& content, const engine::Text& source) {}
    static void Reward_BlueprintExchangeToGold(int gold) {}
    static void RewardBluePrint(const engine::Text& planeCode, int amount, const engine::Text& source) {}
    static void Reward_PlayerUpgrade(const Cost& reward) {}
    static void Reward_CollectResource(const Cost& reward) {}
    static void Reward_RecieveRndBonusOnMap(const Cost& reward) {}
    /// The reward is the name of a CostType, a chest or blueprints.
    static void Reward_RecieveDailyGift(const engine::Text& rewardType, int amount) {}
    static void GA_RecieveDailyCommonTask(const engine::Text& rewardType, int amount, int taskId) {}
    static void GA_RecieveAchievement(const Cost& reward, int achievementId) {}
    static void ConsumeCurrency_Exchange(const std::vector<Cost>& missing) {}
    static void GA_NewbieSignIn(int day) {}
    static void GA_DailySignIn(int day) {}
    static void GA_UpgradeTech(const std::vector<Cost>& price, const engine::Text& planeCode, int techPos) {}
    static void GA_UpgradePlane(const Cost& price, const engine::Text& planeCode, int fromLevel) {}
    static void GA_InstallEquipment(const Cost& price, EquipmentType type, int level,
                                    const engine::Text& planeCode) {}
    static void GA_UninstallEquipment(const Cost& price, EquipmentType type, int level) {}
    static void GA_StrengthenEquipment(const Cost& price, EquipmentType type, int level,
                                       const engine::Text& planeCode) {}
    static void GA_PurchasePlane(const Cost& price, const engine::Text& planeCode, int purchaseFlag) {}
    static void GA_PurchaseWeapon(const Cost& price, const engine::Text& weaponCode) {}
    static void GA_PurchasePremium(const std::vector<Cost>& price, int id) {}
    static void GA_ChangeName(const Cost& price) {}
    static void GA_CreateTeam(const Cost& price) {}
    static void GA_UpgradeTeam(const Cost& price) {}
    static void GA_CreateEquipment(const Cost& price, EquipmentType type, int level) {}
    static void ReclaimEquipment(const engine::Text& equipIdx) {}
    static void GA_DonationRequest(const engine::Text& planeCode) {}
    static void GA_ReceiveTeamSeasonReward(int diamonds) {}
    static void GA_UpdateLeague(int league) {}
    static void Reward_BattleFinish(int gold, GameMode mode, int missionId) {}
    static void GA_FestivalExchange(int periodId, int voucherId) {}
    static void GA_ReceiveFundation(int stage) {}
    static void GA_AttackDrGhost() {}
    static void GA_JoinColSato() {}
    static void GA_JoinLtGenVictor() {}
    static void GA_JoinLimitedTimeActivity(const Cost& price, GameMode mode) {}
    static void GA_ReceiveLimitedTimeActivityCompleteBox(GameMode mode) {}
    static void GA_JoinCommonPayActivity(const Cost& price, ActMode mode) {}
    static void GA_ImmediatelyOpenChestByDiamond() {}
    static void GA_ImmediatelyOpenChestByKey() {}
    static void GA_GoldExchange(const Cost& price, int gold, const engine::Text& packId) {}
    static void GA_PurchaseVip(const Cost& price, int vipId) {}
    static void GA_PurchaseRawMat(const Cost& price, CostType type) {}
    static void GA_PurchaseEquipment(const Cost& price, const engine::Text& kind) {}
    static void GA_PurchaseBlueprint(const Cost& price, const engine::Text& planeCode) {}
    static void Reward_RecieveStoreFreeGift(int amount, SupplyBox_Market_Class kind,
                                            const engine::Text& objectId) {}
    static void GA_PurchaseStoreChest(const Cost& price, int chestId) {}
    // Real money: paid at the store, taken by it for good, and delivered by the game server.
    static void ChargeRequest(const engine::Text& orderId, const engine::Text& productId) {}
    static void ChargeSuccess(const engine::Text& orderId) {}
    static void PurchaseIAP(const engine::Text& productId, bool isTest) {}
    static void GA_ReceiveFirstPurchaseIAPReward() {}
    static void GA_TapVideoAd() {}
    static void GA_TapPointWallAd() {}
    static void GA_TutorialStep(const engine::Text& step, int value) {}
    /// The modes by their names. The result is 1, 0 or -1, the time is in seconds.
    static void GA_BattleFinish(const engine::Text& gameMode, const engine::Text& actMode, int missionId,
                                bool isFriendlyBattle, int gameResult, const engine::Text& planeCode,
                                int gameTime, bool hasAnyOtherRealPlayer) {}
};

}  // namespace GA
