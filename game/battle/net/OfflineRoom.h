#pragma once

#include "engine/scene/Time.h"
#include "game/battle/net/RoomClient.h"

namespace Photon {

/// A room of this device, for battles without other players. PhotonPluginServer answers in the server's
/// place.
class OfflineRoom : public RoomClient {
public:
    bool IsOffline() const override { return true; }

    bool Connect(const engine::Text& serverAddress, int port) override;
    void Disconnect() override;
    bool CreateRoom(const engine::Text& name, const RoomOptions& options, const engine::Text& lobby) override;
    bool LeaveRoom() override;
    // No other device has a room to join.
    bool JoinRoom(const engine::Text& name, bool isReturn) override { return false; }
    bool JoinRandomRoom(const engine::Text& lobby, const engine::Text& sqlLobbyFilter) override {
        return false;
    }

    void Raise(uint8_t code, const engine::Boxed& content) override;
    virtual void ChangeRoomProperties(const RoomProperties& changed);
    void ChangePlayerProperties(const RoomProperties& changed) override;

    // There are no other players, and no clock but that of the device.
    void SetMasterClient(int actorNr) override {}
    void FetchServerTimestamp() override {}
    void Observe(int viewId, IObserved* unit) override {}
    int RoundTripTime() const override { return 0; }
    double ServerTime() const override { return engine::Time::SinceStart(); }

private:
    void Leave();
};

}  // namespace Photon
