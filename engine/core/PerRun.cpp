#include "engine/core/PerRun.h"

#include <cstddef>
#include <vector>

namespace engine {
namespace {

struct Reset {
    void* value;
    void (*reset)(void* value);
};

std::vector<Reset>& Resets() {
    static std::vector<Reset> resets;
    return resets;
}

}  // namespace

void RunEnd::Add(void* value, void (*reset)(void* value)) { Resets().push_back({value, reset}); }

void RunEnd::Reach() {
    // The destructor of a value may create another one, so the list can grow meanwhile.
    for (size_t i = 0; i < Resets().size(); ++i) {
        const Reset next = Resets()[i];
        next.reset(next.value);
    }
}

}  // namespace engine
