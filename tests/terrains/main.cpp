/*
 * Saves pictures of the terrains as PNG files, drawn off the screen. main prepares the desktop and
 * the views, and Draw makes a new engine for each terrain, waits until it is loaded, moves one
 * camera from view to view and saves the screen after each move.
 */
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iostream>

#include "engine/desktop/Desktop.h"
#include "engine/render/Camera.h"
#include "engine/render/Pictures.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/threads/Underway.h"
#include "game/Startup.h"

using namespace engine;

namespace {

struct Place {
    Vector3 from;
    Vector3 angles;
};

/// The camera's places: above the middle in three directions, high above the edge, and low over the ground.
constexpr Place Places[] = {
    {{0, 700, 0}, {6, 20, 0}},           {{0, 700, 0}, {6, 140, 0}},     {{0, 700, 0}, {6, 260, 0}},
    {{-5000, 2400, -5000}, {16, 45, 0}}, {{6500, 1500, 0}, {8, 270, 0}}, {{0, 4200, -7000}, {24, 0, 0}},
};

void Save(const std::string& file) {
    const auto bytes = EncodePng(*RenderTarget::ReadScreen());
    std::ofstream(file, std::ios::binary)
        .write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
}

void Draw(const std::string& terrain, const std::vector<Place>& views, const std::string& folder) {
    Engine engine;
    Startup::Open(terrain);
    SceneObject* eye = SceneObject::Create("Eye");
    auto* camera = eye->Add<Camera>();
    camera->isMain = true;
    camera->nearPlane = 5;
    camera->farPlane = 18000;
    // The camera is made before the terrain has loaded, and has to outlive the change of scenes.
    eye->KeepAcrossScenes();
    while (!Scenes::IsLoaded(terrain)) engine.Step(0);
    for (int frame = 0; frame < 3; ++frame) {
        Underway::Wait(10);  // until distant land is simplified
        engine.Step(0.05f);
    }
    int number = 0;
    for (const Place& view : views) {
        eye->SetPosition(view.from);
        eye->SetAngles(view.angles);
        // The new place shows only after a step; without it Save would read the picture of the
        // view before.
        engine.Step(0.05f);
        Save(folder + "/" + terrain + std::to_string(++number) + ".png");
    }
}

}  // namespace

/// Draws the terrains from the air, so that one can look at them: terrain_pictures FOLDER [TERRAIN
/// [X,Y,Z,DOWN,TURN]...]
int main(int count, char** arguments) {
    if (count < 2) {
        std::cerr << "terrain_pictures FOLDER [TERRAIN [X,Y,Z,DOWN,TURN]...]\n";
        return 2;
    }
    // The false keeps a driver that is already set in the environment. This has to come before the
    // Desktop is made.
    setenv("SDL_VIDEODRIVER", "offscreen", false);
    std::filesystem::create_directories(arguments[1]);
    Desktop desktop("terrains", 960, 540);
    Screen::SetSize(960, 540);
    std::vector<Place> views;
    for (int i = 3; i < count; ++i) {
        Place& view = views.emplace_back();
        // The order is place, then DOWN and TURN: 0,700,0,6,20 is the first of the usual places.
        // The third angle is not read.
        sscanf(arguments[i], "%f,%f,%f,%f,%f", &view.from.x, &view.from.y, &view.from.z, &view.angles.x,
               &view.angles.y);
    }
    if (views.empty()) views.assign(std::begin(Places), std::end(Places));
    // Without a terrain all six are drawn; a name that is not in the list draws nothing.
    for (const std::string terrain : {"HL", "HG", "HM", "XS", "HY", "DXG"})
        if (count < 3 || terrain == arguments[2]) Draw(terrain, views, arguments[1]);
}
