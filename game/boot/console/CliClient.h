#pragma once

#include <thread>

#include "engine/core/PerRun.h"
#include "engine/scene/Component.h"
#include "game/boot/console/Job.h"

namespace CLI {

/// Connects the game to a console that runs elsewhere, and runs the lines that come from there.
class CliClient : public engine::Component {
public:
    /// Runs the lines. Without it each line is answered with an error.
    ExecuteJob Executer;

    /// Starts the client, which stays when scenes change. When there is one already, it is returned, whatever
    /// the arguments are.
    static CliClient* TryInstall(const engine::Text& ip, int port, const engine::Text& greeting,
                                 const engine::Text& eof);
    static void Uninstall();
    static bool Connected();

    void OnDestroyed() override;

private:
    engine::Routine Connect(engine::Text ip, int port, engine::Text greeting, engine::Text eof);
    void Read(const engine::Text& eof);

    inline static engine::PerRun<engine::Ref<CliClient>> _instance;
    std::shared_ptr<const engine::TcpConnection::LineHandler> _handler;
    engine::Ref<engine::TcpConnection> _connection;
    std::jthread _reader;
};

}  // namespace CLI
