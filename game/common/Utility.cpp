/*
 * Answers questions about the device, changes the resolution over several frames and wipes stored
 * data. SetResolution is a routine, so its work goes on after the first wait and needs something
 * to run it.
 */
#include "game/common/Utility.h"

#include <thread>

#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/system/Files.h"
#include "engine/system/Preferences.h"
#include "engine/system/System.h"

using namespace engine;

namespace Common {

bool Utility::InternetReachabe() { return System::IsOnline(); }
Text Utility::GetPlatformName() { return System::PlatformName; }

Text Utility::GetSystemInfo() {
    const std::pair<const char*, Text> items[] = {
        {"Device", System::DeviceName()},
        {"Platform", System::PlatformName},
        {"Language", System::Language()},
        {"Processors", WriteNumber(std::thread::hardware_concurrency())},
        {"Screen", Format("{0} x {1}", Screen::Width(), Screen::Height())},
        {"Dots per inch", WriteNumber(Screen::Density())},
    };
    Text info = "";
    for (const auto& [name, value] : items) info += Format("{0,-50}\t{1,-50}\n", name, value);
    return info;
}

Routine Utility::SetResolution(int width, int height, bool fullscreen) {
    co_await EndOfFrame();
    // The list is kept across the second wait, and each entry is tested again before it is
    // enabled, since a camera may be gone by then.
    std::vector<Ref<Camera>> cameras;
    for (Camera* camera : Camera::All()) cameras.emplace_back(camera);
    for (const auto& camera : cameras) camera->SetEnabled(false);
    // Starts from the present wishes, so settings other than size and full screen stay as they
    // are.
    System::Display display = System::Wishes();
    display.width = width;
    display.height = height;
    display.fullScreen = fullscreen;
    System::SetWishes(display);
    co_await EndOfFrame();
    for (const auto& camera : cameras)
        if (camera) camera->SetEnabled(true);
}

void Utility::ResetAllData() {
    Preferences::DeleteAll();
    // Each folder is deleted in a call of its own, so that a failure with the first doesn't keep
    // the second from being tried.
    Contain([] { Files::Delete(Files::TemporaryFolder()); });
    Contain([] { Files::Delete(Files::PersistentFolder()); });
}

}  // namespace Common
