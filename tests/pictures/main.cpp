#include <cstdlib>
#include <filesystem>
#include <iostream>

#include "engine/desktop/Desktop.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/threads/Underway.h"
#include "engine/ui/Label.h"
#include "game/Startup.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/CanvasPaddingHelper.h"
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

/// Logs texts that have no room although they may shrink. A few units are only the font's own space.
void FindCutTexts() {
    Scenes::Visit(false, [](SceneObject& object) {
        auto* label = object.Get<Label>();
        if (!label || !label->FitsSize()) return false;
        const Vector2 room = label->Frame()->Size();
        label->SetFontSize(label->UsedFontSize());
        const Vector2 text = label->Measure(label->Text(), label->Wraps() ? room.x : TextLayout::NoWrapping);
        if (text.x > room.x + 0.1f || text.y > room.y + (label->Overflows() ? 4 : 0.1f))
            Log::Warning("this text has no room: " + label->Text(), label);
        return false;
    });
}

void Draw(const Sample& sample, int width, int height, const std::string& file) {
    Engine engine;
    Screen::SetSize(width, height);
    if (getenv("NOTCH")) CanvasPaddingHelper::SimulateIOS();
    Startup::Open("Pages");
    const auto step = [&](float seconds) {
        Underway::Wait(10);  // each picture is the same every time
        engine.Step(seconds);
    };
    while (!Scenes::IsLoaded("Pages")) step(0);
    PageMgr::SetUIParent(Scenes::FindObject("UI/Pages"));
    sample.show();
    for (int frame = 0; frame < 30; ++frame) step(0.05f);
    Desktop::SaveScreen(file);
    FindCutTexts();
    std::cout << file << "\n";
    ShowAll();
    engine.Step(0);
}

}  // namespace

/// Draws pages with sample content, to be looked at: page_pictures FOLDER [1280x720 [PAGE]]. It fails when a
/// page writes warnings or errors to the log. For PAGE "2/4" it draws the second quarter of all.
/// With NOTCH=1 and 1792x828 the sides stay free, as on a phone with a notch.
int main(int count, char** arguments) {
    int width = 1280, height = 720;
    if (count < 2 || arguments[1][0] == '-' ||
        (count > 2 && sscanf(arguments[2], "%dx%d", &width, &height) != 2)) {
        std::cerr << "page_pictures FOLDER [WIDTHxHEIGHT [PAGE or PART/PARTS]]\n";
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
    const std::vector<Sample> samples = AllSamples();
    size_t part = 1, parts = 1;
    const bool isPart = sscanf(wanted.c_str(), "%zu/%zu", &part, &parts) == 2;
    for (size_t i = 0; i < samples.size(); ++i)
        if (wanted.empty() || (isPart ? i * parts / samples.size() + 1 == part : samples[i].name == wanted))
            Draw(samples[i], width, height,
                 std::string(arguments[1]) + "/" + samples[i].name + "-" + std::to_string(width) + ".png");
    Log::RemoveListener(hear);
    return complaints ? 1 : 0;
}
