#include <cstdlib>
#include <filesystem>
#include <iostream>

#include "engine/desktop/Desktop.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/pictures/Samples.h"

using namespace engine;

namespace {

/// Switches on the elements that the sample does not show, so that the log names paths that are misspelt
/// there.
void ShowAll() {
    Scenes::Visit(true, [](SceneObject& object) {
        object.SetActive(true);
        return false;
    });
}

void Draw(const Sample& sample, int width, int height, const std::string& file) {
    Engine engine;
    Screen::SetSize(width, height);
    Startup::Open("Pages");
    engine.Step(0);
    PageMgr::SetUIParent(Scenes::FindObject("UI"));
    sample.show();
    for (int frame = 0; frame < 30; ++frame) engine.Step(0.05f);
    Desktop::SaveScreen(file);
    std::cout << file << "\n";
    ShowAll();
    engine.Step(0);
}

}  // namespace

/// Draws pages with sample content, to be looked at: page_pictures FOLDER [1280x720 [PAGE]]. It fails when a
/// page writes warnings or errors to the log.
int main(int count, char** arguments) {
    int width = 1280, height = 720;
    if (count < 2 || (count > 2 && sscanf(arguments[2], "%dx%d", &width, &height) != 2)) {
        std::cerr << "page_pictures FOLDER [WIDTHxHEIGHT [PAGE]]\n";
        return 2;
    }
    setenv("SDL_VIDEODRIVER", "offscreen", false);
    int complaints = 0;
    const Log::Listener hear = [&](const std::string&, const std::string&, LogType type) {
        if (type != LogType::Log) ++complaints;
    };
    Log::AddListener(hear);
    std::filesystem::create_directories(arguments[1]);
    Desktop desktop("pages", width, height);
    const std::string wanted = count > 3 ? arguments[3] : "";
    for (const Sample& sample : AllSamples())
        if (wanted.empty() || sample.name == wanted)
            Draw(sample, width, height,
                 std::string(arguments[1]) + "/" + sample.name + "-" + std::to_string(width) + ".png");
    Log::RemoveListener(hear);
    return complaints ? 1 : 0;
}
