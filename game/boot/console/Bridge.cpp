/*
 * Keeps one TCP server for the console across scene changes. Each line that arrives becomes a Job,
 * which runs with the current Executer and answers on the same connection.
 */
#include "game/boot/console/Bridge.h"

#include "engine/data/Texts.h"
#include "engine/scene/SceneObject.h"

using namespace engine;

namespace CLI {
namespace {

/// Whether the line comes from a web browser: pages can send lines to any port of this machine.
bool IsOfBrowser(std::string_view line) {
    // Only the first line matters: a request starts with one such as "GET / HTTP/1.1".
    const Text first = Trim(line.substr(0, line.find('\n')));
    return first.Str().ends_with(" HTTP/1.1") || first.Str().ends_with(" HTTP/1.0");
}

}  // namespace

Bridge* Bridge::TryInstall(int initialPort, TcpOptions options) {
    if (*_instance) return *_instance;
    SceneObject* object = SceneObject::Create("CLI (Singleton)");
    object->KeepAcrossScenes();
    *_instance = object->Add<Bridge>();
    // A failure to listen is contained here, so callers still get a bridge, with Port() at 0.
    Contain([&] { (*_instance)->Listen(initialPort, std::move(options)); });
    return *_instance;
}

void Bridge::Uninstall() {
    if (*_instance) (*_instance)->Object()->DestroyNow();
}

void Bridge::Listen(int port, TcpOptions options) {
    // The line end is copied into the handler because the options are moved away below.
    const auto run = [this, eof = options.lineEnd](const auto& connection, const std::string& line) {
        if (IsOfBrowser(line)) connection->Close();
        // A connection that was closed just above fails this check, so its line is not run.
        if (connection->IsOpen()) Job{connection, Trim(line)}.Run(Executer, eof);
    };
    _server = std::make_unique<TcpServer>(port, run, std::move(options));
}

}  // namespace CLI
