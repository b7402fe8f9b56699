#pragma once

#include <memory>

#include "engine/core/PerRun.h"
#include "engine/net/TcpServer.h"
#include "engine/scene/Component.h"
#include "game/boot/console/Job.h"

namespace CLI {

/// The console's server in the game: clients connect to it, and it runs and answers each of their lines.
class Bridge : public engine::Component {
public:
    /// Runs the lines. Without it each line is answered with an error.
    ExecuteJob Executer;

    /// Starts the server, which stays when scenes change. When there is one already, it is returned, whatever
    /// the arguments are.
    static Bridge* TryInstall(int initialPort, engine::TcpOptions options);
    static void Uninstall();

    /// The port on which the server listens; 0 when it could not start.
    int Port() const { return _server ? _server->Port() : 0; }

    void OnDestroyed() override { _server = nullptr; }

private:
    void Listen(int port, engine::TcpOptions options);

    inline static engine::PerRun<engine::Ref<Bridge>> _instance;
    std::unique_ptr<engine::TcpServer> _server;
};

}  // namespace CLI
