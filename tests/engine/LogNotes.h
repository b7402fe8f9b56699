#pragma once

#include <string>
#include <vector>

#include "engine/core/Log.h"

/// Notes what the log says as long as it exists: everything, or only what is no plain information.
class LogNotes {
public:
    enum Wanted { Everything, Complaints };

    LogNotes(std::vector<std::string>& notes, Wanted wanted)
        : _listener([&notes, wanted](const std::string& text, const std::string&, engine::LogType type) {
              if (wanted == Everything || type != engine::LogType::Log) notes.push_back(text);
          }) {
        engine::Log::AddListener(_listener);
    }
    ~LogNotes() { engine::Log::RemoveListener(_listener); }
    LogNotes(const LogNotes&) = delete;

private:
    const engine::Log::Listener _listener;
};
