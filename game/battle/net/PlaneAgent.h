#pragma once

#include "game/battle/net/IRoomListener.h"
#include "game/battle/net/PlaneBridge.h"
#include "game/battle/net/PlaneStates.h"
#include "game/battle/net/Unit.h"

/// What the room knows of a plane. One that is driven elsewhere is shown where it was a moment ago, so that
/// it flies smoothly, however irregular the news of it are.
class PlaneAgent : public Photon::Unit, public Photon::IObserved {
public:
    /// How a plane moves, as its driver's device tells the others.
    struct Message {
        uint8_t life = 0;  // how often it has died before
        engine::Vector3 position;
        engine::Vector3 angles;  // degrees
        int ping = 0;            // of the driver, in milliseconds
        uint8_t flags = 0;

        void Serialize(Photon::FieldStream& stream) { stream(life, position, angles, ping, flags); }
    };

    // For the log: each state that is sent, and each moment when nothing newer was known.
    bool ShowSerializeInfo = false;
    bool ShowLog = false;

    void Update() override;
    void SerializeState(Photon::FieldStream& stream, uint32_t sentAt) override;

    /// News of it have been late for some frames.
    bool IsExtrapolation() const;
    /// Of a player from whom nothing comes any more.
    bool IsInactive() const;

protected:
    engine::Ref<UnitBridge> CreateBridge(UnitHierarchyKeeper* keeper) const override {
        return engine::Make<PlaneBridge>(keeper);
    }

private:
    bool IsThere() const;
    Message Describe() const;
    void Take(const Message& message, uint32_t sentAt);
    void CheckNetworkHealth();
    void UpdateMirrorState();
    void FollowNewest(double time);

    PlaneStates _bufferedState;
    // So much later than it was told it is shown, in seconds; the current value goes slowly to the other one.
    float _lastInterpolationDelay = 0.2f;
    float _currentInterpolationDelay = 0;
    float _interpolationDelayVelocity = 0;
    std::optional<engine::Vector3> _lastPlace;  // in the last frame, as the news had it
    int _continuousExtrapolationTimes = 0;
    double _lastTimestamp = 0;        // of the state after which nothing newer was known
    double _lastDataCommingTime = 0;  // in real time
};
