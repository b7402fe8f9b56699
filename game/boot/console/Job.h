#pragma once

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/net/TcpConnection.h"

namespace CLI {

/// An answer to a client.
struct Result {
    engine::LogType _logType;
    engine::Text _msg;

    static Result Success(engine::Text text) { return {engine::LogType::Log, std::move(text)}; }
    static Result Error(engine::Text text) { return {engine::LogType::Error, std::move(text)}; }

    /// The message, below a line with the time and its kind.
    engine::Text ToString() const;
};

using ExecuteJob = engine::Callable<Result(const struct Job&)>;

/// A received line, without blanks at its ends, and the connection that gets the answer.
struct Job {
    engine::Ref<engine::TcpConnection> Stream;
    engine::Text Data;

    /// Runs the line and answers it. An error is logged, and its message is the answer. The arguments are
    /// copies, since a line may end its own console.
    void Run(ExecuteJob execute, engine::Text eof) const;
};

}  // namespace CLI
