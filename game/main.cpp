#include <cstdlib>
#include <filesystem>
#include <iostream>

#include "engine/desktop/Desktop.h"
#include "engine/desktop/OpenAlDevice.h"
#include "game/Startup.h"

using namespace engine;

namespace {

struct Options {
    std::string shot;
    float after = 3;
    int width = 1280;
    int height = 720;
    std::string scene;
};

constexpr const char* Usage =
    "game [--scene NAME] [--size WIDTHxHEIGHT] [--shot PICTURE.png [--after SECONDS]]\n"
    "With --shot it saves what is seen after so many seconds, and ends; SDL_VIDEODRIVER=offscreen needs no "
    "screen.\n"
    "--scene opens one at once, without updates and login: Scenery, Pages.\n";

std::optional<Options> ReadOptions(int count, char** arguments) {
    Options options;
    for (int i = 1; i < count; i += 2) {
        const std::string name = arguments[i], value = i + 1 < count ? arguments[i + 1] : "";
        if (value.empty()) return std::nullopt;
        if (name == "--shot")
            options.shot = value;
        else if (name == "--after")
            options.after = std::strtof(value.c_str(), nullptr);
        else if (name == "--scene")
            options.scene = value;
        else if (name != "--size" || sscanf(value.c_str(), "%dx%d", &options.width, &options.height) != 2)
            return std::nullopt;
    }
    return options;
}

}  // namespace

int main(int count, char** arguments) {
    const auto options = ReadOptions(count, arguments);
    if (!options) {
        std::cerr << Usage;
        return 2;
    }
    try {
        if (!options->shot.empty()) setenv("SDL_VIDEODRIVER", "offscreen", false);
        Desktop desktop("Air Combat", options->width, options->height);
        OpenAlDevice speakers;
        Audio::SetDevice(&speakers);
        {
            Engine engine;
            if (!options->shot.empty()) desktop.SetShot(options->shot, options->after);
            options->scene.empty() ? Startup::Run() : Startup::Open(options->scene);
            desktop.Run(engine);
        }
        Audio::SetDevice(nullptr);
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
