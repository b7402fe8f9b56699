#pragma once

#include "engine/data/Json.h"
#include "game/player/net/ServerHelper.h"

/// Sends the player's requests to the game server. Those for which RPCModelClient has a method take effect on
/// the device first, and wait here and on the disk. All others need an answer: they leave at the end of the
/// frame, together with those that wait. So what the player does to his records in that frame belongs to
/// them, before the call or after it.
class Server : public MonoSingleton<Server> {
public:
    /// Takes a request. False when it is refused on the device.
    bool HandRequest(bool withMask, std::string_view method, const engine::Json::List& param);
    /// Sends the requests that wait, when the frame ends.
    void Flush();
    /// Reads the requests that the player's last run could not send. The login calls it before any request.
    void LoadRPCData();
    /// Forgets the player's requests. Those on the disk are sent when he plays again.
    void ClearRPCData();

    void OnApplicationPause(bool paused) override;
    void OnApplicationQuit() override;

protected:
    void Construct() override { helper = Object()->Add<ServerHelper>(); }

private:
    void CreateRPCData(bool isKept, std::string_view method, engine::Json::List param);
    void SaveRPCData(const std::string& data, bool isKept);
    int64_t NextTime();
    engine::Routine SendAtFrameEnd();
    void Send();

    engine::Ref<ServerHelper> helper;
    std::vector<std::string> RPCDatas;
    bool withMask = false;
    engine::Text _player;  // whose requests these are
    engine::Ref<RequestFile> _file;
    int64_t _lastTime = 0;
};
