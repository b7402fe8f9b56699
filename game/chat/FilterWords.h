#pragma once

#include <vector>

#include "engine/assets/Bundle.h"

/// The words that no player may write: `Words = ["…"]` in assets/filterwords/. It is a bundle of its own, so
/// that an update can add to them at any time.
class FilterWords : public engine::Asset {
public:
    std::vector<engine::Text> Words;
};
