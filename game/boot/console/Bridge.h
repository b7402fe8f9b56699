#pragma once

#include <memory>

#include "engine/core/PerRun.h"
#include "engine/net/TcpServer.h"
#include "engine/scene/Component.h"
#include "game/boot/console/Job.h"

namespace CLI {

/// The console's end in the game: clients connect to it, and each of their lines is run and answered.
class Bridge : public engine::Component {
public:
    /// Runs the lines; without it they are answered with an error.
    ExecuteJob Executer;

    /// There is one: while it exists, it is what comes back, whatever the arguments. It stays across scenes.
    static Bridge* TryInstall(int initialPort, engine::TcpOptions options);
    static void Uninstall();

    /// Where it listens; 0 when it could not.
    int Port() const { return _server ? _server->Port() : 0; }

    void OnDestroyed() override { _server = nullptr; }

private:
    void Listen(int port, engine::TcpOptions options);

    inline static engine::PerRun<engine::Ref<Bridge>> _instance;
    std::unique_ptr<engine::TcpServer> _server;
};

}  // namespace CLI
