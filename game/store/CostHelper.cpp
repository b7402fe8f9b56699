/*
 * Checks prices against what the player owns, takes payments and adds rewards, while the amounts
 * themselves stay in UserProfile, PartsRecordMgr and RawMatRecordMgr. CategoryOf decides which of
 * these holds a type. Lists of costs are worked out in a Rest, a scratch copy of the owned
 * amounts, so that costs of one type add up; RefreshMoney then writes it back and sends a message.
 * Missing resources are turned into diamonds by the rates in UtilArgs.
 */
#include "game/store/CostHelper.h"

#include <cmath>

#include "engine/reflect/ClassInfo.h"
#include "game/analytics/GameAnalysis.h"
#include "game/common/CastHelper.h"
#include "game/common/Debugger.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/UtilArgs.h"
#include "game/equipment/PartsRecordMgr.h"
#include "game/player/RawMatRecordMgr.h"
#include "game/player/UserProfile.h"

using namespace engine;
using ZQ::CastHelper;

namespace {

/// How much of each resource one diamond buys.
constexpr std::pair<CostType, float UtilArgs::*> Rates[] = {
    {CostType::gold, &UtilArgs::DM_Gold}, {CostType::A1, &UtilArgs::DM_A1}, {CostType::A2, &UtilArgs::DM_A2},
    {CostType::A3, &UtilArgs::DM_A3},     {CostType::B1, &UtilArgs::DM_B1}, {CostType::B2, &UtilArgs::DM_B2},
    {CostType::B3, &UtilArgs::DM_B3},     {CostType::C1, &UtilArgs::DM_C1}, {CostType::C2, &UtilArgs::DM_C2},
    {CostType::C3, &UtilArgs::DM_C3},     {CostType::D1, &UtilArgs::DM_D1}, {CostType::D2, &UtilArgs::DM_D2},
    {CostType::D3, &UtilArgs::DM_D3},     {CostType::T1, &UtilArgs::DM_T1},
};

// Just the first grade has a target: A1 becomes A2, but ExchangeTarget(A2) is none.
constexpr std::pair<CostType, CostType> Exchanges[] = {
    {CostType::A1, CostType::A2},
    {CostType::B1, CostType::B2},
    {CostType::C1, CostType::C2},
    {CostType::D1, CostType::D2},
};

// Returns a pointer into the table, or null when the type has no entry. The callers turn null into
// their own default.
template <class Value, size_t Count>
const Value* Find(const std::pair<CostType, Value> (&table)[Count], CostType type) {
    const auto* found = std::ranges::find(table, type, &std::pair<CostType, Value>::first);
    return found == std::end(table) ? nullptr : &found->second;
}

// The ranges rely on the order of CostType: a type added between A1 and D3 would count as Parts,
// and one between P1 and P6 as PrototypeModules.
CostCategory CategoryOf(CostType type) {
    if (type == CostType::gold) return CostCategory::Gold;
    if (type == CostType::diamond) return CostCategory::Diamond;
    if (type >= CostType::A1 && type <= CostType::D3) return CostCategory::Parts;
    if (type == CostType::AX) return CostCategory::MysteriousMat;
    if (type == CostType::T1) return CostCategory::Chip;
    if (type >= CostType::P1 && type <= CostType::P6) return CostCategory::PrototypeModules;
    return CostCategory::None;
}

}  // namespace

int CostHelper::GetOwnVal(CostType type) {
    switch (CategoryOf(type)) {
        case CostCategory::None:
            return 0;
        case CostCategory::Gold:
            return UserProfile::Inst()->Gold();
        case CostCategory::Diamond:
            return UserProfile::Inst()->Diamond();
        case CostCategory::PrototypeModules:
            return PartsRecordMgr::Inst()->GetPartNum(type);
        // Parts, Chip and MysteriousMat share this record.
        default:
            return RawMatRecordMgr::Inst()->GetRawMatNum(type);
    }
}

// Sets a single amount without telling listeners; the overload for a Rest calls this for each type
// and then sends the message.
void CostHelper::RefreshMoney(CostType type, int amount) {
    switch (CategoryOf(type)) {
        case CostCategory::None:
            return Debugger::LogErrorFormat("资源未定义: {0}", type);
        case CostCategory::Gold:
            return UserProfile::Inst()->SetGold(amount);
        case CostCategory::Diamond:
            return UserProfile::Inst()->SetDiamond(amount);
        case CostCategory::PrototypeModules:
            return PartsRecordMgr::Inst()->SetPartNum(type, amount);
        default:
            return RawMatRecordMgr::Inst()->SetRawMatNum(type, amount);
    }
}

bool CostHelper::IsMoneyEnough(const std::vector<Cost>& costs, bool tryUseDiamonds) {
    const auto missing = MissingCost(costs);
    if (std::ranges::all_of(missing, [](const Cost& cost) { return cost.costValue <= 0; })) return true;
    if (!tryUseDiamonds) return false;
    // Diamonds that are a part of the price can't replace anything else.
    double diamonds = 0;
    // MissingCost keeps the order, so missing[i] belongs to costs[i]. With 10 diamonds in the
    // price and 300 A1 missing at 100 A1 per diamond, the player must own 10 + 3 = 13 diamonds.
    // The sum is a double because several large amounts could overflow an int.
    for (size_t i = 0; i < costs.size(); ++i)
        diamonds += costs[i].costType == CostType::diamond
                        ? costs[i].costValue
                        : CalDiamondForMissing(missing[i].costType, missing[i].costValue);
    return diamonds <= GetOwnVal(CostType::diamond);
}

bool CostHelper::IsMoneyEnough(const Cost& cost, bool tryUseDiamonds) {
    return IsMoneyEnough(std::vector{cost}, tryUseDiamonds);
}

