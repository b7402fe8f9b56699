#pragma once

#include <string>
#include <vector>

#include "engine/core/Log.h"

/// Notes what the log says as long as it exists: everything, only what is no plain information, or only
/// errors.
class LogNotes {
public:
    enum Wanted { Everything, Complaints, Errors };

    LogNotes(std::vector<std::string>& notes, Wanted wanted)
        : _listener([&notes, wanted](const std::string& text, const std::string&, engine::LogType type) {
              const bool isError = type == engine::LogType::Error || type == engine::LogType::Exception;
              const bool isComplaint = type != engine::LogType::Log;
              if (wanted == Everything || (wanted == Errors ? isError : isComplaint)) notes.push_back(text);
          }) {
        engine::Log::AddListener(_listener);
    }
    ~LogNotes() { engine::Log::RemoveListener(_listener); }
    LogNotes(const LogNotes&) = delete;

private:
    const engine::Log::Listener _listener;
};
