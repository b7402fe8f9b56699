#include "game/boot/console/CliClient.h"

#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/scene/SceneObject.h"
#include "engine/threads/Job.h"

using namespace engine;

namespace CLI {

CliClient* CliClient::TryInstall(const Text& ip, int port, const Text& greeting, const Text& eof) {
    if (*_instance) return *_instance;
    SceneObject* object = SceneObject::Create("CLIClient (Singleton)");
    object->KeepAcrossScenes();
    *_instance = object->Add<CliClient>();
    (*_instance)->StartRoutine((*_instance)->Connect(ip, port, greeting, eof));
    return *_instance;
}

void CliClient::Uninstall() {
    if (*_instance) (*_instance)->Object()->DestroyNow();
}

bool CliClient::Connected() {
    return *_instance && (*_instance)->_connection && (*_instance)->_connection->IsOpen();
}

Routine CliClient::Connect(Text ip, int port, Text greeting, Text eof) {
    const auto opened = std::make_shared<Ref<TcpConnection>>();
    co_await engine::Job::RunApart([=] { *opened = TcpConnection::Open(ip, port); });
    _connection = *opened;
    if (!_connection) {
        Log::Error(Format("no console at {0}:{1}", ip, port));
        co_return;
    }
    _connection->Write(greeting + eof);
    Read(eof);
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
