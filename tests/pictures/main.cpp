#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <future>
#include <iostream>
#include <latch>
#include <optional>

#include "engine/desktop/Desktop.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/threads/Underway.h"
#include "engine/threads/Workers.h"
#include "engine/ui/Button.h"
#include "game/Startup.h"
#include "game/battle/missions/BattleManager.h"
#include "game/boot/Back.h"
#include "game/common/LanguageManager.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/ui/widgets/CanvasPaddingHelper.h"
#include "tests/game/TestFolders.h"
#include "tests/pictures/Interpreter.h"
#include "tests/pictures/Samples.h"
#include "tests/pictures/TextRoom.h"

using namespace engine;

namespace {

int complaints = 0;

const char* SpokenLanguage() {
    const char* language = getenv("SPEAKS");
    return language ? language : "English";
}

/// Switches on the elements that the sample does not show, so that the log names paths that are misspelt
/// there.
void ShowAll() {
    Scenes::Visit(true, [](SceneObject& object) {
        object.SetActive(true);
        return false;
    });
}

/// The game with an empty scene for pages.
class Stage {
public:
    Stage(int width, int height) {
        Screen::SetSize(width, height);
        if (getenv("NOTCH")) CanvasPaddingHelper::SimulateIOS();
        Startup::Open("Pages");
        TextRoom::Speak(SpokenLanguage());
        while (!Scenes::IsLoaded("Pages")) Step(0);
        PageMgr::SetUIParent(Scenes::FindObject("UI/Pages"));
    }

    /// Waits for all that is on its way: each picture is the same every time.
    void Step(float seconds) {
        Underway::Wait(10);
        engine.Step(seconds);
    }

    Engine engine;
};

void Draw(const Sample& sample, int width, int height, const std::string& file) {
    Stage stage(width, height);
    sample.show();
    for (int frame = 0; frame < 30; ++frame) stage.Step(0.05f);
    Desktop::SaveScreen(file);
    TextRoom::Check(SpokenLanguage());
    ShowAll();
    stage.engine.Step(0);
}

/// Looks at the page's texts in all languages, or in the one that the game speaks.
void Check(const Sample& sample, Engine& engine, std::optional<Interpreter>& interpreter) {
    sample.show();
    for (int frame = 0; frame < 30; ++frame) engine.Step(0.05f);
    if (!interpreter) return TextRoom::Check(SpokenLanguage());
    for (const std::string& language : Interpreter::Languages()) {
        interpreter->Speak(language);
        engine.Step(0);
        TextRoom::Check(language);
    }
}

/// Presses Enter, and again on what that has opened. Returns whether a player who could afford everything has
/// paid.
bool EnterPays(const Sample& sample, Engine& engine) {
    constexpr int Plenty = 1'000'000;
    std::vector<CostType> currencies;
    for (int type = static_cast<int>(CostType::gold); type <= static_cast<int>(CostType::P6); ++type)
        currencies.push_back(static_cast<CostType>(type));
    sample.show();
    for (const CostType each : currencies) CostHelper::RefreshMoney(each, Plenty);
    for (int frame = 0; frame < 30; ++frame) engine.Step(0.05f);
    for (const InputKind kind :
         {InputKind::KeyDown, InputKind::KeyUp, InputKind::KeyDown, InputKind::KeyUp}) {
        Input::Feed({.kind = kind, .text = "Return"});
        for (int frame = 0; frame < 6; ++frame) engine.Step(0.1f);
    }
    const auto isLess = [](CostType each) { return CostHelper::GetOwnVal(each) < Plenty; };
    return std::ranges::any_of(currencies, isLess);
}

/// Presses Escape. Returns whether that asks to quit the game, though a pop-up waits for the player.
bool EscapeQuits(const Sample& sample, Engine& engine) {
    sample.show();
    for (int frame = 0; frame < 30; ++frame) engine.Step(0.05f);
    if (BattleManager::IsGameOver()) BattleManager::Inst()->OverPageReady = true;
    SceneObject::Create("Back")->Add<Back>();
    const auto waits = [](const AbstractPage* page) {
        return page->Type() == PageType::PopPage && page->Object()->GetInChildren<Button>();
    };
    const bool isAnyOpen = std::ranges::any_of(Scenes::FindAll<AbstractPage>(), waits);
    Input::Feed({.kind = InputKind::KeyDown, .text = "Escape"});
    engine.Step(0.05f);
    const auto* dialog = dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage", nullptr, false));
    return isAnyOpen && dialog && dialog->Title.Value == LanguageManager::GetValue("Quit");
}

/// Lets the workers rest. Processes that begin meanwhile have none, and nobody who would wait for them.
class Siesta {
public:
    Siesta() {
        std::latch asleep(Workers::Count);
        const std::shared_future<void> end = _end.get_future();
        for (int i = 0; i < Workers::Count; ++i)
            Workers::Run([&asleep, end] {
                asleep.count_down();
                end.wait();
            });
        asleep.wait();
    }
    ~Siesta() { _end.set_value(); }

private:
    std::promise<void> _end;
};

/// Does this in a process of its own, and returns whether it ended and was true.
bool IsTrueApart(const std::function<bool()>& task) {
    const pid_t process = fork();
    if (process == 0) {
        const bool isTrue = task();
        std::cout.flush();
        _exit(isTrue ? 0 : 1);
    }
    int end = 1;
    waitpid(process, &end, 0);
    return end == 0;
}

/// Checks each page in processes that begin on the same stage: to load the game takes longer than all else,
/// and so would the pictures that nobody will see.
void CheckAll(const std::vector<Sample>& samples, int width, int height) {
    Stage stage(width, height);
    std::optional<Interpreter> interpreter;
    if (!getenv("SPEAKS")) interpreter.emplace();
    const Siesta siesta;
    for (const Sample& sample : samples) {
        std::cout << sample.name << std::endl;
        const auto isClean = [&] {
            complaints = 0;
            Check(sample, stage.engine, interpreter);
            return complaints == 0;
        };
        const auto blame = [&](bool (*doesHarm)(const Sample&, Engine&), const char* harm) {
            const auto press = [&] {
                std::freopen("/dev/null", "w", stderr);  // what the key leads to may lack its scene
                return doesHarm(sample, stage.engine);
            };
            if (!IsTrueApart(press)) return;
            std::cout << harm << std::endl;
            ++complaints;
        };
        if (!IsTrueApart(isClean)) ++complaints;
        blame(&EnterPays, "Enter pays there");
        blame(&EscapeQuits, "Escape asks to quit there");
    }
}

/// The page of this name, a part such as "2/4", or all.
std::vector<Sample> Wanted(const std::string& wanted) {
    const std::vector<Sample> all = AllSamples();
    if (wanted.empty()) return all;
    size_t part = 1, parts = 1;
    const bool isPart = sscanf(wanted.c_str(), "%zu/%zu", &part, &parts) == 2;
    std::vector<Sample> samples;
    for (size_t i = 0; i < all.size(); ++i)
        if (isPart ? i * parts / all.size() + 1 == part : all[i].name == wanted) samples.push_back(all[i]);
    return samples;
}

}  // namespace

