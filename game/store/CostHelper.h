#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/Cost.h"

/// Groups of currencies and resources.
enum class CostCategory { None, Gold, Diamond, Parts, Chip, MysteriousMat, PrototypeModules };

/// Knows how much the player owns of each currency and resource, whichever record has it, and takes payments.
/// It only changes the records on the device; the caller has to tell the server.
class CostHelper {
public:
    static int GetOwnVal(CostType type);
    /// Sets how much the player owns.
    static void RefreshMoney(CostType type, int amount);

    /// Whether the player can pay all costs together. Diamonds can replace what is missing of other
    /// resources.
    static bool IsMoneyEnough(const std::vector<Cost>& costs, bool tryUseDiamonds = false);
    static bool IsMoneyEnough(const Cost& cost, bool tryUseDiamonds = false);
    static bool IsMoneyEnough(CostType type, int amount, bool tryUseDiamonds = false);
    /// How much is missing for each cost; 0 or less when there is enough.
    static std::vector<Cost> MissingCost(const std::vector<Cost>& costs);
    /// How many diamonds replace the missing amount.
    static int CalDiamondForMissing(CostType type, int missing);
    static int CalDiamondForMissing(const std::vector<Cost>& missing);

    /// Takes a price, and diamonds in place of missing resources. Call IsMoneyEnough first. Returns what was
    /// taken.
    static std::vector<Cost> ConsumeCost(const std::vector<Cost>& costs);
    static void IncreaseMoney(const std::vector<Cost>& costs);
    static void IncreaseMoney(CostType type, int amount);

    /// What is left of each resource while a list of costs is summed up.
    using Rest = engine::OrderedMap<CostType, int>;
    static int GetRestVal(Rest& rest, CostType type);
    /// Takes an amount away, but leaves at least 0.
    static void ReduceFromRest(Rest& rest, CostType type, int amount);
    static void RefreshMoney(const Rest& rest);

    /// The group of a currency. None, and an error in the log, for other types.
    static CostCategory GetCostCategory(CostType type);
    /// The type with exactly this name; CostType::none for other names.
    static CostType ConvertCostType(const engine::Text& name);
    /// The long name of a reward: "gold" for "JB". Other names stay as they are.
    static engine::Text UnifyCostTypeName(const engine::Text& name);

    /// How many parts can be exchanged for one of the next grade.
    static constexpr int ExchangeValue() { return 10; }
    /// The next grade of a part; none for other resources.
    static CostType ExchangeTarget(CostType source);
    static bool CanExchangeOtherCostType(CostType type);
    /// The exchange of all that the player has: how many he gives, and what he gets for them. False when he
    /// has too few.
    static bool CanExchangeValue(CostType source, CostType& target, int& given, int& received);
};
