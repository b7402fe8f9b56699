#include "engine/core/Log.h"

#include <algorithm>
#include <cstdio>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {
namespace {

struct Message {
    LogType type;
    std::string text;
    std::string stack;
};

struct State {
    std::mutex mutex;
    std::thread::id mainThread = std::this_thread::get_id();
    bool enabled = true;
    LogType filter = LogType::Log;
    std::vector<Log::Listener> listeners;
    std::vector<Message> fromWorkers;
};

State& Current() {
    static State state;
    return state;
}

const char* Prefix(LogType type) {
    switch (type) {
        case LogType::Error:
            return "error: ";
        case LogType::Assert:
            return "assert: ";
        case LogType::Warning:
            return "warning: ";
        case LogType::Exception:
            return "exception: ";
        case LogType::Log:
            return "";
    }
    return "";
}

void Tell(const Message& message) {
    const auto listeners = Current().listeners;
    for (const auto& listener : listeners)
        if (listener.IsAlive()) listener(message.text, message.stack, message.type);
}

}  // namespace

void Log::Info(std::string_view text, const Shared* context) { Write(LogType::Log, text, {}, context); }
void Log::Warning(std::string_view text, const Shared* context) {
    Write(LogType::Warning, text, {}, context);
}
void Log::Error(std::string_view text, const Shared* context) { Write(LogType::Error, text, {}, context); }
void Log::Exception(const std::exception& error, const Shared* context) {
    Write(LogType::Exception, error.what(), error.what(), context);
}

void Log::Write(LogType type, std::string_view text, std::string_view stack, const Shared*) {
    State& state = Current();
    if (!state.enabled || (type != LogType::Exception && type > state.filter)) return;
    std::fprintf(stderr, "%s%.*s\n", Prefix(type), static_cast<int>(text.size()), text.data());
    Message message{type, std::string(text), std::string(stack)};
    if (std::this_thread::get_id() == state.mainThread) return Tell(message);
    std::lock_guard lock(state.mutex);
    state.fromWorkers.push_back(std::move(message));
}

void Log::SetEnabled(bool enabled) { Current().enabled = enabled; }
void Log::SetFilter(LogType most) { Current().filter = most; }

void Log::AddListener(Listener listener) { Current().listeners.push_back(std::move(listener)); }
void Log::RemoveListener(const Listener& listener) { std::erase(Current().listeners, listener); }

void Log::Deliver() {
    std::vector<Message> messages;
    {
        std::lock_guard lock(Current().mutex);
        messages.swap(Current().fromWorkers);
    }
    for (const Message& message : messages) Tell(message);
}

}  // namespace engine
