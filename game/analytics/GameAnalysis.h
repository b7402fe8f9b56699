#pragma once

#include "engine/data/Json.h"
#include "game/common/Cost.h"
#include "game/common/RewardContentItem.h"
#include "game/config/ActMode.h"
#include "game/config/GameMode.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/store/SupplyBoxObject.h"

namespace GA {

/// Reports how the game is played, for those who tune it: the StatisticsFile keeps that. Each function is
/// called when the player has done what its name says; what it reports stands in `events/`, by kinds. Their
/// names are Chinese, as those who read the statistics have always known them.
class GameAnalysis {
public:
    /// Begins the statistics of this run.
    static void Init();
    /// Names the player. What he does before that, or after another one has taken his place, is not reported.
    static void Login();
    static void SetLevel(int level);

    // What reports are made of. Most also say how far the player is, in steps: AppendExtraParams.

    static void OnEvent(const engine::Text& eventName, engine::Json parameters, bool needAppendExtraParams);
    static void OnCustomEvent(const engine::Text& eventName, const engine::Json& value);
    static void OnCustomEventWithKey(const engine::Text& eventName, const engine::Text& key,
                                     const engine::Json& value, bool needAppendExtraParams);
    static void AppendExtraParams(engine::Json& parameters);
    /// "6-10" for 7 in steps of 5.
    static engine::Text CalcInterval(int value, int step);
    static engine::Text PointInterval(int userPoint);
    static void CollectGenConsumeEvent(const Cost& cost, const engine::Text& detail);
    static void CollectGenRewardEventByCost(const Cost& reward, const engine::Text& detail);
    static void CollectGenRewardEventByTypeAndAmount(CostType type, int amount, const engine::Text& detail);
    /// What the player has bought with diamonds. Other prices are not reported here.
    static void ConsumeCurrency(const engine::Text& point, const Cost& price);

    // The player pays.

    /// With diamonds, in place of what he lacks.
    static void ConsumeCurrency_Exchange(const std::vector<Cost>& missing);
    static void GA_ChangeName(const Cost& price);
    static void GA_PurchaseAvatar(const Cost& price, const engine::Text& avatarId);
    static void GA_PurchaseStoreChest(const Cost& price, int chestId);
    static void GA_PurchaseRawMat(const Cost& price, CostType type);
    /// The code names type and level: "E_2".
    static void GA_PurchaseEquipment(const Cost& price, const engine::Text& equipmentCode);
    /// The flag is that of PlaneEtcInfoMgr::PurchaseInfo.
    static void GA_PurchasePlane(const Cost& price, const engine::Text& planeCode, int flag);
    static void GA_PurchaseWeapon(const Cost& price, const engine::Text& weaponCode);
    static void GA_PurchasePremium(const std::vector<Cost>& price, int premiumId);
    static void GA_PurchaseBlueprint(const Cost& price, const engine::Text& planeCode);
    static void GA_PurchaseVip(const Cost& price, int vipId);
    static void GA_GoldExchange(const Cost& price, int gold, const engine::Text& packId);
    static void GA_UpgradePlane(const Cost& price, const engine::Text& planeCode, int fromLevel);
    static void GA_UpgradeTech(const std::vector<Cost>& price, const engine::Text& planeCode, int techPos);
    static void GA_CreateEquipment(const Cost& price, EquipmentType type, int level);
    static void GA_StrengthenEquipment(const Cost& price, EquipmentType type, int level,
                                       const engine::Text& planeCode);
    static void GA_InstallEquipment(const Cost& price, EquipmentType type, int level,
                                    const engine::Text& planeCode);
    static void GA_UninstallEquipment(const Cost& price, EquipmentType type, int level);
    static void GA_CreateTeam(const Cost& price);
    static void GA_UpgradeTeam(const Cost& price);
    static void GA_JoinLimitedTimeActivity(const Cost& price, GameMode mode);
    static void GA_JoinCommonPayActivity(const Cost& price, ActMode mode);