bool CostHelper::IsMoneyEnough(CostType type, int amount, bool tryUseDiamonds) {
    return IsMoneyEnough(Cost{type, amount}, tryUseDiamonds);
}

// With 100 gold owned, costs of 80 and 50 gold give -20 and 30, as the first leaves 20 in the Rest
// for the second. Comparing each cost with the full 100 would find nothing missing.
std::vector<Cost> CostHelper::MissingCost(const std::vector<Cost>& costs) {
    Rest rest;
    std::vector<Cost> missing;
    for (const Cost& cost : costs) {
        missing.push_back({cost.costType, cost.costValue - GetRestVal(rest, cost.costType)});
        ReduceFromRest(rest, cost.costType, cost.costValue);
    }
    return missing;
}

int CostHelper::CalDiamondForMissing(CostType type, int missing) {
    if (missing < 1) return 0;
    if (type == CostType::diamond) return missing;
    const auto* found = Find(Rates, type);
    const float rate = found ? UtilArgs::Inst()->**found : 0;
    // Part of a diamond counts as a whole one: 101 missing at 100 per diamond take 2. A type that
    // has no rate above 0 is Unpayable, as is AX, which Rates lacks.
    return rate > 0 ? CastHelper::Float2Int(std::ceil(static_cast<float>(missing) / rate)) : Cost::Unpayable;
}

int CostHelper::CalDiamondForMissing(const std::vector<Cost>& missing) {
    double diamonds = 0;
    for (const Cost& cost : missing) diamonds += CalDiamondForMissing(cost.costType, cost.costValue);
    return CastHelper::Double2Int(diamonds);
}

// Take 50 gold and 20 diamonds owned, a price of 80 gold and 5 diamonds, and 10 gold per diamond.
// 30 gold are missing, so the Rest ends with 0 gold and 20 - 5 - 3 = 12 diamonds. The result is 50
// gold and 8 diamonds, with one entry per type even if the price names a type twice.
std::vector<Cost> CostHelper::ConsumeCost(const std::vector<Cost>& costs) {
    const auto missing = MissingCost(costs);
    GA::GameAnalysis::ConsumeCurrency_Exchange(missing);
    Rest rest;
    for (const Cost& cost : costs) ReduceFromRest(rest, cost.costType, cost.costValue);
    if (const int diamonds = CalDiamondForMissing(missing); diamonds > 0)
        ReduceFromRest(rest, CostType::diamond, diamonds);
    std::vector<Cost> taken;
    // This must run before RefreshMoney, while GetOwnVal still returns the amounts before the
    // payment.
    for (const auto& [type, left] : rest) taken.push_back({type, GetOwnVal(type) - left});
    RefreshMoney(rest);
    return taken;
}

void CostHelper::IncreaseMoney(const std::vector<Cost>& costs) {
    Rest rest;
    // Taking away a negative amount adds it: 100 owned and a reward of 50 make 100 - (-50) = 150.
    for (const Cost& cost : costs) ReduceFromRest(rest, cost.costType, -cost.costValue);
    RefreshMoney(rest);
}

void CostHelper::IncreaseMoney(CostType type, int amount) { IncreaseMoney({Cost{type, amount}}); }

// The first request for a type copies the owned amount into the Rest, and later ones get what is
// left of it. A type that was asked for is therefore also written back by RefreshMoney.
int CostHelper::GetRestVal(Rest& rest, CostType type) {
    if (!rest.contains(type)) rest[type] = GetOwnVal(type);
    return rest[type];
}

void CostHelper::ReduceFromRest(Rest& rest, CostType type, int amount) {
    // The subtraction is done in double, since adding a large reward to a large amount could
    // overflow an int.
    const double left = static_cast<double>(GetRestVal(rest, type)) - amount;
    rest[type] = std::max(CastHelper::Double2Int(left), 0);
}

void CostHelper::RefreshMoney(const Rest& rest) {
    for (const auto& [type, amount] : rest) RefreshMoney(type, amount);
    // Sent after all amounts are set, so that listeners don't see a payment half done.
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
}

CostCategory CostHelper::GetCostCategory(CostType type) {
    const CostCategory category = CategoryOf(type);
    if (category == CostCategory::None) Debugger::LogErrorFormat("{0} not define", type);
    return category;
}

CostType CostHelper::ConvertCostType(const Text& name) {
    const EnumValue* type = EnumInfo::Of(typeid(CostType))->FindName(name, false);
    return type ? static_cast<CostType>(type->value) : CostType::none;
}

// The long names are also names in CostType, so ConvertCostType can take the result.
Text CostHelper::UnifyCostTypeName(const Text& name) {
    return name == "JB" ? "gold" : name == "ZS" ? "diamond" : name == "XP" ? "T1" : name;
}

CostType CostHelper::ExchangeTarget(CostType source) {
    const CostType* target = Find(Exchanges, source);
    return target ? *target : CostType::none;
}

bool CostHelper::CanExchangeOtherCostType(CostType type) {
    return ExchangeTarget(type) != CostType::none && GetOwnVal(type) >= ExchangeValue();
}

// With 37 A1 owned, received is 37 / 10 = 3 A2 and given is 30, so 7 would stay. On false, target
// is none and both numbers are 0. This only calculates; the records don't change.
bool CostHelper::CanExchangeValue(CostType source, CostType& target, int& given, int& received) {
    const bool canExchange = CanExchangeOtherCostType(source);
    target = canExchange ? ExchangeTarget(source) : CostType::none;
    received = canExchange ? GetOwnVal(source) / ExchangeValue() : 0;
    given = received * ExchangeValue();
    return canExchange;
}
