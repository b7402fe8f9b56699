#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

/// Shows how good the connection to the room's server is, in battles that have one.
class NetworkDisplay : public engine::Component {
public:
    engine::Ref<engine::Label> ping;
    engine::Ref<engine::Image> wifiIcon;

    void OnCreated() override;
    void OnDisabled() override;
    void Update() override;

private:
    static int Ping();
    void ShowPing(int milliseconds);
    void ShowState(const engine::Color& color);
    engine::Routine PlayWifiAnimation();
    void ShowIcon(int strength);

    int _lastPing = 0;  // 0 outside of the room
    bool _isWifiAnimationPlaying = false;
};
