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
    // The destructor of a value may create another one, so the list can grow meanwhile.
    for (size_t i = 0; i < Resets().size(); ++i) {
        const auto reset = Resets()[i];
        reset();
    }
}

}  // namespace engine
