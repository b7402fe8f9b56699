/*
 * Keeps the script functions that listen to events in one list, in order of registration and apart
 * from Messenger's table of native listeners. An event sent by a script goes through Send, which
 * serves the native entry first and the scripts second; Messenger's own Send uses ScriptsHear and
 * TellScripts too. ScriptsHear belongs before TellScripts, since it drops the functions whose
 * script is unloaded.
 */
#include "game/common/MessengerExtensions.h"

#include "engine/core/PerRun.h"
#include "engine/script/LuaFunction.h"
#include "game/common/Messenger.h"

using namespace engine;

namespace {

struct Listener {
    Text event;
    Ref<LuaFunction> function;
};

PerRun<std::vector<Listener>> listeners;

bool IsUnloaded(const Listener& listener) { return listener.function->IsUnloaded(); }

}  // namespace

void MessengerExtensions::AddListener(const Text& event, const Ref<AnyFunction>& listener) {
    if (auto* function = dynamic_cast<LuaFunction*>(listener.Get())) listeners->push_back({event, function});
}

void MessengerExtensions::RemoveListener(const Text& event, const Ref<AnyFunction>& listener) {
    const auto* function = dynamic_cast<LuaFunction*>(listener.Get());
    const auto isThis = [&](const Listener& each) {
        return function && each.event == event && each.function->IsSameAs(*function);
    };
    // The search runs backwards, so of equal registrations the newest goes. A reverse iterator's
    // base is one place further on, hence the step: for a match at index 1, last.base() is index 2
    // and std::next(last).base() is index 1.
    const auto last = std::find_if(listeners->rbegin(), listeners->rend(), isThis);
    if (last != listeners->rend()) listeners->erase(std::next(last).base());
}

void MessengerExtensions::ClearScripts(std::string_view event) {
    std::erase_if(*listeners, [&](const Listener& listener) { return listener.event == event; });
}

bool MessengerExtensions::ScriptsHear(std::string_view event) {
    if (std::ranges::any_of(*listeners, IsUnloaded)) {
        const auto all = *listeners;  // their scripts end with the last of them, and may still do something
        std::erase_if(*listeners, IsUnloaded);
    }
    return std::ranges::any_of(*listeners, [&](const Listener& listener) { return listener.event == event; });
}

void MessengerExtensions::TellScripts(std::string_view event, const std::vector<Boxed>& payload) {
    const auto all = *listeners;  // they may add and remove some
    for (const auto& [name, function] : all)
        if (name == event) Contain([&] { function->Call(payload); });
}

void MessengerExtensions::Send(const Text& event, std::vector<Boxed> payload) {
    const auto found = Messenger::EventTable().find(event.Str());
    // A wrong number of values throws here, and then no script hears the event.
    if (found != Messenger::EventTable().end()) found->second->Broadcast(payload);
    if (ScriptsHear(event)) TellScripts(event, payload);
}
