#pragma once

#include <thread>

#include "engine/core/PerRun.h"
#include "engine/scene/Component.h"
#include "game/boot/console/Job.h"

namespace CLI {

/// The other way round: the game connects to a console elsewhere and runs the lines that come from there.
class CliClient : public engine::Component {
public:
    /// Runs the lines; without it they are answered with an error.
    ExecuteJob Executer;

    /// There is one: while it exists, it is what comes back, whatever the arguments. It stays across scenes.
    static CliClient* TryInstall(const engine::Text& ip, int port, const engine::Text& greeting,
                                 const engine::Text& eof);
    static void Uninstall();
    static bool Connected();

    void OnDestroyed() override;

private:
    void Connect(const engine::Text& ip, int port, const engine::Text& greeting, const engine::Text& eof);
    void Read(const engine::Text& eof);

    inline static engine::PerRun<engine::Ref<CliClient>> _instance;
    std::shared_ptr<const engine::TcpConnection::LineHandler> _handler;
    engine::Ref<engine::TcpConnection> _connection;
    std::jthread _reader;
};

}  // namespace CLI