/// Draws pages with sample content, to be looked at: page_pictures FOLDER [1280x720 [PAGE]]. It fails when a
/// page writes warnings or errors to the log, and names texts that have no room. For PAGE "2/4" it draws the
/// second quarter of all. With SPEAKS=German the pages speak that language; see TextRoom.
/// With "-" for the FOLDER it draws nothing, and looks for room in all languages, unless SPEAKS names one.
/// Then it also presses Enter, which must not pay for anything, and Escape, which must not ask to quit. With
/// NOTCH=1 and 1792x828 the sides stay free, as on a phone with a notch.
int main(int count, char** arguments) {
    int width = 1280, height = 720;
    if (count < 2 || std::string_view(arguments[1]).starts_with("--") ||
        (count > 2 && sscanf(arguments[2], "%dx%d", &width, &height) != 2)) {
        std::cerr << "page_pictures FOLDER [WIDTHxHEIGHT [PAGE or PART/PARTS]]\n";
        return 2;
    }
    const Log::Listener hear = [](const std::string&, const std::string&, LogType type) {
        if (type != LogType::Log) ++complaints;
    };
    Log::AddListener(hear);
    const TestFolders folders;
    const std::string folder = arguments[1];
    const std::vector<Sample> samples = Wanted(count > 3 ? arguments[3] : "");
    if (samples.empty()) {
        std::cerr << "No sample is called \"" << arguments[3] << "\": see tests/pictures/Samples.cpp\n";
        return 2;
    }
    if (folder == "-") {
        CheckAll(samples, width, height);
    } else {
        setenv("SDL_VIDEODRIVER", "offscreen", false);
        std::filesystem::create_directories(folder);
        Desktop desktop("pages", width, height);
        for (const Sample& sample : samples) {
            const std::string name = sample.name + "-" + std::to_string(width);
            std::cout << name << std::endl;
            Draw(sample, width, height, folder + "/" + name + ".png");
        }
    }
    Log::RemoveListener(hear);
    return complaints ? 1 : 0;
}
