#include "game/boot/console/CliClient.h"

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/scene/SceneObject.h"
#include "engine/threads/Workers.h"

using namespace engine;

namespace CLI {

CliClient* CliClient::TryInstall(const Text& ip, int port, const Text& greeting, const Text& eof) {
    if (*_instance) return *_instance;
    SceneObject* object = SceneObject::Create("CLIClient (Singleton)");
    object->KeepAcrossScenes();
    *_instance = object->Add<CliClient>();
    (*_instance)->Connect(ip, port, greeting, eof);
    return *_instance;
}

void CliClient::Uninstall() {
    if (*_instance) (*_instance)->Object()->DestroyNow();
}

bool CliClient::Connected() {
    return *_instance && (*_instance)->_connection && (*_instance)->_connection->IsOpen();
}

void CliClient::Connect(const Text& ip, int port, const Text& greeting, const Text& eof) {
    const auto open = [=] { return TcpConnection::Open(ip, port); };
    Workers::Run(open, [=, self = Ref<CliClient>(this)](const Ref<TcpConnection>& connection) {
        if (!self) return;
        if (!connection) return Log::Error(Format("no console at {0}:{1}", ip, port));
        self->_connection = connection;
        connection->Write(greeting + eof);
        self->Read(eof);
    });
}

void CliClient::Read(const Text& eof) {
    _handler = std::make_shared<TcpConnection::LineHandler>(
        [this, eof](const auto& connection, const std::string& line) {
            Job{connection, Trim(line)}.Run(Executer, eof);
        });
    _reader = std::jthread([connection = _connection, handler = std::weak_ptr(_handler), eof] {
        TcpConnection::ReadLines(connection, handler, eof);
        connection->Close();
    });
}

void CliClient::OnDestroyed() {
    _handler = nullptr;
    if (_connection) _connection->Close();
}

}  // namespace CLI
