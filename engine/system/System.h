#pragma once

#include <optional>

#include "engine/core/Event.h"
#include "engine/core/Text.h"

namespace engine {

/// Questions and wishes to the device and its system. Without a window, wishes are only stored.
class System {
public:
    static constexpr const char* PlatformName = "Linux";
    /// Whether devices of this kind usually have a keyboard.
    static constexpr bool HasKeyboard = true;

    static void Quit() { quits = true; }
    static bool WantsToQuit() { return quits; }

    /// Opens a web address in the player's browser. Anything but http(s) is refused with a log line.
    static void OpenAddress(std::string_view address);
    /// Whether the device is connected to any network.
    static bool IsOnline();
    /// Whether a web address leads to a server on this machine, which can be reached without a network.
    static bool IsOwnAddress(std::string_view address);
    /// Sets the answer of IsOnline(), which then does not look at the network any more. This is for servers
    /// on this machine, and for tests.
    static void SetOnline(bool isOnline) { online = isOnline; }

    /// The device's id, which is the same at every start. Users with logins of their own on one machine have
    /// different ones. It is computed for this game, so it does not reveal the machine's own id.
    static Text DeviceId();
    /// A secret of the device, which like its id is the same at every start and in a new installation.
    static Text DeviceSecret();
    static Text DeviceName();
    /// The device's language, such as "en", and its country, such as "US" or an empty text.
    static Text Language();
    static Text Country();

    /// For how many seconds the device has slept since it was switched on. Time stands still meanwhile.
    static double SecondsAsleep();

    static Event<> LowMemory;

    struct Display {
        int width = 0;  // 0 keeps the window's size
        int height = 0;
        bool fullScreen = false;
        float frameRate = 30;
        bool rotationLocked = false;
        bool staysAwake = true;
        int quality = 2;
        bool runsInBackground = false;

        friend bool operator==(const Display&, const Display&) = default;
    };
    static const Display& Wishes() { return display; }
    /// The window applies the wishes in the next frame.
    static void SetWishes(const Display& wishes) { display = wishes; }

    static void Reset();

private:
    static bool quits;
    static Display display;
    static std::optional<bool> online;
};

}  // namespace engine
