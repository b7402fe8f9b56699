#include "game/player/RecordNews.h"

#include <optional>
#include <vector>

#include "game/common/Messenger.h"

using namespace engine;

namespace {

/// None while no answer is being read.
PerRun<std::optional<std::vector<GameEvent<>>>> waiting;

}  // namespace

void RecordNews::Tell(GameEvent<> event) {
    *waiting ? (*waiting)->push_back(event) : Messenger::Broadcast(event);
}

void RecordNews::TellAfter(const std::function<void()>& import) {
    if (*waiting) return import();  // it is a part of another answer
    waiting->emplace();
    Contain(import);
    const auto events = std::exchange(*waiting, std::nullopt);
    for (const auto event : *events) Contain([=] { Messenger::Broadcast(event); });
}
