#pragma once

#include <string>
#include <vector>

#include "engine/core/Error.h"
#include "engine/core/Log.h"

/// The errors that the log has had since this object exists. Those of broken connections don't count, since
/// the pilots break them themselves.
class LogErrors {
public:
    LogErrors() { engine::Log::AddListener(_hear); }
    ~LogErrors() { engine::Log::RemoveListener(_hear); }
    LogErrors(const LogErrors&) = delete;

    /// It is an error when there was one.
    void Check() const {
        if (!_errors.empty()) throw engine::Error("the log has an error: " + _errors.front());
    }

private:
    std::vector<std::string> _errors;
    const engine::Log::Listener _hear = [this](const std::string& text, const std::string&,
                                               engine::LogType type) {
        const bool isFault = type == engine::LogType::Error || type == engine::LogType::Exception;
        if (isFault && !text.starts_with("www error")) _errors.push_back(text);
    };
};
