/*
 * Turns the command line into an Options value and runs the game once with it. ReadOptions looks
 * each argument up in AllOptions, whose rows carry the function that stores the value. main then
 * takes the folder lock, makes the window and the audio device, and hands both on to Play. Play
 * starts the engine, opens what was asked for, and ends in one of three ways: the game in its
 * window, a sheet of a film's pictures, or a single picture.
 */
#include <cstdlib>
#include <iostream>

#include "engine/data/Numbers.h"
#include "engine/desktop/Desktop.h"
#include "engine/desktop/SoundRecorder.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "engine/system/CrashReport.h"
#include "engine/system/ExitGuard.h"
#include "engine/system/Files.h"
#include "engine/system/FolderLock.h"
#include "game/Startup.h"
#include "game/analytics/StatisticsFile.h"
#include "game/battle/net/RoomClient.h"
#include "game/boot/BattleStart.h"
#include "game/boot/Film.h"
#include "game/boot/PagePreview.h"
#include "game/common/LanguageManager.h"
#include "game/hangar/pages/AutoPopPageManager.h"
#include "game/tutorial/TutorialMgr.h"

using namespace engine;

namespace {

constexpr const char* Title = "Air Combat";

// The defaults stand for options that were not given: an empty text, a battle without a value or a
// width of 0 means "not asked for", and the code below tests for just that.
struct Options {
    std::string scene;
    std::string page;
    std::optional<GameMode> battle;
    TerrainName terrain = TerrainName::HL;
    int level = 1;
    std::string server;
    std::string noServer;
    std::string film;
    std::string assets = "assets";
    std::string shot;
    std::string sound;
    float after = 3;
    int width = 0;  // without a size, the window fits the screen
    int height = 0;
};

// A row of the table of options. The setter is a plain function pointer, so it can't carry state
// and gets the Options to write into.
struct Option {
    const char* name;
    const char* value;
    const char* help;
    /// Reads the option's value. False when it is unusable.
    bool (*set)(Options& options, const std::string& value);
};

// The field is a template argument, so each text option gets a function of its own with the
// signature that Option::set needs. An empty value is refused, because it would look like an
// option that was not given.
template <std::string Options::* Field>
bool SetText(Options& options, const std::string& value) {
    options.*Field = value;
    return !value.empty();
}

/// The servers of the game, the rooms and the chats have ports of their own, so one can only name their
/// machine. Who adds the game server's port means that.
bool SetServer(Options& options, const std::string& value) {
    constexpr std::string_view Port = ":8474";
    // "box:8474" becomes "box". With another port, as in "box:9000", the colon stays and the next
    // line refuses it; ":8474" alone leaves nothing and is refused, too.
    options.server = value.substr(0, value.size() - (value.ends_with(Port) ? Port.size() : 0));
    return !options.server.empty() && options.server.find_first_of(":/") == std::string::npos;
}

bool SetBattle(Options& options, const std::string& value) {
    // FromText needs a GameMode to write into, so one is made first. It remains after a failure,
    // which does no harm as ReadOptions then drops the whole Options.
    options.battle.emplace();
    return FromText(TypeOf<GameMode>(), &*options.battle, value);
}

bool SetTerrain(Options& options, const std::string& value) {
    return FromText(TypeOf<TerrainName>(), &options.terrain, value);
}

bool SetLevel(Options& options, const std::string& value) {
    // A number that can be read but is below 1 is refused as well.
    return FromText(TypeOf<int>(), &options.level, value) && options.level > 0;
}

bool SetAfter(Options& options, const std::string& value) {
    const auto seconds = ReadNumber<float>(value);
    // The 0 only fills the field when the text is no number; the result is false then. A given 0
    // is valid.
    options.after = seconds.value_or(0);
    return seconds && *seconds >= 0;
}

bool SetSize(Options& options, const std::string& value) {
    // Both numbers must be read: "1280x720" yields 2, while "1280" yields 1 and is refused. Sizes
    // of 0 are refused because a width of 0 means that no size was given.
    return sscanf(value.c_str(), "%dx%d", &options.width, &options.height) == 2 && options.width > 0 &&
           options.height > 0;
}

// ReadOptions searches these rows and PrintHelp prints them in this order, so a new option needs
// only a row and a setter.
constexpr Option AllOptions[] = {
    {"--scene", "NAME", "opens a scene at once, without updates and login: Scenery, Pages",
     SetText<&Options::scene>},
    {"--page", "NAME", "opens a page in the hangar, and again whenever its template is saved",
     SetText<&Options::page>},
    {"--battle", "MODE", "goes from the hangar into a battle of this GameMode: Map_Duel, Map_Sweep",
     SetBattle},
    {"--terrain", "NAME", "of that battle: HL, HG, HM, XS, HY or DXG; HL", SetTerrain},
    {"--level", "NUMBER", "of its mission; 1", SetLevel},
    {"--server", "MACHINE",
     "whose local_server has the player, the battles and the chats: a name, or an address such as "
     "192.168.1.20; this one",
     SetServer},
    {"--no-server", "REASON", "tells the player why this machine's server can't start, and ends",
     SetText<&Options::noServer>},
    {"--film", "FILE",
     "plays in that battle or the hangar as the file says (see Film.h); the shot is a sheet of its pictures",
     SetText<&Options::film>},
    {"--assets", "FOLDER", "where that template is written; \"assets\" unless it is given",
     SetText<&Options::assets>},
    {"--shot", "FILE.png", "needs no screen: saves a picture of the game, and ends", SetText<&Options::shot>},
    {"--sound", "FILE.wav", "records what is heard until that picture is taken", SetText<&Options::sound>},
    {"--after", "SECONDS", "how long the game has run by its own clock in that picture; 3", SetAfter},
    {"--size", "WIDTHxHEIGHT", "of the window, which otherwise fits the screen, and of the picture; 1280x720",
     SetSize},
};

void PrintHelp(std::ostream& out) {
    for (const Option& option : AllOptions) {
        const std::string usage = std::string(option.name) + " " + option.value;
        // The help begins in column 24. The longest usage now is "--size WIDTHxHEIGHT" with 19
        // characters; one above 24 would make this unsigned difference wrap to a huge count.
        out << usage << std::string(24 - usage.size(), ' ') << option.help << "\n";
    }
}

std::optional<Options> ReadOptions(int count, char** arguments) {
    Options options;
    // Names and values come in pairs after the program's own name, hence the step of 2. When an
    // option is given twice, the later value replaces the earlier one.
    for (int i = 1; i < count; i += 2) {
        // The string_view makes this compare the texts and not the pointers.
        const auto* known = std::ranges::find(AllOptions, std::string_view(arguments[i]), &Option::name);
        // An unknown name, or a last name without its value, ends the reading; main then prints
        // the help.
        if (known == std::end(AllOptions) || i + 1 == count) return std::nullopt;
        if (!known->set(options, arguments[i + 1])) {
            std::cerr << "this can't be used: " << arguments[i] << " " << arguments[i + 1] << "\n\n";
            return std::nullopt;
        }
    }
    // A picture has no screen whose size it could take, so it gets a fixed one unless --size was
    // given.
    if (!options.shot.empty() && options.width == 0) SetSize(options, "1280x720");
    return options;
}

// Makes the function that RunToSheet gets to learn what to do with a picture. The film is read and
// opened here, before the run, so a missing file ends the game with an error at once.
std::function<Desktop::Take()> Direct(const Options& options) {
    const auto text = Files::Read(options.film);
    if (!text) throw Error("there is no film " + options.film);
    return [film = Film::Open(*text, options.battle.has_value())] {
        // The order decides: a film that is over gives Last whatever else holds, and a picture to
        // be kept goes before the question whether it is seen.
        if (film->IsOver()) return Desktop::Take::Last;
        if (film->TakePicture()) return Desktop::Take::Kept;
        return film->IsSeen() ? Desktop::Take::Seen : Desktop::Take::Unseen;
    };
}

/// None when nobody listens.
std::unique_ptr<AudioDevice> MakeAudioDevice(const Options& options) {
    // A game in its window always gets the speakers, so --sound counts only together with --shot.
    if (options.shot.empty()) return std::make_unique<OpenAlDevice>();
    return options.sound.empty() ? nullptr : std::make_unique<SoundRecorder>(options.sound);
}

void Play(Desktop& desktop, const Options& options) {
    // Declared before the engine, so it is destroyed after it.
    const ExitGuard guard;
    Engine engine;
    Time::FollowDevice();
    if (!options.shot.empty()) {
        // Replaces the device's clock set above by a simulated one that starts at the present
        // time. The fixed seed gives the shared generator the same sequence in every run that
        // takes a picture.
        Time::Simulate(Time::UtcMilliseconds());
        Random::Shared().Seed(1);
    }
    if (!options.server.empty()) Startup::UseServersOf(options.server);
    options.scene.empty() ? Startup::Run() : Startup::Open(options.scene);
    // A page, a battle or a film makes a trial; a scene or a picture alone does not. The
    // statistics below have the stricter test: "--shot a.png" is no trial, but it still opens no
    // statistics file.
    const bool isTrial = !options.page.empty() || options.battle || !options.film.empty();
    if (isTrial) TutorialMgr::LeaveOut();
    if (!options.shot.empty()) AutoPopPageManager::LeaveOut();
    if (!isTrial && options.shot.empty() && options.scene.empty())
        GA::StatisticsFile::Open(Files::PersistentFolder());
    if (!options.page.empty()) PagePreview::Open(options.page, options.assets);
    if (options.battle) BattleStart::Open(*options.battle, options.terrain, options.level);
    // A function and not a value, because the connection can change while the game runs.
    desktop.isShared = [] { return !Photon::RoomClient::Inst()->IsOffline(); };
    // The window goes first, then the film. The time of --after matters only for the single
    // picture in the last line.
    if (options.shot.empty()) return desktop.Run(engine);
    if (!options.film.empty()) return desktop.RunToSheet(engine, options.shot, Direct(options));
    desktop.RunToShot(engine, options.shot, options.after);
}

/// A player plays one game at a time: the second would log the first one out. Only who takes a picture may.
std::string FolderOfGame() { return Files::PersistentFolder() + "/playing"; }

/// In the terminal, and in a window for who has started the game by a click.
void Tell(const Text& key, const std::string& detail = "") {
    // main calls this before Play has made an engine, so it makes one for itself, and prepares it
    // before it asks for the text.
    Engine engine;
    Startup::PrepareEngine();
    const Text news = LanguageManager::GetValue(key, detail);
    std::cerr << news << "\n";
    SdlWindow::Tell(Title, news);
}

}  // namespace

