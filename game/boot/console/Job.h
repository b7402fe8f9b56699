#pragma once

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/net/TcpConnection.h"

namespace CLI {

/// A message to a client.
struct Result {
    engine::LogType _logType;
    engine::Text _msg;

    static Result Success(engine::Text text) { return {engine::LogType::Log, std::move(text)}; }
    static Result Error(engine::Text text) { return {engine::LogType::Error, std::move(text)}; }

    /// With the time and its kind in a line above.
    engine::Text ToString() const;
};

using ExecuteJob = engine::Callable<Result(const struct Job&)>;

/// A line that came in, without blanks at its ends, and the connection that gets the answer.
struct Job {
    engine::Ref<engine::TcpConnection> Stream;
    engine::Text Data;

    /// Answers in any case: an error is logged, and its message sent back. Takes copies, for a line may end
    /// its own console.
    void Run(ExecuteJob execute, engine::Text eof) const;
};

}  // namespace CLI
