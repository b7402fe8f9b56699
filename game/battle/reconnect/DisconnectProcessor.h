#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "game/battle/net/PhotonClient.h"

/// Brings a player who has lost his connection back into the battle, which stands still for him meanwhile.
/// After the first attempts he is asked; when the next ones fail too, or the room does not take him back, he
/// goes back to the login.
class DisconnectProcessor : public engine::Component {
public:
    /// Seconds between two attempts.
    static constexpr float ReconnectInterval = 2;

    bool ReconnectFailedAndOver = false;
    bool Reconnecting = false;
    int MaxReconnectCount = 0;
    int ReconnectCount = 0;

    void StartRecoonect();
    void StopReconnect();
    void Reset();

    /// Goes to the login, which returns to the battle if the room still keeps his place then.
    static void BackToLevel1();

    void OnCreated() override;
    void OnEnabled() override;
    void Start() override { StartRoutine(CheckConnection()); }
    void Update() override;

private:
    engine::Routine CheckConnection();
    void OnLeftRoomEvent();
    void OnPhotonJoinRoomFailedEvent(const Photon::RoomError& error);
    void OnJoinedRoomEvent();

    void Reconnect();
    void TryAgain();
    void OnSeriesFailed();
    void StartSecondSeries();
    engine::Routine GiveUp();

    bool _canReconnect = false;
    double _nextTime = 0;  // of the next attempt
    Photon::PhotonClient::Result _attempt;
};
