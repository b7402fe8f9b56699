#pragma once

#include "engine/core/Text.h"

struct GiftCodeExchangePeriod;

/// The gift codes of giftCodes.json, each with the period in which it is good.
class GiftCodes {
public:
    /// A code as the list has it, however it was typed.
    static engine::Text Unify(const engine::Text& typed);
    /// None when there is no such code.
    static const GiftCodeExchangePeriod* PeriodOf(const engine::Text& code);
};
