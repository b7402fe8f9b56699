#pragma once

#include <memory>
#include <set>

#include "engine/core/Shared.h"
#include "engine/net/PacketHost.h"
#include "game/battle/net/RoomMessage.h"
#include "game/common/DeviceSignature.h"
#include "game/common/GameConfig.h"

/// A device that tells the server of the battle rooms whatever it likes, once it has logged in.
class RoomDevice {
public:
    RoomDevice(int port, engine::Text userId, engine::Text secret)
        : _userId(std::move(userId)), _secret(std::move(secret)), _server(_host.Connect("127.0.0.1", port)) {}

    void Update() {
        while (const auto news = _host.Next()) {
            _isGone |= news->kind == engine::PacketNews::Closed;
            if (news->kind == engine::PacketNews::Received) Hear(Photon::RoomMessage(news->bytes));
        }
    }
    bool IsGone() const { return _isGone; }
    /// Whether he has heard this event since he was asked last.
    bool HasHeard(uint8_t event) { return _heard.erase(event) > 0; }

    template <class... Values>
    void Tell(Photon::RoomOperation operation, const Values&... values) {
        Send(Photon::RoomMessage::Write(operation, values...));
    }
    void Send(const Photon::Bytes& bytes) {
        _host.Send(_server, bytes, engine::Delivery::Sure);
        _host.Flush();
    }

private:
    void Hear(const Photon::RoomMessage& message) {
        Photon::ByteView content = message.Content();
        if (message.Operation() == Photon::RoomOperation::Event)
            _heard.insert(Photon::RoomValue::Take(content).As<uint8_t>());
        if (message.Operation() != Photon::RoomOperation::Greet) return;
        const auto number = std::get<0>(message.Read<engine::Text>());
        Tell(Photon::RoomOperation::LogIn, _userId, GameFramework::GameConfig::Version(),
             DeviceSignature::OfRoomNumber(_secret, number));
    }

    engine::PacketHost _host{{}};
    engine::Text _userId, _secret;
    int _server;
    bool _isGone = false;
    std::set<uint8_t> _heard;
};
