/*
 * Turns what the player does into records of the StatisticsFile. Init opens the run once, and
 * Login notes the player's public id; events, level changes and charges are then written only
 * while that id is still the current one. The functions for spending and rewards choose an event
 * name by category and hand it to OnEvent, which drops absent names. Charges are matched by order
 * id, and a success is held back until a set time has passed since its request.
 */
#include "game/analytics/GameAnalysis.h"

#include <algorithm>

#include "engine/core/FindOr.h"
#include "engine/core/PerRun.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/analytics/GAHelper.h"
#include "game/analytics/GameAnalysisParams.h"
#include "game/analytics/StatisticsFile.h"
#include "game/common/DataAsset.h"
#include "game/common/GameConfig.h"
#include "game/common/Identifys.h"
#include "game/common/Invoker.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/store/iap/IAPProductManager.h"

using namespace engine;
using GameFramework::GameConfig;

namespace GA {
namespace {

struct State {
    bool isInited = false;
    Text account;  // the player's public id; absent before Login
    // The last level written, by which SetLevel recognises a repeat.
    int level = 0;
    /// When payments were requested, by their order ids.
    std::unordered_map<std::string, double> requestOrders;
};
PerRun<State> state;

const GameAnalysisParams& Params() { return DataAsset<GameAnalysisParams>("GameAnalysisParams"); }

/// Where this game was bought: "Global_GooglePlay".
Text Channel() {
    const Text store = ToText(GameConfig::Region()) + "_" + ToText(GameConfig::Platform());
    const Text id = GameConfig::ChannelId();
    // A channel id adds a third part to the text: the channel's name, or the id itself when it is
    // not in the table.
    return id.IsEmpty() ? store : store + "_" + GAHelper::ChannelId2Name(id);
}

/// None for a category that is not reported.
const char* ConsumeEvent(CostCategory category) {
    switch (category) {
        case CostCategory::Gold:
            return "消耗金币";
        case CostCategory::Diamond:
            return "消耗虚拟币钻石";
        case CostCategory::Parts:
            return "消耗零件";
        case CostCategory::Chip:
            return "消耗芯片";
        case CostCategory::MysteriousMat:
            return "消耗神秘材料";
        case CostCategory::PrototypeModules:
            return "消耗原型模块";
        default:
            return nullptr;
    }
}

/// Absent for a resource that is not reported.
Text RewardEvent(CostType type) {
    switch (CostHelper::GetCostCategory(type)) {
        case CostCategory::Gold:
            return "奖励金币";
        case CostCategory::Diamond:
            return "奖励钻石";
        case CostCategory::Parts:
            // Parts carry their type in the event's name here, while ConsumeEvent has one name for
            // all of them.
            return "奖励" + GAHelper::GetCostTypeName(type);
        case CostCategory::Chip:
            return "奖励芯片";
        case CostCategory::MysteriousMat:
            return "奖励神秘材料";
        default:
            return {};
    }
}

Text NameAndPrice(const IAP::IAPProduct& product) {
    // A product named X with a price of 6 gives "X(6元)".
    return Format("{0}({1}元)", GAHelper::GetIAPName(product.primaryKey), product.price_CNY);
}

}  // namespace

void GameAnalysis::Init() {
    // The exchange sets the flag and returns its old value, so a second call leaves before "start"
    // is written again.
    if (std::exchange(state->isInited, true)) return;
    StatisticsFile::Write("start", Params().AppId, Json::Object{{"channel", Channel()}});
}

void GameAnalysis::Login() {
    const UserProfile& player = *UserProfile::Inst();
    state->account = Identifys::PublicId();
    state->level = player.Level();
    const char* server = GameConfig::Region() == GameFramework::ServerRegion::China ? "国服" : "国际服";
    StatisticsFile::Write("account", player.UserAlias,
                          Json::Object{{"level", state->level}, {"server", server}});
}

void GameAnalysis::SetLevel(int level) {
    // The account is tested first, so without one the remembered level stays as it was. After that
    // the exchange stores the new level and compares the old one with it: going from 7 to 8 is
    // written, a second 8 is not.
    if (!HasAccount() || std::exchange(state->level, level) == level) return;
    StatisticsFile::Write("level", ToText(level));
}

/// Another player may have taken the device since the login.
bool GameAnalysis::HasAccount() {
    // The first test is needed before Login: if the current id were absent as well, the two would
    // be equal.
    return !state->account.IsNone() && state->account == Identifys::PublicId();
}

void GameAnalysis::OnEvent(const Text& eventName, Json parameters, bool needAppendExtraParams) {
    // An absent name is how ConsumeEvent and RewardEvent say that a category is not reported, so
    // their callers need no test of their own.
    if (eventName.IsNone() || !HasAccount() || !StatisticsFile::IsOpen()) return;
    // The parameters were passed by value, so what is added here doesn't reach the caller's
    // object.
    if (needAppendExtraParams) AppendExtraParams(parameters);
    StatisticsFile::Write("event", eventName, parameters);
}

void GameAnalysis::OnCustomEvent(const Text& eventName, const Json& value) {
    OnCustomEventWithKey(eventName, "参数", value, true);
}

void GameAnalysis::OnCustomEventWithKey(const Text& eventName, const Text& key, const Json& value,
                                        bool needAppendExtraParams) {
    OnEvent(eventName, Json::Object{{key, value}}, needAppendExtraParams);
}

void GameAnalysis::AppendExtraParams(Json& parameters) {
    const UserProfile& player = *UserProfile::Inst();
    // Levels go in steps of 5, diamonds and gold in steps of 1000, and medals by the uneven bounds
    // of PointInterval. The values are those at the time of the report, not of the login.
    parameters.Set("等级区间", CalcInterval(player.Level(), 5));
    parameters.Set("钻石区间", CalcInterval(player.Diamond(), 1000));
    parameters.Set("金币区间", CalcInterval(player.Gold(), 1000));
    parameters.Set("勋章区间", PointInterval(player.Medal()));
}

Text GameAnalysis::CalcInterval(int value, int step) {
    // The integer division finds the range: 12 in steps of 5 gives 2 steps and a low of 10, so
    // "11-15". The first range begins at 0 instead of 1, so 3 gives "0-5".
    const int steps = value / step, low = steps * step;
    return Format("{0}-{1}", low > 0 ? low + 1 : low, (steps + 1) * step);
}

Text GameAnalysis::PointInterval(int userPoint) {
    static constexpr int Bounds[] = {0, 500, 1000, 2000, 3000, 5000, 8000, std::numeric_limits<int>::max()};
    // The search begins at the second bound, so high[-1] exists even for 0 or less. A bound
    // belongs to the range below it: 500 gives "0-500" and 501 gives "500-1000". As the last bound
    // is the largest int, one is found for each value.
    const int* high = std::lower_bound(Bounds + 1, std::end(Bounds), userPoint);
    return Format("{0}-{1}", high[-1], *high);
}

void GameAnalysis::CollectGenConsumeEvent(const Cost& cost, const Text& detail) {
    // What costs nothing is not reported as spending.
    if (cost.costValue < 1) return;
    OnEvent(ConsumeEvent(CostHelper::GetCostCategory(cost.costType)),
            Json::Object{{"细节", detail}, {"数量", cost.costValue}}, true);
}

void GameAnalysis::CollectGenRewardEventByCost(const Cost& reward, const Text& detail) {
    CollectGenRewardEventByTypeAndAmount(reward.costType, reward.costValue, detail);
}

void GameAnalysis::CollectGenRewardEventByTypeAndAmount(CostType type, int amount, const Text& detail) {
    OnEvent(RewardEvent(type), Json::Object{{"细节", detail}, {"数量", amount}}, true);
}

void GameAnalysis::ConsumeCurrency(const Text& point, const Cost& price) {
    if (price.costType != CostType::diamond) return;
    StatisticsFile::Write("purchase", point, Json::Object{{"diamonds", price.costValue}});
}

void GameAnalysis::ConsumeCurrency_Exchange(const std::vector<Cost>& missing) {
    for (const Cost& cost : missing) {
        const int diamonds = CostHelper::CalDiamondForMissing(cost.costType, cost.costValue);
        // A resource that comes to no diamonds is skipped, and the loop goes on with the next one.
        if (diamonds <= 0) continue;
        const CostCategory category = CostHelper::GetCostCategory(cost.costType);
        const bool isPart = category == CostCategory::Parts;
        const char* point = isPart                           ? "兑换零件"
                            : category == CostCategory::Chip ? "兑换芯片"
                            : category == CostCategory::Gold ? "兑换金币"
                                                             : nullptr;
        // Categories without a point get neither of the two reports below.
        if (!point) continue;
        // Each exchange is reported from both sides. If 200 missing gold come to 2 diamonds, this
        // writes a purchase for 2 diamonds, and the next call reports 200 gold as consumed.
        ConsumeCurrency(point, {CostType::diamond, diamonds});
        // The point is the same for all parts, so the detail names the type.
        CollectGenConsumeEvent(cost, isPart ? "兑换" + GAHelper::GetCostTypeName(cost.costType) : point);
    }
}

void GameAnalysis::ChargeRequest(const Text& orderId, const Text& productId) {
    const auto* product = IAP::IAPProductManager::Inst()->Take(productId);
    // An order that fails here is not noted in requestOrders, and so ChargeSuccess stays silent
    // about it as well.
    if (!product || product->price_CNY <= 0 || !HasAccount()) return;
    StatisticsFile::Write("charge request", orderId,
                          Json::Object{{"product", NameAndPrice(*product)},
                                       {"CNY", product->price_CNY},
                                       {"diamonds", product->Amount(IAP::IAPResType::diamond)},
                                       {"channel", GAHelper::ChannelId2Name(GameConfig::ChannelId())}});
    // Noted only after the request is written, so a success can't be reported without its request.
    state->requestOrders[orderId] = Time::SinceStart();
}

void GameAnalysis::ChargeSuccess(const Text& orderId) {
    const double requested = FindOr(state->requestOrders, orderId.Str(), -1);
    // The -1 stands for an order that has no open request: never noted in this run, or already
    // reported.
    if (requested < 0) return;
    // With a request at 100, a waiting time of 30 and a success at 110, 20 seconds are left. At
    // 140 the result is -10, which is raised to 0 below.
    const double wait = requested + Params().ChargeSuccessWaitingTime - Time::SinceStart();
    const auto report = [orderId] {
        // This runs later, so it holds its own copy of the order id. The erase tells whether the
        // entry was still there: if ChargeSuccess was called twice for an order, only the first
        // callback writes. The account is tested again because the player may have changed during
        // the wait; the entry is then gone, but nothing is written.
        if (state->requestOrders.erase(orderId) > 0 && HasAccount())
            StatisticsFile::Write("charge success", orderId);
    };
    KTools::Invoker::Inst()->InvokeDelayRealTime(report, static_cast<float>(std::max(wait, 0.0)));
}

void GameAnalysis::PurchaseIAP(const Text& productId, bool isTest) {
    const auto* product = IAP::IAPProductManager::Inst()->Take(productId);
    if (!product) return;
    // A test purchase leaves out the sale, but the diamonds it brings are still reported as a
    // reward.
    if (!isTest) OnCustomEvent("IAP购买", NameAndPrice(*product));
    if (const auto* diamonds = product->GetIAPRes(IAP::IAPResType::diamond))
        CollectGenRewardEventByTypeAndAmount(CostType::diamond, diamonds->Amount, "IAP购买");
}

}  // namespace GA