    // Real money: paid at the store, taken by it for good, and delivered by the game server.

    static void ChargeRequest(const engine::Text& orderId, const engine::Text& productId);
    static void ChargeSuccess(const engine::Text& orderId);
    static void PurchaseIAP(const engine::Text& productId, bool isTest);

    // The player gets something.

    static void Reward_NewPlayerRegister();
    static void Reward_FirstSharePlane(int diamonds);
    static void Reward_PlayerUpgrade(const Cost& reward);
    static void Reward_CollectResource(const Cost& reward);
    static void Reward_RecieveRndBonusOnMap(const Cost& reward);
    static void Reward_RecieveStoreFreeGift(int amount, SupplyBox_Market_Class kind,
                                            const engine::Text& objectId);
    /// The reward is the name of a CostType, a chest or blueprints.
    static void Reward_RecieveDailyGift(const engine::Text& rewardType, int amount);
    static void Reward_BlueprintExchangeToGold(int gold);
    static void Reward_Contents(const std::vector<RewardContentItem>& content, const engine::Text& source);
    static void RewardBluePrint(const engine::Text& planeCode, int amount, const engine::Text& source);
    static void ReclaimEquipment(const engine::Text& equipIdx);
    static void GA_OpenChest(const std::vector<RewardContentItem>& content, const engine::Text& chestKind);
    static void GA_RecieveDailyCommonTask(const engine::Text& rewardType, int amount, int taskId);
    static void GA_RecieveAchievement(const Cost& reward, int achievementId);
    static void GA_ReceiveTeamSeasonReward(int diamonds);
    static void GA_ReceiveFirstPurchaseIAPReward();
    static void GA_ReceiveLimitedTimeActivityCompleteBox(GameMode mode);
    static void GA_ReceiveFundation(int stage);
    static void GA_ReceiveFestivalLoginRwd(int festivalId, int day);
    static void GA_FestivalExchange(int periodId, int voucherId);
    /// For a task of the activity with this tag: "VK" and 10 when it asks for ten planes of other players.
    static void GA_ReceiveOATaskReward(const engine::Text& tag, const engine::Text& targetType, int amount);
    static void GA_NewbieSignIn(int day);
    static void GA_DailySignIn(int day);

    // The player does something.

    static void GA_TutorialStep(const engine::Text& step, const engine::Json& value);
    static void GA_TapTutorial();
    static void GA_TapVideoAd();
    static void GA_TapPointWallAd();
    static void GA_SharePlane();
    static void GA_DonationRequest(const engine::Text& planeCode);
    static void GA_ImmediatelyOpenChestByDiamond();
    static void GA_ImmediatelyOpenChestByKey();
    static void GA_AttackDrGhost();
    static void GA_JoinColSato();
    static void GA_JoinLtGenVictor();

    // A battle has ended.

    static void GA_UpdateLeague(int league);
    static void Reward_BattleFinish(int gold, GameMode mode, int missionId);
    /// The modes by their names. The result is 1, 0 or -1, the time is in seconds.
    static void GA_BattleFinish(const engine::Text& gameMode, const engine::Text& actMode, int missionId,
                                bool isFriendlyBattle, int gameResult, const engine::Text& planeCode,
                                int gameTime, bool hasAnyOtherRealPlayer);
    static engine::Text LocalGameResult(int gameResult);

private:
    static bool HasAccount();
    static void Reward_Content(const RewardContentItem& item, const engine::Text& source);
    /// Reports nothing when the name is not that of a CostType.
    static void RewardResource(const engine::Text& name, int amount, const engine::Text& source);
    static void RewardChestKey(int amount, const engine::Text& source);
    /// Counts the player once in each period. Any text can name one; none is open when it is absent.
    static void CountParticipant(const engine::Text& key, const engine::Text& period,
                                 const engine::Text& activity);
};

}  // namespace GA
