/*
 * Reports what the player pays and what for. ConsumeCurrency gets a broad category,
 * CollectGenConsumeEvent a name that often goes down to the single item, and OnCustomEvent counts
 * the deed itself. Methods differ in which of the three they send, so one can't be taken as a
 * pattern for all. Codes and ids become names through GAHelper before anything is sent. The two
 * methods for paid activities also count their participants through CountParticipant.
 */
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/reflect/TextConversion.h"
#include "game/activities/LimitedTimeActivityCfgData.h"
#include "game/analytics/GAHelper.h"
#include "game/analytics/GameAnalysis.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/equipment/EquipmentDataMgr.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/hangar/TechPropertyMgr.h"
#include "game/player/TimeManager.h"
#include "game/store/VipCfgData.h"

using namespace engine;

namespace GA {

void GameAnalysis::GA_ChangeName(const Cost& price) {
    ConsumeCurrency("付费改名", price);
    CollectGenConsumeEvent(price, "付费改名");
    OnCustomEvent("付费改名", 1);
}

void GameAnalysis::GA_PurchaseAvatar(const Cost& price, const Text& avatarId) {
    ConsumeCurrency("购买头像", price);
    CollectGenConsumeEvent(price, "购买头像");
    OnCustomEvent("购买头像", "头像_" + avatarId);
}

void GameAnalysis::GA_PurchaseStoreChest(const Cost& price, int chestId) {
    ConsumeCurrency("购买商店补给箱", price);
    // Here the chest's own name is used, while the line above puts all chests into one category.
    CollectGenConsumeEvent(price, GAHelper::GetChestName(chestId));
}

void GameAnalysis::GA_PurchaseRawMat(const Cost& price, CostType type) {
    ConsumeCurrency("购买原型模块", price);
    CollectGenConsumeEvent(price, "购买原型模块_" + GAHelper::GetCostTypeName(type));
}

void GameAnalysis::GA_PurchaseEquipment(const Cost& price, const Text& equipmentCode) {
    // The code is a type and a level joined by an underscore: T_3 is type T at level 3. Further
    // parts are ignored.
    const std::vector<Text> parts = Split(equipmentCode, '_');
    // The size is tested first because a code without an underscore has no second part. Without a
    // readable level nothing is reported, not even the price.
    const auto level = parts.size() > 1 ? ReadNumber<int>(parts[1]) : std::nullopt;
    if (!level) return;
    const Text name = GAHelper::GetEquipmentName(EquipmentDataMgr::GetEquipmentType(parts[0]), *level);
    ConsumeCurrency("购买装备", price);
    OnCustomEvent("购买装备", name);
    CollectGenConsumeEvent(price, "购买装备_" + name);
}

void GameAnalysis::GA_PurchasePlane(const Cost& price, const Text& planeCode, int flag) {
    const Text name = GAHelper::GetPlaneName(planeCode);
    // 1 is an ordinary purchase and 2 one made early. With any other flag the price is not
    // reported, but the plane is still counted below.
    if (flag == 1) {
        ConsumeCurrency("普通购买飞机", price);
        CollectGenConsumeEvent(price, "购买飞机_" + name);
    } else if (flag == 2) {
        ConsumeCurrency("提前购买飞机", price);
        CollectGenConsumeEvent(price, "提前购买飞机_" + name);
    }
    OnCustomEvent("购买飞机", name);
}

void GameAnalysis::GA_PurchaseWeapon(const Cost& price, const Text& weaponCode) {
    const Text name = GAHelper::GetWeaponName(weaponCode);
    ConsumeCurrency("购买武器", price);
    CollectGenConsumeEvent(price, name);
    OnCustomEvent("购买武器", name);
}

void GameAnalysis::GA_PurchasePremium(const std::vector<Cost>& price, int premiumId) {
    const Premium* premium = PremiumDataMgr::Inst()->GetPremium(premiumId);
    // An unknown id doesn't stop the report. It goes out under the name for PremiumType::None, so
    // the price is not lost.
    const Text name = GAHelper::GetPremiumName(premium ? premium->Type : PremiumType::None);
    // A price can have several parts, and each becomes an event of its own under the same name.
    for (const Cost& cost : price) CollectGenConsumeEvent(cost, "购买_" + name);
    OnCustomEvent("购买原型装备", name);
}

void GameAnalysis::GA_PurchaseBlueprint(const Cost& price, const Text& planeCode) {
    CollectGenConsumeEvent(price, "购买蓝图_" + GAHelper::GetPlaneName(planeCode));
}

void GameAnalysis::GA_PurchaseVip(const Cost& price, int vipId) {
    const VipCfgInfo* vip = CfgDataCollection::GetVipCfgData().GetVipCfgInfo(vipId);
    if (!vip) return;
    ConsumeCurrency("购买Vip", price);
    // A day has 86400 seconds, so a sustain of 2592000 reads 购买Vip_30天.
    CollectGenConsumeEvent(price, Format("购买Vip_{0}天", vip->sustain / 86400));
}

// Both sides of the exchange are told, the price as spent and the gold as received. With only one
// of them the sums of what players gain and spend wouldn't match the trade.
void GameAnalysis::GA_GoldExchange(const Cost& price, int gold, const Text& packId) {
    const Text name = GAHelper::GetExchangeGoldName(packId);
    ConsumeCurrency("购买金币包", price);
    CollectGenConsumeEvent(price, name);
    CollectGenRewardEventByTypeAndAmount(CostType::gold, gold, "金币包购买_" + name);
}

void GameAnalysis::GA_UpgradePlane(const Cost& price, const Text& planeCode, int fromLevel) {
    // One text serves both the cost and the count. Plane P upgraded from level 3 gives 升级飞机_P_3级,
    // so the level is the one before the upgrade.
    const Text name = Format("升级飞机_{0}_{1}级", GAHelper::GetPlaneName(planeCode), fromLevel);
    CollectGenConsumeEvent(price, name);
    OnCustomEvent("升级飞机", name);
}

void GameAnalysis::GA_UpgradeTech(const std::vector<Cost>& price, const Text& planeCode, int techPos) {
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    if (!plane) return;
    // A position stands for a tech only together with the nature of the plane, which is why an
    // unknown plane ends the report above.
    const TechEtc tech = TechPropertyMgr::Inst()->GetTechEtc(plane->Nature, techPos);
    const Text name = GAHelper::GetPlaneNature(plane->Nature) + "_" + GAHelper::GetPlaneName(planeCode) +
                      "_" + GAHelper::GetTechName(tech.TechName);
    // Every part of the price has its own consume event, but ConsumeCurrency gets the diamonds
    // alone, as one sum. Parts of 5 diamonds, 100 gold and 3 diamonds make three events and one
    // sum of 8. Without diamonds ConsumeCurrency is not called.
    Cost diamonds{CostType::diamond, 0};
    for (const Cost& cost : price) {
        CollectGenConsumeEvent(cost, name);
        if (cost.costType == CostType::diamond) diamonds.costValue += cost.costValue;
    }
    if (diamonds.costValue > 0) ConsumeCurrency("升级科技", diamonds);
    OnCustomEvent("升级科技", name);
}

void GameAnalysis::GA_CreateEquipment(const Cost& price, EquipmentType type, int level) {
    const Text name = GAHelper::GetEquipmentName(type, level);
    CollectGenConsumeEvent(price, "制造装备_" + name);
    OnCustomEvent("制造装备", name);
}

void GameAnalysis::GA_StrengthenEquipment(const Cost& price, EquipmentType type, int level,
                                          const Text& planeCode) {
    const Text name = GAHelper::GetEquipmentName(type, level);
    CollectGenConsumeEvent(price, "强化装备_" + name);
    // The plane is named only in the count. The cost above goes by equipment and level, so it
    // can't be split by plane.
    OnCustomEvent("强化装备", GAHelper::GetPlaneName(planeCode) + "_" + name);
}

void GameAnalysis::GA_InstallEquipment(const Cost& price, EquipmentType type, int level,
                                       const Text& planeCode) {
    const Text name = GAHelper::GetEquipmentName(type, level);
    CollectGenConsumeEvent(price, "安装装备_" + name);
    // Split as for strengthening: the plane is in the count and not in the cost.
    OnCustomEvent("安装装备", GAHelper::GetPlaneName(planeCode) + "_" + name);
}

void GameAnalysis::GA_UninstallEquipment(const Cost& price, EquipmentType type, int level) {
    CollectGenConsumeEvent(price, "拆卸装备_" + GAHelper::GetEquipmentName(type, level));
}

void GameAnalysis::GA_CreateTeam(const Cost& price) {
    CollectGenConsumeEvent(price, "创建战队");
    OnCustomEvent("创建战队", 1);
}

void GameAnalysis::GA_UpgradeTeam(const Cost& price) {
    ConsumeCurrency("扩充战队", price);
    CollectGenConsumeEvent(price, "扩充战队");
    OnCustomEvent("扩充战队", 1);
}

void GameAnalysis::GA_JoinLimitedTimeActivity(const Cost& price, GameMode mode) {
    const Text name = GAHelper::GetGameModeName(mode);
    // The other modes report their fee only through the consume event below.
    if (mode == GameMode::CLG_SC) ConsumeCurrency("积分挑战赛报名", price);
    CollectGenConsumeEvent(price, "限时付费活动报名_" + name);
    int period = 0;
    double timeTo = 0;
    const auto status = CfgDataCollection::GetLimitedTimeActivityCfgData().CalcPeriodStatus(
        TimeManager::InstAC()->ClientTrustyNowTime(), mode, period, timeTo);
    // The fee has been reported whatever the status is, but a participant counts only while the
    // period is active. The mode is part of the key, so that each mode remembers its own last
    // period and joining one doesn't hide another.
    if (status == PeriodStatus::Active) CountParticipant("GA_JoinLTA_" + ToText(mode), ToText(period), name);
}

void GameAnalysis::GA_JoinCommonPayActivity(const Cost& price, ActMode mode) {
    const Text name = GAHelper::GetActModeName(mode);
    ConsumeCurrency("级别挑战赛报名", price);
    CollectGenConsumeEvent(price, "常规付费活动报名_" + name);
    // The first day of the week serves as the period. Somebody who pays three times in a week is
    // one participant of this mode, while all three fees are reported.
    CountParticipant("GA_JoinCPA_" + ToText(mode),
                     TimeManager::InstAC()->ClientWeekFirstDay().ToText("yyyy-MM-dd"), name);
}

}  // namespace GA
