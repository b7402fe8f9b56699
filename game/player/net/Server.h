#pragma once

#include "engine/data/Json.h"
#include "game/player/net/ServerHelper.h"

/// What the player does goes through here to the game server. Requests that RPCModelClient has a method for
/// are done on the device first and wait, here and on the disk. All others need an answer: they are sent at
/// once and take along what waits.
class Server : public MonoSingleton<Server> {
public:
    /// False when it is refused here.
    bool HandRequest(bool withMask, std::string_view method, const engine::Json::List& param);
    /// Sends what waits.
    void Flush();
    /// For the login, before anything is asked: takes up what the player's last run could not send.
    void LoadRPCData();
    /// Forgets the player. What he has on the disk is sent when he plays again.
    void ClearRPCData();

    void OnApplicationPause(bool paused) override;
    void OnApplicationQuit() override;

protected:
    void Construct() override { helper = Object()->Add<ServerHelper>(); }
    void Release() override {}

private:
    void CreateRPCData(bool isKept, std::string_view method, engine::Json::List param);
    void SaveRPCData(const std::string& data, bool isKept);
    int64_t NextTime();

    engine::Ref<ServerHelper> helper;
    std::vector<std::string> RPCDatas;
    bool withMask = false;
    engine::Text _userId;  // whose they are
    engine::Ref<RequestFile> _file;
    int64_t _lastTime = 0;
};
