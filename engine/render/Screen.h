#pragma once

namespace engine {

enum class ScreenOrientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight };

/// The size of what the game is drawn on, in pixels. Without a window it is 1920 x 1080 until set.
class Screen {
public:
    static int Width();
    static int Height();
    static void SetSize(int width, int height);
    static float Aspect() { return static_cast<float>(Width()) / static_cast<float>(Height()); }

    /// Dots per inch; 0 when the device does not tell.
    static float Density();
    static void SetDensity(float dotsPerInch);

    /// How the device is held.
    static ScreenOrientation Orientation();
    static void SetOrientation(ScreenOrientation orientation);

    static void Reset();
};

}  // namespace engine