// The exit code is 0 after the help or a normal end, 2 for a command line that can't be used, and
// 1 when the game can't start or ends with an error.
int main(int count, char** arguments) {
    if (count == 2 && arguments[1] == std::string_view("--help")) return PrintHelp(std::cout), 0;
    const auto options = ReadOptions(count, arguments);
    if (!options) return PrintHelp(std::cerr), 2;
    CrashReport::Enable();
    try {
        Contain([] { Files::MakeFolder(FolderOfGame()); });
        const FolderLock turn(FolderOfGame());
        // For a picture, Take is not even called. The lock object lives until the end of the try
        // block, and so for the whole of Play.
        if (options->shot.empty() && !turn.Take()) return Tell("AlreadyRunning"), 1;
        // SDL reads this variable when its video starts, so it must be set before the Desktop is
        // made. The false keeps a driver that the environment already names.
        if (!options->shot.empty()) setenv("SDL_VIDEODRIVER", "offscreen", false);
        if (!options->noServer.empty()) return Tell("NoServer", options->noServer), 1;
        Desktop desktop(Title, options->width, options->height);
        desktop.SetIcon(Files::InstalledFolder() + "/icon.png");
        const auto speakers = MakeAudioDevice(*options);
        Audio::SetDevice(speakers.get());
        Play(desktop, *options);
        // Audio got a plain pointer while "speakers" keeps the ownership, so the device is taken
        // away before the block ends and destroys it.
        Audio::SetDevice(nullptr);
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
