#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

namespace ZQ {

/// Conversions with which scripts say which type of number they mean. Fractions are cut off.
class CastHelper {
public:
    static float PassFloat(float value) { return value; }
    static int PassInt(int value) { return value; }
    static double PassDouble(double value) { return value; }
    static int Float2Int(float value) { return Double2Int(value); }
    /// Converts a number. One that is too large becomes the largest possible one.
    static int Double2Int(double value) {
        using Limits = std::numeric_limits<int>;
        return std::isnan(value) ? 0
                                 : static_cast<int>(std::clamp<double>(value, Limits::min(), Limits::max()));
    }
    static float Int2Float(int value) { return static_cast<float>(value); }
    static double Int2Double(int value) { return value; }
};

}  // namespace ZQ
