/*
 * Reports what the player receives and where it came from. Currencies end in
 * CollectGenRewardEventByCost or CollectGenRewardEventByTypeAndAmount, while blueprints and chest
 * keys have events of their own. Reward_Content sorts mixed contents onto these paths by the kind
 * of each item. Methods that get the id of a task, an achievement or a festival look it up first
 * and report nothing when it isn't found.
 */
#include "engine/data/Texts.h"
#include "engine/reflect/TextConversion.h"
#include "game/analytics/GAHelper.h"
#include "game/analytics/GameAnalysis.h"
#include "game/config/CfgDataCollection.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/operations/FestivalExchangeCfgData.h"
#include "game/operations/FestivalLoginRwdCfgData.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/tasks/AchievementCfgData.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tasks/CommonTaskCfgData.h"

using namespace engine;

namespace GA {

// Takes the present balances for the starting gift, so it has to run before the new player earns
// or spends anything.
void GameAnalysis::Reward_NewPlayerRegister() {
    const UserProfile& player = *UserProfile::Inst();
    CollectGenRewardEventByTypeAndAmount(CostType::diamond, player.Diamond(), "新玩家注册");
    CollectGenRewardEventByTypeAndAmount(CostType::gold, player.Gold(), "新玩家注册");
}

void GameAnalysis::Reward_FirstSharePlane(int diamonds) {
    CollectGenRewardEventByTypeAndAmount(CostType::diamond, diamonds, "首次分享游戏");
}

void GameAnalysis::Reward_PlayerUpgrade(const Cost& reward) {
    CollectGenRewardEventByCost(reward, "玩家升级奖励");
}

void GameAnalysis::Reward_CollectResource(const Cost& reward) {
    CollectGenRewardEventByCost(reward, "资源基地收集");
}

void GameAnalysis::Reward_RecieveRndBonusOnMap(const Cost& reward) {
    CollectGenRewardEventByCost(reward, "地图小宝箱");
}

void GameAnalysis::Reward_RecieveStoreFreeGift(int amount, SupplyBox_Market_Class kind,
                                               const Text& objectId) {
    constexpr const char* Source = "商店免费礼物";
    // At most one of the two lines applies. Other classes of boxes, and an X box with anything but
    // CKey, report nothing.
    if (kind == SupplyBox_Market_Class::X && objectId == "CKey") RewardChestKey(amount, Source);
    if (kind == SupplyBox_Market_Class::Pay) RewardResource(objectId, amount, Source);
}

void GameAnalysis::Reward_RecieveDailyGift(const Text& rewardType, int amount) {
    RewardResource(rewardType, amount, "日常任务-每日礼物");
}

void GameAnalysis::Reward_BlueprintExchangeToGold(int gold) {
    CollectGenRewardEventByTypeAndAmount(CostType::gold, gold, "蓝图满级折算");
}

void GameAnalysis::Reward_Contents(const std::vector<RewardContentItem>& content, const Text& source) {
    for (const RewardContentItem& item : content) Reward_Content(item, source);
}

void GameAnalysis::Reward_Content(const RewardContentItem& item, const Text& source) {
    // The kind in k1 decides where the name is: blueprints have the plane's code in k2 and DJ has
    // its resource there, while a chest key needs no name.
    if (item.k1 == "LT") return RewardBluePrint(item.k2, item.amount, source);
    if (item.k1 == "CKey") return RewardChestKey(item.amount, source);
    if (item.k1 == "DJ") return RewardResource(item.k2, item.amount, source);
    // For the remaining kinds k1 may itself name a currency. One that UnifyCostTypeName gives back
    // unchanged is not reported.
    const Text currency = CostHelper::UnifyCostTypeName(item.k1);
    if (currency != item.k1) RewardResource(currency, item.amount, source);
}

// A name that converts to CostType::none is dropped silently, so callers needn't check it first.
void GameAnalysis::RewardResource(const Text& name, int amount, const Text& source) {
    const CostType type = CostHelper::ConvertCostType(name);
    if (type != CostType::none) CollectGenRewardEventByTypeAndAmount(type, amount, source);
}

void GameAnalysis::RewardChestKey(int amount, const Text& source) {
    // The source stands in the event twice, as the value of 来源 and as the name of the parameter
    // with the amount. Three keys from 商店免费礼物 give 来源 = 商店免费礼物 and 商店免费礼物 = 3.
    OnEvent("奖励宝箱钥匙", Json::Object{{"来源", source}, {source, amount}}, true);
}

void GameAnalysis::RewardBluePrint(const Text& planeCode, int amount, const Text& source) {
    const Text name = GAHelper::GetPlaneName(planeCode);
    // The same amount is given per source and per plane, so that either can be added up alone.
    OnEvent("奖励蓝图", Json::Object{{"来源", source}, {source, amount}, {name + "_数量", amount}}, true);
    // Blueprints from this source also count as a pack bought. The comparison is with the exact
    // text, so it has to change together with the one that callers pass. Ten blueprints of plane P
    // read P蓝图礼包10张.
    if (source == "商店蓝图特惠礼包") OnCustomEvent("购买蓝图礼包", Format("{0}蓝图礼包{1}张", name, amount));
}

// The index contains the type and level of the piece, and these two alone decide which refund is
// reported.
void GameAnalysis::ReclaimEquipment(const Text& equipIdx) {
    const auto piece = EquipmentRecordIndexDetail::DissectToDetail(equipIdx);
    CollectGenRewardEventByCost(EquipmentSynthesizeMgr::Inst()->GetReclaim(piece.equipType, piece.level),
                                "回收装备");
}

// The kind of chest is both the value that is counted and the source of each item in it.
void GameAnalysis::GA_OpenChest(const std::vector<RewardContentItem>& content, const Text& chestKind) {
    OnCustomEvent("打开宝箱", chestKind);
    Reward_Contents(content, chestKind);
}

void GameAnalysis::GA_RecieveDailyCommonTask(const Text& rewardType, int amount, int taskId) {
    const auto* task = CfgDataCollection::GetCommonTaskCfgData().GetCommonTaskCfgDetail(taskId);
    // Without the task there is no name to report under, so the reward is left out too.
    if (!task) return;
    const Text name = GAHelper::GetDailyCommonTaskName(task->name);
    RewardResource(rewardType, amount, "完成日常任务_" + name);
    OnCustomEvent("完成日常任务", name);
}

void GameAnalysis::GA_RecieveAchievement(const Cost& reward, int achievementId) {
    const Achievement* achievement = CfgDataCollection::GetAchievementCfgData().GetAchievement(achievementId);
    if (!achievement) return;
    const Text name = GAHelper::GetAchievementName(achievement->tag);
    CollectGenRewardEventByCost(reward, "完成成就_" + name);
    // The stars are those in the profile at this moment, so the number depends on whether the
    // claim was entered there before this call. With two stars the value ends in _2.
    OnCustomEvent("完成成就",
                  name + "_" + ToText(ProfileMgr::AchievementProfile().GetStarNum(achievement->tag)));
}

void GameAnalysis::GA_ReceiveTeamSeasonReward(int diamonds) {
    CollectGenRewardEventByTypeAndAmount(CostType::diamond, diamonds, "战队赛季奖励");
}

void GameAnalysis::GA_ReceiveFirstPurchaseIAPReward() { OnCustomEvent("领取首冲礼包", 1); }

void GameAnalysis::GA_ReceiveLimitedTimeActivityCompleteBox(GameMode mode) {
    OnCustomEvent("完成" + GAHelper::GetGameModeName(mode), 1);
}

void GameAnalysis::GA_ReceiveFundation(int stage) { OnCustomEvent("成长基金", ToText(stage) + "阶"); }

void GameAnalysis::GA_ReceiveFestivalLoginRwd(int festivalId, int day) {
    const auto* festival = CfgDataCollection::GetFestivalLoginRwdCfgData().GetPeriod(festivalId);
    if (!festival) return;
    // Festivals are looked up without the Login of their tag: XLogin becomes X.
    const Text name = GAHelper::GetFestivalName(Replace(festival->tag, "Login", ""));
    OnCustomEvent(name + "登陆", Format("第{0}天", day));
}

void GameAnalysis::GA_FestivalExchange(int periodId, int voucherId) {
    const auto* period = CfgDataCollection::GetFestivalExchangeCfgData().GetPeriod(periodId);
    // A missing period passes on as a null voucher, so the one test below covers both lookups.
    const auto* voucher = period ? period->GetFestivalExchangeVoucher(voucherId) : nullptr;
    if (voucher) OnCustomEvent(GAHelper::GetOATheme(period->tag), voucher->toRes);
}

// The event is named after the theme of the activity, and its value joins the task and the amount
// with a colon, as in N:5 for a task named N.
void GameAnalysis::GA_ReceiveOATaskReward(const Text& tag, const Text& targetType, int amount) {
    OnCustomEvent(GAHelper::GetOATheme(tag), GAHelper::GetOATaskName(targetType) + ":" + ToText(amount));
}

// Both kinds of sign-in share one event and are told apart by the prefix: day 3 is 新手签到_3 here and
// 日常签到_3 below.
void GameAnalysis::GA_NewbieSignIn(int day) { OnCustomEvent("签到", "新手签到_" + ToText(day)); }
void GameAnalysis::GA_DailySignIn(int day) { OnCustomEvent("签到", "日常签到_" + ToText(day)); }

}  // namespace GA
