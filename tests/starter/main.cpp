/*
 * Takes an installation through its update routines up to the login and prints what happens on the
 * way. Start builds the engine and an AppUpdateMgr, and Answer stands in for the player by
 * replying to its events. For a kill, a child process makes a first start and dies, and the parent
 * then starts on the files it left.
 */
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <iostream>
#include <thread>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/system/Files.h"
#include "engine/system/System.h"
#include "game/boot/update/AppUpdateMgr.h"
#include "game/common/assets/ABManager.h"
#include "tests/starter/Misfortune.h"

using namespace engine;
using namespace GameFramework;

namespace {

constexpr const char* Usage =
    "starter INSTALLATION FOLDER SERVICE [killed MOMENT | spoilt PIECES]\n"
    "Starts an installation up to the login, without a window, on the device whose files are in the folder. "
    "It takes every update and says what happens, and the version of the assets whenever they are loaded: of "
    "their list and of each bundle. When it is killed, it starts again.\n";

void Say(const Text& text) { std::cout << text << std::endl; }

void SayVersions() {
    Text versions = "assets " + ABManager::Manifest()->Version;
    for (const auto& bundle : ABManager::Manifest()->Builds) {
        const auto version = ABManager::LoadAsset<TextAsset>(bundle.AssetBundleName, "version");
        versions += " " + (version ? version->text : "none");
    }
    Say(versions);
}

// The addresses are joined as they stand, with no slash added between them.
Ref<AppUpdateSettings> SettingsOf(const Text& service) {
    const auto settings = Make<AppUpdateSettings>();
    settings->_baseUrl = service;
    settings->AppState = service + settings->AppState;
    return settings;
}

void Answer(AppUpdateMgr* updates) {
    // Start notices the wish to quit before its next step and returns, so login is not printed
    // after a failure.
    const auto end = [](const Text& reason) {
        Say(reason);
        System::Quit();
    };
    updates->OnSyncAssetFailed.Add([=] { end("no assets"); });
    updates->OnAppUnavailable.Add(end);
    updates->OnAllBundleLoaded.Add(&SayVersions);
    // A new version is accepted only if it is mandatory; asset updates, below, are always
    // accepted.
    updates->OnAppVersionUpdate.Add([=](const Text& url, bool isMandatory) {
        Say("version " + url);
        updates->DecidToDownloadVersionUpdate = isMandatory;
    });
    updates->OnAssetUpdate.Add([=](const Text& size) {
        Say("update " + size);
        updates->DecidToDownloadAssetUpdate = true;
    });
}

void Start(const Text& service) {
    Engine engine;
    AddTemplateReaders();
    ABManager::LoadResources();
    auto* updates = SceneObject::Create("Updates")->Add<AppUpdateMgr>();
    updates->SettingsLoader = [=](const Text&) { return SettingsOf(service); };
    Answer(updates);
    // Each routine runs to its end before the next one is started.
    for (const auto step : {&AppUpdateMgr::SyncAssetManifest, &AppUpdateMgr::CheckAppState,
                            &AppUpdateMgr::CheckVersionAndAssetUpdate}) {
        const auto run = updates->StartRoutine((updates->*step)());
        while (!run->IsFinished()) {
            if (System::WantsToQuit()) return;
            engine.Step(0.1f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    Say("login");
}

// The moment is set in the child alone, so the parent's later start is not killed. The child
// leaves by _exit if the moment never comes; returning to main would make it start a second time.
void StartAndBeKilled(const Text& service, int moment) {
    const pid_t victim = fork();
    if (victim > 0) {
        waitpid(victim, nullptr, 0);
    } else {
        Misfortune::KillAt(moment);
        Start(service);
        _exit(0);
    }
}

}  // namespace

int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    const std::string misfortune = words.size() == 5 ? words[3] : "";
    if (words.size() != 3 && misfortune != "killed" && misfortune != "spoilt") return std::cerr << Usage, 2;
    Files::SetFolders(words[1] + "/data", words[0], words[1] + "/temporary");
    if (misfortune == "killed") StartAndBeKilled(words[2], std::stoi(words[4]));
    // Only pieces of at least 2000 bytes are spoilt, and the two kinds alternate down to a
    // cut-off: 3 gives cut off, damaged, cut off.
    if (misfortune == "spoilt") Misfortune::SpoilPieces(std::stoi(words[4]));
    Start(words[2]);
}
