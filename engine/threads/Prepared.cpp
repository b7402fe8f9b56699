#include "engine/threads/Prepared.h"

#include "engine/threads/Workers.h"

namespace engine {

void Preparations::Begin(std::function<void()> work, std::function<void()> done) {
    ++_count;
    const auto run = [work = std::move(work)] { return work(), true; };
    Workers::Run(run, [done = std::move(done)](bool) {
        --_count;
        done();
    });
}

}  // namespace engine
