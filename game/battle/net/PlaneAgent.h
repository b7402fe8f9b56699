#pragma once

#include "game/battle/net/IRoomListener.h"
#include "game/battle/net/PlaneBridge.h"
#include "game/battle/net/Unit.h"

/// What the room knows of a plane.
class PlaneAgent : public Photon::Unit, public Photon::IObserved {
public:
    /// How a plane moves, as its driver's device tells the others.
    struct State {
        uint8_t life = 0;  // how often it has died before
        engine::Vector3 position;
        engine::Vector3 angles;  // degrees
        int ping = 0;            // of the driver, in milliseconds
        uint8_t flags = 0;       // ActiveFlag, AerobaticFlag and SpeedUpFlag
    };
    static constexpr uint8_t ActiveFlag = 0x14;
    static constexpr uint8_t AerobaticFlag = 0x0A;
    static constexpr uint8_t SpeedUpFlag = 0x01;

    /// One that is driven elsewhere is where its driver's device said last.
    void SerializeState(Photon::FieldStream& stream, uint32_t sentAt) override;

protected:
    engine::Ref<UnitBridge> CreateBridge(UnitHierarchyKeeper* keeper) const override {
        return engine::Make<PlaneBridge>(keeper);
    }

private:
    State GetState() const;
};
