#pragma once

#include "game/battle/hud/PausingPage.h"
#include "game/ui/binding/Property.h"

/// Counts down while the player finds a comfortable pose. In the pose at the end the plane flies straight on.
class PopPage_CalibratePage : public PausingPage {
public:
    static constexpr float TotalTime = 5;  // seconds

    UIBinding::Property<engine::Text> Title;
    UIBinding::IntProperty CalibrateTime;

    void Update() override;
    void OnTapAcceptNow() { leftTime = 0; }
    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void Calibrate();

    float leftTime = 0;
    bool timing = false;
};
