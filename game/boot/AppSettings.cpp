/*
 * Applies the game's display settings and saves the local profile whenever the game may be about
 * to end. Start notes the screen's size, on which later scaling rests.
 */
#include "game/boot/AppSettings.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/render/Screen.h"
#include "engine/system/System.h"
#include "game/common/Utility.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"

using namespace engine;

namespace {

// Reads the current wishes and changes one of them, so that the frame rate and the others survive.
void SetRotationLocked(bool isLocked) {
    System::Display display = System::Wishes();
    display.rotationLocked = isLocked;
    System::SetWishes(display);
}

}  // namespace

void AppSettings::AutoRotateScreen() { SetRotationLocked(false); }
void AppSettings::LockRotateScreen() { SetRotationLocked(true); }

void AppSettings::Start() {
    // Kept because scaling starts from this size each time: 0.5 on a width of 1920 gives 960, and
    // gives 960 again when repeated.
    _screenWidth = Screen::Width();
    _screenHeight = Screen::Height();
    System::Display display = System::Wishes();
    display.staysAwake = false;
    display.frameRate = TargetFrameRate;
    System::SetWishes(display);
    AutoRotateScreen();
    Listen(System::LowMemory, &AppSettings::ApplicationOnLowMemory);
}

void AppSettings::OnDestroyed() { ProfileMgr::LocalUserProfile().Save(); }

void AppSettings::OnApplicationPause(bool paused) {
    if (paused) ProfileMgr::LocalUserProfile().Save();  // the system may end the game without a word
}

void AppSettings::OnApplicationQuit() { ProfileMgr::LocalUserProfile().Save(); }

void AppSettings::ApplicationOnLowMemory() { Log::Warning("ApplicationOnLowMemory"); }

void AppSettings::SetResolution(float scale) {
    // Scales outside this range are pulled to its ends, so 0.2 acts like 0.5.
    scale = std::clamp(scale, 0.5f, 1.0f);
    const auto scaled = [&](int size) {
        return static_cast<int>(std::lrint(scale * static_cast<float>(size)));
    };
    SetResolution(scaled(_screenWidth), scaled(_screenHeight), true);
}

void AppSettings::SetResolution(int width, int height, bool fullScreen) {
    StartRoutine(Common::Utility::SetResolution(width, height, fullScreen));
}
