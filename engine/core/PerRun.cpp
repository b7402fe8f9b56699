#include "engine/core/PerRun.h"

#include <vector>

namespace engine {
namespace {

std::vector<std::function<void()>>& Resets() {
    static std::vector<std::function<void()>> resets;
    return resets;
}

}  // namespace

void RunEnd::Add(std::function<void()> reset) { Resets().push_back(std::move(reset)); }

void RunEnd::Reach() {
    for (const auto& reset : Resets()) reset();
}

}  // namespace engine
