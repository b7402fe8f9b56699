#pragma once

#include "engine/scene/Component.h"

/// How the game uses the device. Lives as long as the game, and keeps what only this device knows of the
/// player.
class AppSettings : public engine::Component {
public:
    /// Phones get warm and empty with more.
    float TargetFrameRate = 30;

    // In battle the screen must not turn.
    static void AutoRotateScreen();
    static void LockRotateScreen();

    /// Draws fewer pixels: from half of the screen's width and height to all of them.
    void SetResolution(float scale);
    void SetResolution(int width, int height, bool fullScreen);

    void Start() override;
    void OnDestroyed() override;
    void OnApplicationQuit() override;

private:
    void ApplicationOnLowMemory();

    int _screenWidth = 0;
    int _screenHeight = 0;
};
