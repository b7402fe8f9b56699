/*
 * Converts a boost's period to and from text, and computes its end as start plus sustain.
 */
#include "game/equipment/PremiumPeriod.h"

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "game/common/ValueConversion.h"

using namespace engine;

PremiumPeriod PremiumPeriod::Parse(const Text& text) {
    const auto parts = Split(text, '@');
    return {NumberIn<double>(parts[0]), parts.size() == 2 ? NumberIn<double>(parts[1]) : 0};
}

Text PremiumPeriod::ToString() const { return Format("{0:F0}@{1:F0}", sustain, start); }

double PremiumPeriod::TimeLeft(double now) const { return std::max(start + sustain - now, 0.0); }

// A period of 60 from 100, prolonged by 30 at 130, becomes 90 from 100. At 200 it is over and
// becomes 30 from 200.
void PremiumPeriod::Prolong(double seconds, double now) {
    *this = TimeLeft(now) > 0 ? PremiumPeriod{sustain + seconds, start} : PremiumPeriod{seconds, now};
}
