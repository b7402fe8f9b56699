#pragma once

#include "engine/scene/Routine.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractBubble.h"

/// A bubble beside a request for blueprints: how much the player may still give today.
class DonationBubble : public AbstractBubble {
public:
    struct Params {
        engine::Vector3 position;  // the middle of the tapped button
    };

    UIBinding::Property<engine::Text> DonationCount;
    /// The time until he may give as much again.
    UIBinding::Property<engine::Text> CoolingTime;

protected:
    void OnBringIn() override;
    void OnRefreshInFact() override;

private:
    engine::Routine CountDown();
    void UpdatePerSec();
};
