#pragma once

#include <optional>

#include "game/battle/net/IRoomListener.h"
#include "game/battle/net/PlaneStates.h"
#include "game/battle/net/Unit.h"

/// What the room knows of a plane. One that is driven elsewhere is shown with a short delay, so that it flies
/// smoothly even when its states arrive irregularly.
class PlaneAgent : public Photon::Unit, public Photon::IObserved {
public:
    /// The state of a plane, as its driver's device sends it to the others.
    struct Message {
        uint8_t life = 0;  // how often the plane has died before
        engine::Vector3 position;
        engine::Vector3 angles;  // degrees
        int ping = 0;            // the driver's round trip, in milliseconds
        uint8_t flags = 0;

        void Serialize(Photon::FieldStream& stream) { stream(life, position, angles, ping, flags); }
    };

    // What goes to the log: each state that is sent, and each moment for which there was no newer state.
    bool ShowSerializeInfo = false;
    bool ShowLog = false;

    void Update() override;
    void SerializeState(Photon::FieldStream& stream, uint32_t sentAt) override;

    /// Whether no new states have come for some frames.
    bool IsExtrapolation() const;
    /// Whether nothing comes from the plane's player any more.
    bool IsInactive() const;

protected:
    engine::Ref<UnitBridge> CreateBridge(UnitHierarchyKeeper* keeper) const override;

private:
    bool IsThere() const;
    Message Describe() const;
    void Take(const Message& message, uint32_t sentAt);
    void CheckNetworkHealth();
    void UpdateMirrorState();
    void FollowNewest(double time);

    PlaneStates _bufferedState;
    // With which delay the plane is shown, in seconds. The current delay slowly approaches the last one that
    // was reckoned.
    float _lastInterpolationDelay = 0.2f;
    float _currentInterpolationDelay = 0;
    float _interpolationDelayVelocity = 0;
    std::optional<engine::Vector3> _lastPlace;  // where the states had the plane in the last frame
    int _continuousExtrapolationTimes = 0;
    double _lastTimestamp = 0;        // the state after which nothing newer was known
    double _lastDataCommingTime = 0;  // real time
};
