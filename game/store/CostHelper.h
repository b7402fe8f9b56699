#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/Cost.h"

/// What kinds of costs have in common.
enum class CostCategory { None, Gold, Diamond, Parts, Chip, MysteriousMat, PrototypeModules };

/// What the player owns of each currency and resource, wherever it is kept, and what he can pay. All is done
/// on the device; whoever buys tells the server.
class CostHelper {
public:
    static int GetOwnVal(CostType type);
    /// Sets how much of it the player owns.
    static void RefreshMoney(CostType type, int amount);

    /// Several costs of one kind add up. Diamonds may stand in for what is missing of others.
    static bool IsMoneyEnough(const std::vector<Cost>& costs, bool tryUseDiamonds = false);
    static bool IsMoneyEnough(const Cost& cost, bool tryUseDiamonds = false);
    static bool IsMoneyEnough(CostType type, int amount, bool tryUseDiamonds = false);
    /// How much is missing of each cost; 0 or less when nothing is.
    static std::vector<Cost> MissingCost(const std::vector<Cost>& costs);
    /// How many diamonds stand in for it.
    static int CalDiamondForMissing(CostType type, int missing);
    static int CalDiamondForMissing(const std::vector<Cost>& missing);

    /// Takes a price, and diamonds for what is missing. Ask IsMoneyEnough first.
    static void ConsumeCost(const std::vector<Cost>& costs);
    static void IncreaseMoney(const std::vector<Cost>& costs);
    static void IncreaseMoney(CostType type, int amount);

    /// What is left of each kind while a list of costs is gone through.
    using Rest = engine::OrderedMap<CostType, int>;
    static int GetRestVal(Rest& rest, CostType type);
    /// Never below 0.
    static void ReduceFromRest(Rest& rest, CostType type, int amount);
    static void RefreshMoney(const Rest& rest);

    /// None, with a word in the log, for what is no currency.
    static CostCategory GetCostCategory(CostType type);
    /// The name must be exact; others give CostType::none.
    static CostType ConvertCostType(const engine::Text& name);
    /// "gold" for the short "JB" of rewards. Other names stay.
    static engine::Text UnifyCostTypeName(const engine::Text& name);

    /// So many parts can be exchanged for one of the next grade.
    static constexpr int ExchangeValue() { return 10; }
    /// The next grade of a part; none for all else.
    static CostType ExchangeTarget(CostType source);
    static bool CanExchangeOtherCostType(CostType type);
    /// For all that he has: what he gives, and what he gets for it. False when he has too few.
    static bool CanExchangeValue(CostType source, CostType& target, int& given, int& received);
};
