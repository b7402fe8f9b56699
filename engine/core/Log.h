#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "engine/core/Callable.h"
#include "engine/core/RunningCall.h"

namespace engine {

enum class LogType { Error, Assert, Warning, Log, Exception };

/// The log. A message names its context: "no such plane (Hangar/Planes)". Those of worker threads reach the
/// listeners on the main thread with the next frame.
class Log {
public:
    using Listener = Callable<void(const std::string& text, const std::string& stack, LogType type)>;

    static void Info(std::string_view text, const Shared* context = nullptr);
    static void Warning(std::string_view text, const Shared* context = nullptr);
    static void Error(std::string_view text, const Shared* context = nullptr);
    static void Exception(const std::exception& error, const Shared* context = nullptr);
    /// Logs whatever was thrown. It must be called in a catch block.
    static void Caught(const Shared* context = nullptr);
    static void Write(LogType type, std::string_view text, std::string_view stack = {},
                      const Shared* context = nullptr);

    static void SetEnabled(bool enabled);
    /// Messages of a type above the filter's are dropped; all but exceptions follow it.
    static void SetFilter(LogType most);

    static void AddListener(Listener listener);
    static void RemoveListener(const Listener& listener);
};

/// Runs a callback so that an error ends only that callback: it is logged and false comes back. The name is
/// what a crash calls it.
template <class F>
bool Contain(F&& callback, const Shared* context = nullptr, const char* name = "a callback") {
    try {
        const RunningCall call(context, name);
        callback();
        return true;
    } catch (...) {
        Log::Caught(context);
        return false;
    }
}

}  // namespace engine
