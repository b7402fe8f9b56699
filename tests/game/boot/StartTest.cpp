/*
 * Runs a server and a "starter" through Program and judges each start of the game by the lines it
 * prints. WriteAssets fills either the installation or the updates folder. The server gets both
 * paths when the fixture is built, and Start points the starter at the installation, one device
 * folder and the server's address. A device folder keeps its state between starts, so the order of
 * writes and starts within a test matters. Other tests open several windows at once, kill a start
 * at successive moments and ask the server for paths that it must not serve.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <future>
#include <thread>

#include "engine/assets/BundleFormat.h"
#include "engine/data/Format.h"
#include "engine/maths/Random.h"
#include "engine/net/HttpRequest.h"
#include "game/boot/update/FileHashUtils.h"
#include "game/common/assets/BundleManifest.h"
#include "tests/game/TestFolders.h"
#include "tests/game/player/Program.h"

using namespace engine;
using testing::AnyOf;
using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::StartsWith;

namespace {

/// Random bytes that fill a large part of a bundle.
std::string Noise(uint32_t seed) {
    // The same seed has to give the same bytes, because an unchanged asset is written anew for
    // each version.
    Random random(seed);
    std::string bytes(20'000, '\0');
    for (char& byte : bytes) byte = static_cast<char>(random.Range(0, 256));
    return bytes;
}

/// Tests the start of the game with small assets, an installation, players' devices and the update service.
struct StartTest : testing::Test {
    TestFolders folders;
    const std::string installation = folders.root + "/installation";
    const std::string updates = folders.root + "/updates";
    // Members are built in the order of their declaration, so the paths are ready before the
    // server is given them. Port 0 lets the system choose a free port, which is why the address is
    // read from the server's first line.
    Program server{{"local_server", "--port", "0", "--rooms", "0", "--chat", "0", "--players",
                    folders.root + "/players", "--updates", updates, "--assets", installation + "/assets"}};
    const std::string address = server.NextLine();
    const std::string service = address.substr(0, address.find('/', 7));

    /// Writes the assets of a version. Only "audio" differs completely from version to version.
    static void WriteAssets(const std::string& folder, const std::string& version) {
        GameFramework::BundleManifest manifest;
        manifest.Version = version;
        for (const char* name : {"audio", "ui/sprites"}) {
            const bool isNew = name == std::string("audio");
            // The noise of "audio" is seeded with the length of the version: 3 for "old", 5 for
            // "newer". Versions of equal length get the same noise. The sprites have the seed 0,
            // so just their version text changes.
            const std::string noise = Noise(isNew ? static_cast<uint32_t>(version.size()) : 0);
            const std::string bundle =
                BundleFormat::Write({{"noise", "bytes", noise}, {"version", "txt", version}});
            Files::Write(folder + "/Linux/" + name, bundle);
            manifest.Builds.push_back(
                {name, {}, {}, FileHashUtils::HashData(bundle, FileHashUtils::HashMethod::SHA1)});
        }
        Files::Write(folder + "/Linux/Linux", manifest.ToJson());
    }
    void Install(int build, const std::string& version) const {
        WriteAssets(installation + "/assets", version);
        const std::string about = Format("About\n    VersionCode = {0}\n", build);
        const std::string list =
            "StreamingAssetsManifest\n    Paths = [Linux/Linux, Linux/audio, Linux/ui/sprites]\n";
        Files::Write(
            installation + "/resources/config",
            BundleFormat::Write({{"About", "asset", about}, {"StreamingAssetsManifest", "asset", list}}));
    }

    std::vector<std::string> FilesOf(const std::string& device) const {
        return Files::ListAll(Device(device));
    }
    std::string Device(const std::string& name) const { return folders.root + "/" + name; }
    std::vector<std::string> Start(const std::string& device,
                                   const std::vector<std::string>& misfortune = {}) {
        // The words of a misfortune go to the end of the command line, such as "spoilt 4" or
        // "killed 12".
        std::vector<std::string> words{"starter", installation, Device(device), service};
        words.insert(words.end(), misfortune.begin(), misfortune.end());
        return Program(words).AllLines();
    }
};

// A line that mixed both versions would equal neither of these two, so the matchers would reject a
// half-finished update.
constexpr const char* Old = "assets old old old";
constexpr const char* New = "assets newer newer newer";

}  // namespace

TEST_F(StartTest, TakesWhatIsNew) {
    Install(1, "old");
    EXPECT_THAT(Start("phone"), ElementsAre(Old, "login"));

    WriteAssets(updates, "newer");
    // The server is already running, so it has to notice assets that are written after its own
    // start. The start after this one prints New at once, as the device has kept the update.
    EXPECT_THAT(Start("phone"), ElementsAre(Old, StartsWith("update 2"), New, "login"));
    EXPECT_THAT(Start("phone"), ElementsAre(New, "login"));

    Files::Write(updates + "/service.json", R"({"Version": "1.10.0", "Url": "https://shop.test"})");
    EXPECT_THAT(Start("phone"), ElementsAre(New, "version https://shop.test", "login"));
    // An offered version lets the start go on to the login, but an unavailable service ends it
    // before that line.
    Files::Write(updates + "/service.json", R"({"Available": false, "Reason": "Back at noon"})");
    EXPECT_THAT(Start("phone"), ElementsAre(New, "Back at noon"));
}

TEST_F(StartTest, SeveralWindowsCanOpenAtOnce) {
    Install(1, "old");
    for (const char* device : {"phone", "tablet", "desk"}) {
        // The four windows share a device folder that no start has used yet, so they compete to
        // fill it. Each task refers to device, so all futures are collected before the loop moves
        // on.
        std::vector<std::future<std::vector<std::string>>> windows;
        for (int i = 0; i < 4; ++i)
            windows.push_back(std::async(std::launch::async, [&] { return Start(device); }));
        for (auto& window : windows) EXPECT_THAT(window.get(), ElementsAre(Old, "login"));
    }
}

TEST_F(StartTest, OutlivesABadConnection) {
    Install(1, "old");
    WriteAssets(updates, "newer");
    EXPECT_THAT(Start("phone", {"spoilt", "4"}), ElementsAre(Old, StartsWith("update"), "damaged", "cut off",
                                                             "damaged", "cut off", New, "login"));
}

TEST_F(StartTest, HasTheOldAssetsOrTheNewOnesWheneverItIsKilled) {
    // Build 1 leaves a device that is in use. Build 2 then gives the next start two jobs, to copy
    // the new installation and to take the update, and a kill can fall into either.
    Install(1, "first");
    Start("phone");
    Install(2, "old");
    WriteAssets(updates, "newer");

    std::atomic<int> lastMoment = 0;
    std::atomic<bool> isOver = false;  // the next moments come after the end of the start
    const auto killAtNextMoment = [&] {
        // The atomic increment gives each thread a moment of its own, and so a separate copy of
        // the device. "phone" must not be started meanwhile, because the threads copy from it.
        const std::string moment = std::to_string(++lastMoment), device = "phone" + moment;
        std::filesystem::copy(Device("phone"), Device(device), std::filesystem::copy_options::recursive);
        const auto lines = Start(device, {"killed", moment});
        EXPECT_THAT(lines, Each(AnyOf(Old, StartsWith("update"), New, "login"))) << moment;
        EXPECT_THAT(lines, Contains(New)) << moment;
        // Files left over from an interrupted copy or update would show up here.
        EXPECT_EQ(FilesOf(device), FilesOf("phone")) << moment;
        if (std::ranges::count(lines, "login") != 1) isOver = true;
    };
    std::vector<std::future<void>> threads;
    for (int i = 0; i < 8; ++i)
        threads.push_back(std::async(std::launch::async, [&] {
            while (!isOver) killAtNextMoment();
        }));
    for (auto& thread : threads) thread.get();
    // Guards against a search that ends after a few moments and so proves little.
    EXPECT_GT(lastMoment, 30);
}

TEST_F(StartTest, TheServiceSendsNothingButUpdates) {
    WriteAssets(updates, "newer");
    // The file exists, so a 404 is a refusal and not a failed search. In these paths "_" stands
    // for a slash and "%2f" is an encoded one: "Linux_.._secret" and "Linux%2f..%2fsecret" both
    // mean "Linux/../secret", which is this file.
    Files::Write(updates + "/secret", "");
    const auto statusOf = [this](const std::string& path) {
        const auto request = HttpRequest::Get(service + path);
        while (!request->IsDone()) std::this_thread::yield();
        return request->Status();
    };
    EXPECT_EQ(statusOf("/assets/Linux_audio"), 200);
    for (const char* path : {"/assets/secret", "/assets/Linux%2f..%2fsecret", "/assets/Linux_.._secret",
                             "/secret", "/assets/", "/patches/%2e%2e%2fsecret"})
        EXPECT_EQ(statusOf(path), 404) << path;
}
