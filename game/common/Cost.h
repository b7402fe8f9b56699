#pragma once

#include "engine/data/Format.h"
#include "game/common/CastHelper.h"

/// The currencies and resources in which prices and rewards are counted.
enum class CostType {
    none,
    gold,
    diamond,
    A1,
    A2,
    A3,
    B1,
    B2,
    B3,
    C1,
    C2,
    C3,
    D1,
    D2,
    D3,
    AX,
    T1,
    P1,
    P2,
    P3,
    P4,
    P5,
    P6,
    P7,
    P8
};

/// An amount of one currency or resource: `Cost{CostType::gold, 300}`.
struct Cost {
    CostType costType = CostType::none;
    int costValue = 0;

    /// The price of things that are not for sale.
    static const Cost None;
    static const Cost Free;
    /// Stands for a price that the tables lack.
    static constexpr int Unpayable = 999999;

    /// The amount times the factor, rounded up.
    Cost Scaled(float factor) const {
        return {costType, ZQ::CastHelper::Float2Int(std::ceil(static_cast<float>(costValue) * factor))};
    }

    engine::Text ToString() const {
        return engine::Format("[Cost: costType={0}, costValue={1}]", costType, costValue);
    }
    friend bool operator==(const Cost&, const Cost&) = default;
};

inline constexpr Cost Cost::None{CostType::none, std::numeric_limits<int>::max()};
inline constexpr Cost Cost::Free{CostType::gold, 0};
