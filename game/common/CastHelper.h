#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

namespace ZQ {

/// Scripts say with these which kind of number they mean. Fractions are cut off.
class CastHelper {
public:
    static float PassFloat(float value) { return value; }
    static int PassInt(int value) { return value; }
    static double PassDouble(double value) { return value; }
    static int Float2Int(float value) { return Double2Int(value); }
    /// Too large a number becomes the nearest possible one.
    static int Double2Int(double value) {
        using Limits = std::numeric_limits<int>;
        return std::isnan(value) ? 0
                                 : static_cast<int>(std::clamp<double>(value, Limits::min(), Limits::max()));
    }
    static float Int2Float(int value) { return static_cast<float>(value); }
    static double Int2Double(int value) { return value; }
};

}  // namespace ZQ
