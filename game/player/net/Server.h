#pragma once

#include "engine/data/Json.h"
#include "game/player/net/ServerHelper.h"

/// What the player does goes through here to the game server. Most of it is done on the device first and
/// waits, here and on the disk, until something needs an answer at once and takes it along.
class Server : public MonoSingleton<Server> {
public:
    /// False when it is refused, or no such request exists.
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
    int64_t _lastTime = 0;
};
