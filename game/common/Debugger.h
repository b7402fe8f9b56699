/*
 * Filters messages by a set of level bits before they reach the engine's log. The plain and Format
 * methods test their bit and go through Write, which splits long messages; the Forever methods
 * skip the test but still use Write. The EO_ methods and LogException hand over to engine::Log
 * directly. The level is shared by the whole program and can be changed at any time.
 */
#pragma once

#include "engine/core/Log.h"
#include "engine/data/Format.h"

/// Writes messages to the log, each kind only while its level is switched on.
class Debugger {
public:
    // Levels are bits to be combined, not steps of a scale: 5 switches on messages and errors but
    // not warnings, and 15 is 1 + 2 + 4 + 8. A new level needs the next free bit, 16, and a larger
    // LOGLEVEL_ALL.
    static constexpr int LOGLEVEL_NONE = 0;
    static constexpr int LOGLEVEL_LOG = 1;
    static constexpr int LOGLEVEL_WARNING = 2;
    static constexpr int LOGLEVEL_ERROR = 4;
    static constexpr int LOGLEVEL_EXCEPTION = 8;
    static constexpr int LOGLEVEL_ALL = 15;

    static int LogLevel() { return _logLevel; }                      // for scripts
    static void SetLogLevel(int logLevel) { _logLevel = logLevel; }  // for scripts

    static void Log(std::string_view message) {
        if (IsOn(LOGLEVEL_LOG)) Write(engine::LogType::Log, message);
    }
    static void LogWarning(std::string_view message) {
        if (IsOn(LOGLEVEL_WARNING)) Write(engine::LogType::Warning, message);
    }
    static void LogError(std::string_view message) {
        if (IsOn(LOGLEVEL_ERROR)) Write(engine::LogType::Error, message);
    }
    /// For scripts.
    static void LogException(const std::exception& exception) {
        // Exceptions have a bit of their own, so LOGLEVEL_ERROR doesn't switch them on.
        if (IsOn(LOGLEVEL_EXCEPTION)) engine::Log::Exception(exception);
    }

    // The text is only put together when it is written.
    template <class... Args>
    static void LogFormat(std::string_view format, const Args&... args) {
        // Testing the level first saves the formatting, but the caller has already worked out the
        // arguments.
        if (IsOn(LOGLEVEL_LOG)) Write(engine::LogType::Log, engine::Format(format, args...));
    }
    template <class... Args>
    static void LogWarningFormat(std::string_view format, const Args&... args) {
        if (IsOn(LOGLEVEL_WARNING)) Write(engine::LogType::Warning, engine::Format(format, args...));
    }
    template <class... Args>
    static void LogErrorFormat(std::string_view format, const Args&... args) {
        if (IsOn(LOGLEVEL_ERROR)) Write(engine::LogType::Error, engine::Format(format, args...));
    }

    // These write at every level.
    static void LogForever(std::string_view message) { Write(engine::LogType::Log, message); }
    template <class... Args>
    static void LogFormatForever(std::string_view format, const Args&... args) {
        Write(engine::LogType::Log, engine::Format(format, args...));
    }

    // These write at every level, and never split the message.
    template <class T>
    static void EO_Log(const T& msg) {
        // The message goes in as an argument, not as the format, so braces inside it are not taken
        // for placeholders. This also lets any type that Format accepts be logged.
        EO_LogFormat("{0}", msg);
    }
    template <class T>
    static void EO_LogWarning(const T& msg) {
        EO_LogWarningFormat("{0}", msg);
    }
    template <class T>
    static void EO_LogError(const T& msg) {
        EO_LogErrorFormat("{0}", msg);
    }
    template <class... Args>
    static void EO_LogFormat(std::string_view format, const Args&... args) {
        engine::Log::Info(engine::Format(format, args...));
    }
    template <class... Args>
    static void EO_LogWarningFormat(std::string_view format, const Args&... args) {
        engine::Log::Warning(engine::Format(format, args...));
    }
    template <class... Args>
    static void EO_LogErrorFormat(std::string_view format, const Args&... args) {
        engine::Log::Error(engine::Format(format, args...));
    }
    static void EO_LogException(const std::exception& e) { engine::Log::Exception(e); }  // for scripts

    /// The pieces in which a long message is written on Android, which cuts long entries.
    static std::vector<std::string_view> SplitLongMessage(std::string_view message);

private:
    static bool IsOn(int level) { return (_logLevel & level) != 0; }
    static void Write(engine::LogType type, std::string_view message);

    // Until SetLogLevel is called, plain messages, warnings and exceptions are dropped.
    inline static int _logLevel = LOGLEVEL_ERROR;
};
