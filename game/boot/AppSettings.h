#pragma once

#include "engine/scene/Component.h"

/// Sets the device's frame rate, resolution and rotation. It lives as long as the game, and saves
/// LocalUserProfile.
class AppSettings : public engine::Component {
public:
    /// More frames make phones warm and use up their batteries.
    float TargetFrameRate = 30;

    // Lets the screen turn with the device, but not during a battle.
    static void AutoRotateScreen();
    static void LockRotateScreen();

    /// Draws with fewer pixels. The scale is for the screen's width and height, from 0.5 to 1.
    void SetResolution(float scale);
    void SetResolution(int width, int height, bool fullScreen);

    void Start() override;
    void OnDestroyed() override;
    void OnApplicationPause(bool paused) override;
    void OnApplicationQuit() override;

private:
    void ApplicationOnLowMemory();

    int _screenWidth = 0;
    int _screenHeight = 0;
};
