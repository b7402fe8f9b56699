#pragma once

#include "engine/data/Format.h"

using Mistakes = std::vector<std::string>;

/// Collects the mistakes of a design table.
struct TableCheck {
    std::string file;
    Mistakes mistakes{};

    void Require(bool isRight, const engine::Text& row, const engine::Text& mistake) {
        if (!isRight) mistakes.push_back(engine::Format("{0}, {1}: {2}", file, row, mistake));
    }
};
