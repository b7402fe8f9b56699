#pragma once

#include "game/battle/flight/AerobaticType.h"
#include "game/battle/flight/FlyControl.h"
#include "game/battle/flight/aerobatics/AerobaticsManager.h"

class ExecuteOrder;

/// How the player flies the plane: by the stick, or by a manoeuvre that has taken over.
class PlayerControl5 : public engine::Component {
public:
    bool IsAerobatic = false;  // a manoeuvre flies the plane
    // The manoeuvre has given the plane back, and only brings the camera home.
    bool AerobaticLastStep = false;
    float maxFighterAngle = 60;  // how far the model banks
    engine::Ref<ExecuteOrder> executeOrder;
    engine::Ref<FlyControl> flyControl;

    /// Runs whenever the plane begins a life.
    void StartOfPlayerControl();
    /// Runs in each frame of the flight.
    void UpdateOfPlayerControl();
    /// Runs the end of a manoeuvre, during which the player flies again.
    void FinishManoeuvre();

    void StartAerobatic(AerobaticType aerobaticType, bool isHorizontalLeft);
    /// Ends a manoeuvre where it is. Camera and model turn back quickly.
    void BreakOffManoeuvre();
    /// The manoeuvre gives the plane back to the player.
    void SetSpecialReset();

    /// The manoeuvre that is being flown, or was flown last.
    ::AerobaticType AerobaticType() const { return _aerobaticType; }
    FlyCtlParams* GetFlyCtrParams() const { return flyControl->flyControlParams; }

private:
    void FlyManoeuvre();
    void FlyByStick(const engine::Vector3& input);

    engine::Ref<AerobaticsManager> _aerobaticsManager;
    ::AerobaticType _aerobaticType = AerobaticType::None;
    bool _isFighterReset = false;
    bool _isManoeuvrePrepared = false;
};
