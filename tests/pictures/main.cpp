#include <cstdlib>
#include <filesystem>
#include <future>
#include <iostream>
#include <optional>

#include "engine/desktop/Desktop.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/threads/Underway.h"
#include "engine/threads/Workers.h"
#include "game/Startup.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/CanvasPaddingHelper.h"
#include "tests/pictures/Samples.h"
#include "tests/pictures/TextRoom.h"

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

/// Keeps the workers from preparing pictures and models that nobody will see.
class Siesta {
public:
    Siesta() {
        constexpr int MostWorkers = 16;
        const std::shared_future<void> end(_end.get_future());
        for (int i = 0; i < MostWorkers; ++i) Workers::Run([end] { end.wait(); });
    }
    ~Siesta() { _end.set_value(); }

private:
    std::promise<void> _end;
};

/// Opens the page, and does `look` once all of it has arrived. Without that its pictures needn't arrive.
void Open(const Sample& sample, int width, int height, const std::function<void()>& look) {
    std::optional<Siesta> siesta;  // goes on until nobody needs the pictures any more
    Engine engine;
    Screen::SetSize(width, height);
    if (getenv("NOTCH")) CanvasPaddingHelper::SimulateIOS();
    Startup::Open("Pages");
    if (const char* language = getenv("SPEAKS")) TextRoom::Speak(language);
    const auto step = [&](float seconds) {
        if (look) Underway::Wait(10);  // each picture is the same every time
        engine.Step(seconds);
    };
    while (!Scenes::IsLoaded("Pages")) step(0);
    PageMgr::SetUIParent(Scenes::FindObject("UI/Pages"));
    if (!look) siesta.emplace();
    sample.show();
    for (int frame = 0; frame < 30; ++frame) step(0.05f);
    if (look) look();
    TextRoom::Check();
    ShowAll();
    engine.Step(0);
}

}  // namespace

/// Draws pages with sample content, to be looked at: page_pictures FOLDER [1280x720 [PAGE]]. It fails when a
/// page writes warnings or errors to the log, and names texts that have no room. For PAGE "2/4" it draws the
/// second quarter of all. With "-" for the FOLDER it draws nothing, and is done in seconds.
/// With SPEAKS=German the pages speak that language; see TextRoom.
/// With NOTCH=1 and 1792x828 the sides stay free, as on a phone with a notch.
int main(int count, char** arguments) {
    int width = 1280, height = 720;
    if (count < 2 || (count > 2 && sscanf(arguments[2], "%dx%d", &width, &height) != 2)) {
        std::cerr << "page_pictures FOLDER [WIDTHxHEIGHT [PAGE or PART/PARTS]]\n";
        return 2;
    }
    int complaints = 0;
    const Log::Listener hear = [&](const std::string&, const std::string&, LogType type) {
        if (type != LogType::Log) ++complaints;
    };
    Log::AddListener(hear);
    const std::string folder = arguments[1];
    std::optional<Desktop> desktop;
    if (folder != "-") {
        setenv("SDL_VIDEODRIVER", "offscreen", false);
        std::filesystem::create_directories(folder);
        desktop.emplace("pages", width, height);
    }
    const std::string wanted = count > 3 ? arguments[3] : "";
    const std::vector<Sample> samples = AllSamples();
    size_t part = 1, parts = 1;
    const bool isPart = sscanf(wanted.c_str(), "%zu/%zu", &part, &parts) == 2;
    for (size_t i = 0; i < samples.size(); ++i) {
        const bool isWanted = isPart ? i * parts / samples.size() + 1 == part : samples[i].name == wanted;
        if (!wanted.empty() && !isWanted) continue;
        const std::string name = samples[i].name + "-" + std::to_string(width);
        std::cout << name << std::endl;
        std::function<void()> save;
        if (desktop) save = [&] { Desktop::SaveScreen(folder + "/" + name + ".png"); };
        Open(samples[i], width, height, save);
    }
    Log::RemoveListener(hear);
    return complaints ? 1 : 0;
}
