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
    // A value that goes may be the first to need another.
    for (size_t i = 0; i < Resets().size(); ++i) {
        const auto reset = Resets()[i];
        reset();
    }
}

}  // namespace engine
