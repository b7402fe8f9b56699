#pragma once

#include "engine/core/Text.h"

struct MarketRecItem;

/// How pages show what an offer of the market brings.
struct MarketGoods {
    engine::Text name;
    engine::Text icon;
    engine::Text background;

    explicit MarketGoods(const MarketRecItem& offer);
};
