/*
 * Filters messages, prints them to stderr and hands them to the listeners. The logging methods end
 * in Write, which prints on the calling thread but leaves Tell to the main thread, by a posted
 * task if needed. Switch and filter are atomic for that reason; the listener list has no lock, so
 * change it on the main thread only.
 */
#include "engine/core/Log.h"

#include <atomic>
#include <cstdio>
#include <vector>

#include "engine/threads/MainThread.h"

namespace engine {
namespace {

struct Message {
    LogType type;
    std::string text;
    std::string stack;
};

std::atomic<bool> enabled = true;
std::atomic<LogType> filter = LogType::Log;

std::vector<Log::Listener>& Listeners() {
    static std::vector<Log::Listener> listeners;
    return listeners;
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

/// Tells the listeners. Messages that a listener logs itself are only printed, since this would never end
/// otherwise.
void Tell(const Message& message) {
    static bool telling = false;
    if (telling) return;
    telling = true;
    // The copy lets a listener add or remove others meanwhile. Contain keeps an error from
    // skipping the reset of the flag, after which no listener would be told again.
    for (const auto& listener : std::vector(Listeners()))
        if (listener.IsAlive()) Contain([&] { listener(message.text, message.stack, message.type); });
    telling = false;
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

void Log::Caught(const Shared* context) {
    try {
        // Throws the caught exception again to find its type; outside a catch block this would end
        // the program.
        throw;
    } catch (const std::exception& error) {
        Exception(error, context);
    } catch (...) {
        Write(LogType::Exception, "something that is no error was thrown", {}, context);
    }
}

void Log::Write(LogType type, std::string_view text, std::string_view stack, const Shared* context) {
    // Types compare by their order in the enum: the filter Warning drops Log but keeps Error and
    // Assert. Exception comes last there, so it needs its own exemption.
    if (!enabled || (type != LogType::Exception && type > filter)) return;
    // Text and context name are copied now, as both may be gone when a posted task runs.
    Message message{type, std::string(text), std::string(stack)};
    const std::string place = context ? context->LogName() : "";
    if (!place.empty()) message.text += " (" + place + ")";
    std::fprintf(stderr, "%s%s\n", Prefix(type), message.text.c_str());
    if (MainThread::IsCurrent())
        Tell(message);
    else
        MainThread::Post([message] { Tell(message); });
}

void Log::SetEnabled(bool enable) { enabled = enable; }
void Log::SetFilter(LogType most) { filter = most; }

void Log::AddListener(Listener listener) { Listeners().push_back(std::move(listener)); }
// Erases every equal listener, even if it was added twice.
void Log::RemoveListener(const Listener& listener) { std::erase(Listeners(), listener); }

}  // namespace engine
