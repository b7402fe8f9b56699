/*
 * Tests how the game installs, updates and repairs its assets, with a small HTTP service inside
 * the test. The fixture holds two versions: the old one lies in the installed folder, and the
 * service offers the new one. Start builds a new engine and manager and syncs the assets; Check
 * then runs the update on that same manager, so a Start has to come first. Handlers note the
 * manager's events and answer its questions. The tests compare these events, the files on disk and
 * the requests that the service noted.
 */
#include <gmock/gmock.h>
#include <zip.h>

#include <chrono>
#include <filesystem>
#include <thread>

#include "engine/Engine.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "engine/net/TcpServer.h"
#include "game/boot/update/AppUpdateMgr.h"
#include "game/boot/update/FileHashUtils.h"
#include "game/boot/update/PathUtils.h"
#include "game/common/DESEncryption.h"
#include "game/common/EmbeddedConfig.h"
#include "game/common/GameConfig.h"
#include "game/common/assets/ABManager.h"
#include "localserver/update/PatchMaker.h"
#include "tests/game/StepUntil.h"
#include "tests/game/TestFolders.h"

using namespace engine;
using namespace GameFramework;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

/// Answers requests by their path while the test runs. Each answer is given once, and the last one again and
/// again. An empty one is a failure.
struct Service {
    std::map<std::string, std::vector<std::string>> answers;
    std::vector<std::string> asked;  // with the first byte that is wanted, such as "/audio from 3"
    // Path and first wanted byte of each connection, gathered line by line. A request without a
    // Range line keeps the 0 with which the map creates its entry.
    std::map<Ref<TcpConnection>, std::pair<std::string, size_t>> heads;
    // The callback uses the members above, so they are declared first and outlive the server. It
    // answers at the blank line that ends the headers, when path and start are known.
    TcpServer server{0, [this](const auto& connection, const std::string& line) {
                         auto& [path, start] = heads[connection];
                         if (line.ends_with("HTTP/1.1\r")) path = Split(line, ' ')[1];
                         // The prefix has 13 characters, so "Range: bytes=3-\r" leaves "3-\r", of
                         // which stoul reads the 3 and ignores the rest.
                         if (line.starts_with("Range: bytes=")) start = std::stoul(line.substr(13));
                         if (line == "\r") connection->Write(Answer(path, start));
                     }};
    const std::string address = Format("http://127.0.0.1:{0}", server.Port());

    std::string Answer(const std::string& path, size_t start) {
        asked.push_back(path + (start ? " from " + std::to_string(start) : ""));
        auto& all = answers[path];
        // A copy, because the erase below destroys the first answer. A path without answers has an
        // empty list here and fails like an empty answer.
        const std::string whole = all.empty() ? "" : all.front();
        if (all.size() > 1) all.erase(all.begin());
        // For an answer of 10 bytes, a start of 0 gives 200 and the whole, 3 gives 206 and the
        // last 7 bytes, and 10 gives 416 without a body. An empty answer is 503 whatever the
        // start, so it has to be tested first.
        const std::string status = whole.empty()           ? "503 Busy"
                                   : start >= whole.size() ? "416 Nothing More"
                                   : start > 0             ? "206 Rest"
                                                           : "200 OK";
        // Without the minimum, substr would throw for a start beyond the end.
        const std::string body = whole.substr(std::min(start, whole.size()));
        return Format("HTTP/1.1 {0}\r\nConnection: close\r\nContent-Length: {1}\r\n\r\n{2}", status,
                      body.size(), body);
    }
};

std::string Sha1(const std::string& data) {
    return FileHashUtils::HashData(data, FileHashUtils::HashMethod::SHA1);
}
std::string Md5(const std::string& data) {
    return FileHashUtils::HashData(data, FileHashUtils::HashMethod::MD5);
}

using Assets = std::map<std::string, std::string>;  // contents by key

/// A version of the assets: two bundles and their list.
Assets Version(const std::string& text, int code) {
    Assets assets;
    BundleManifest manifest;
    manifest.VersionCode = code;
    for (const char* name : {"audio", "ui/sprites"}) {
        const std::string bundle = BundleFormat::Write({{"version", "txt", text}});
        // A key is a path with "_" for each "/": "ui/sprites" becomes "Linux_ui_sprites".
        assets["Linux_" + Replace(name, "/", "_").Str()] = bundle;
        manifest.Builds.push_back({.AssetBundleName = name, .Sha1 = Sha1(bundle)});
    }
    // The manifest comes last, since it lists the hash of each bundle.
    assets["Linux_Linux"] = manifest.ToJson();
    return assets;
}

struct UpdateTest : testing::Test {
    const Assets Old = Version("old", 1), New = Version("the new one", 2);
    TestFolders folders;
    Service service;
    int build = 7;
    std::vector<std::string> events;
    bool accepts = true;
    // How long Run still waits. Handlers in Listen lower it after an event that should stop the
    // routine.
    int patience = 0;  // in frames
    std::optional<Engine> engine;
    // Declared after the engine, so it is released first, in the same order as in Restart.
    Ref<AppUpdateMgr> manager;

    // The folders have to be set first, since InstalledPath asks Files for them. Just the
    // installed folder is filled, so the first start has to copy the assets.
    UpdateTest() {
        Files::SetFolders(folders.root + "/data", folders.root + "/installed", folders.root + "/temporary");
        for (const auto& [key, content] : Old) Files::Write(InstalledPath(key), content);
    }

    static std::string InstalledPath(const std::string& key) {
        return Files::InstalledFolder() + "/assets/" + Replace(key, "_", "/");
    }
    static std::string Path(const std::string& key) {
        return Files::PersistentFolder() + "/" + Replace(key, "_", "/");
    }
    // Looks up the keys of Old, which New has as well. A missing file reads as "", which matches
    // neither version. Files with other keys don't show in the result.
    Assets OnDisk() const {
        Assets assets;
        for (const auto& [key, content] : Old) assets[key] = Files::Read(Path(key)).value_or("");
        return assets;
    }
    // Asks the asset manager and not the disk, so it tells which version the game really uses.
    static std::string Loaded(std::string_view bundle) {
        const auto text = ABManager::LoadAsset<TextAsset>(bundle, "version");
        return text ? text->text : "";
    }

    /// Starts the program again, whatever it did before.
    void Restart() {
        // The files stay as they are, which is what makes this a further launch and not a fresh
        // installation.
        manager = nullptr;
        engine.reset();
        engine.emplace();
        Preferences::Reload();
        events.clear();
        AddTemplateReaders();
        const std::string about = Format("About\n    VersionCode = {0}\n", build);
        const std::string list =
            "StreamingAssetsManifest\n    Paths = [Linux/audio, Linux/ui/sprites, Linux/Linux]\n";
        // The build number reaches the game through this bundle, so a changed build counts from
        // the next Restart.
        Bundle::Load("resources/config", BundleFormat::Write({{"About", "asset", about},
                                                              {"StreamingAssetsManifest", "asset", list}}));
        manager = SceneObject::Create("boot")->Add<AppUpdateMgr>();
        // The service has a different port in each run, so its address can't come from stored
        // settings.
        manager->SettingsLoader = [this](const Text&) {
            const auto settings = Make<AppUpdateSettings>();
            settings->_baseUrl = service.address;
            settings->AppState = service.address + "/state";
            return settings;
        };
        Listen();
    }
    void Listen() {
        // The inner handler copies name, because note has returned long before the handler is
        // called.
        const auto note = [this](const char* name) { return [=, this] { events.push_back(name); }; };
        manager->OnSyncAssetFailed.Add(note("failed"));
        manager->OnSyncAssetFailed.Add([this] { patience = 10; });
        manager->OnAllBundleLoaded.Add(note("loaded"));
        manager->OnDownloadCompleted.Add(note("downloaded"));
        manager->OnProcessAssetCompleted.Add(note("installed"));
        manager->OnAppUnavailable.Add([this](const Text& reason) {
            events.push_back("no: " + reason);
            patience = 10;
        });
        manager->OnAppVersionUpdate.Add([this](const Text& url, bool mandatory) {
            events.push_back(url + (mandatory ? " must" : " may"));
            // An optional version is declined and the routine should go on. A mandatory one is
            // accepted and should hold the routine up.
            manager->DecidToDownloadVersionUpdate = mandatory;
            if (mandatory) patience = 10;
        });
        manager->OnAssetUpdate.Add([this](const Text& size) {
            events.push_back(size);
            manager->DecidToDownloadAssetUpdate = accepts;
            if (!accepts) patience = 10;
        });
    }

    /// Whether the routine ends. After an event that should stop it, the answer comes soon.
    bool Run(Routine routine) {
        // Set before the routine starts, so that even an early event can lower it. 3000 frames of
        // 0.1 are 300 seconds of game time. If an event sets 10 during a step, the loop still
        // counts that step and leaves 9 frames. A false result means that the routine is still
        // waiting.
        patience = 3000;
        const auto run = manager->StartRoutine(std::move(routine));
        for (; patience > 0 && !run->IsFinished(); --patience) {
            AwaitOthers();
            engine->Step(0.1f);
        }
        return run->IsFinished();
    }
    bool Start() {
        Restart();
        return Run(manager->SyncAssetManifest());
    }
    // Keeps the events of the last Start, so the list still begins with its "loaded".
    bool Check() { return Run(manager->CheckVersionAndAssetUpdate()); }

    /// Offers a file for download.
    Json Entry(const std::string& path, const std::string& download) {
        // Replaces all earlier answers for this path. Hash and size describe what is sent, so for
        // a patch they are those of the patch and not of the finished file.
        service.answers["/" + path] = {download};
        return Json::Object{{"url", service.address + "/" + path},
                            {"md5", ToLower(Md5(download))},
                            {"size", download.size()}};
    }
    /// Offers these entries, and all other files of the new version.
    void Offer(const char* request, std::map<std::string, Json> entries = {}) {
        // Entry also resets the answers for each file that is filled in here. A test that wants
        // other answers for such a file has to set them after Offer.
        for (const auto& [key, content] : New)
            if (!entries.contains(key)) entries[key] = Entry(key, content);
        Json list = Json::Object();
        int64_t size = 0;
        for (const auto& [key, entry] : entries) {
            // An entry without a size counts as 0.
            size += entry["size"].As<int64_t>() ? *entry["size"].As<int64_t>() : 0;
            list.Set(key, entry);
        }
        const Json reply = Json::Object{{"totalSize", size}, {"downloadList", list}};
        service.answers[std::string("/update/") + request] = {reply.Write()};
    }
    Json PatchEntry(const std::string& key) {
        const std::string& now = New.at(key);
        Json entry = Entry("patches/" + key, MakePatch(Old.at(key), now));
        entry.Set("patch", true);
        // The hash of the file that results when the patch is applied to the old one.
        entry.Set("newSha1", ToLower(Sha1(now)));
        return entry;
    }
};

}  // namespace

TEST_F(UpdateTest, CopiesTheInstalledAssetsWhenTheBuildIsNewOrFilesAreMissing) {
    // Stands for an earlier installation, version 1.10.2 with the code 40, whose parts are
    // expected below.
    Preferences::SetText("About", "1.10.2(40)");
    Preferences::Save();
    ASSERT_TRUE(Start());
    EXPECT_EQ(OnDisk(), Old);
    EXPECT_EQ(Loaded("ui/sprites"), "old");
    EXPECT_THAT(events, ElementsAre("loaded"));
    EXPECT_TRUE(AppUpdateMgr::IsFirstLaunchApp());
    EXPECT_EQ(AppUpdateMgr::OldVersion(), "1.10.2");
    EXPECT_EQ(AppUpdateMgr::OldVersionCode(), 40);

    for (const auto& [key, content] : New) Files::Write(Path(key), content);  // an update would do the same
    ASSERT_TRUE(Start());
    EXPECT_FALSE(AppUpdateMgr::IsFirstLaunchApp());
    EXPECT_EQ(Loaded("audio"), "the new one");
    // One missing file brings back the whole installed version, since a single old file among new
    // ones would be a mix.
    Files::Delete(Path("Linux_ui_sprites"));
    ASSERT_TRUE(Start());
    EXPECT_EQ(OnDisk(), Old);

    Files::Write(Path("Linux_audio"), New.at("Linux_audio"));
    // The build is now 8. The new installation wins over the files on disk, and 7 becomes the old
    // version code.
    ++build;
    ASSERT_TRUE(Start());
    EXPECT_EQ(OnDisk(), Old);
    EXPECT_EQ(AppUpdateMgr::OldVersion(), "1.0.0");
    EXPECT_EQ(AppUpdateMgr::OldVersionCode(), 7);
}

TEST_F(UpdateTest, StopsWithoutAssetsAndTriesAgainAtTheNextStart) {
    // Without its manifest the installation can't be copied. The routine then never ends, so Start
    // gives false.
    Files::Rename(InstalledPath("Linux_Linux"), InstalledPath("gone"));
    EXPECT_FALSE(Start());
    EXPECT_THAT(events, ElementsAre("failed"));
    Files::Rename(InstalledPath("gone"), InstalledPath("Linux_Linux"));
    ASSERT_TRUE(Start());
    EXPECT_EQ(OnDisk(), Old);
}

TEST_F(UpdateTest, GoesOnWithTheInstalledAssetsWhenThoseOfAnUpdateAreDamaged) {
    Files::Write(Files::PersistentFolder() + "/player", "his own");
    ASSERT_TRUE(Start());
    // The cases are a manifest that is no JSON, one that is valid but lists nothing, and a bundle
    // that doesn't match its hash. One bad file makes the start give up the other new files too.
    for (const auto& [key, damaged] :
         {std::pair("Linux_Linux", "{"), {"Linux_Linux", "{}"}, {"Linux_ui_sprites", "damaged"}}) {
        for (const auto& [newKey, content] : New) Files::Write(Path(newKey), content);
        Files::Write(Path(key), damaged);
        ASSERT_TRUE(Start()) << damaged;
        EXPECT_THAT(events, ElementsAre("loaded"));
        EXPECT_EQ(OnDisk(), Old);
    }
    // Going back to the installed assets must leave other files in this folder alone.
    EXPECT_EQ(Files::Read(Files::PersistentFolder() + "/player"), "his own");
}

TEST_F(UpdateTest, DamagedBundlesAreRepaired) {
    ASSERT_TRUE(Start());
    std::string damaged = Old.at("Linux_audio");
    // Flips the lowest bit of the last byte, so the length stays the same. Once the old write time
    // is restored below, just the content can show the damage.
    damaged.back() ^= 1;
    const auto time = std::filesystem::last_write_time(Path("Linux_audio"));
    Files::Write(Path("Linux_audio"), damaged);
    std::filesystem::last_write_time(Path("Linux_audio"), time);  // as when a disk loses a bit
    ASSERT_TRUE(Start());
    EXPECT_EQ(OnDisk(), Old) << "the installation has it";
    EXPECT_EQ(Loaded("audio"), "old");

    // The installation holds the old version, so it has no copy of the new bundle. The file stays
    // damaged and has to be reported at the second start as well, not just when it is first found.
    for (const auto& [key, content] : New) Files::Write(Path(key), content);
    damaged = New.at("Linux_audio");
    damaged.back() ^= 1;
    Files::Write(Path("Linux_audio"), damaged);
    for (int start = 1; start <= 2; ++start) {
        ASSERT_TRUE(Start());
        EXPECT_THAT(AssetStore::Repair(AssetStore::FindDamaged(*ABManager::Manifest())),
                    ElementsAre("Linux_audio"))
            << "the update service has to send it anew";
    }
}

TEST_F(UpdateTest, UnpacksArchives) {
    // No start has made this folder yet, and libzip creates the archive but not the folder around
    // it.
    Files::MakeFolder(Files::PersistentFolder());
    zip_t* archive = zip_open(Path("CompressedTextures").c_str(), ZIP_CREATE, nullptr);
    zip_dir_add(archive, "sky/", 0);
    // The last argument of zip_source_buffer tells libzip not to free the buffer, which is a
    // literal. The bytes are read when the archive is closed, so a buffer has to live until then.
    zip_file_add(archive, "sky/cloud", zip_source_buffer(archive, "white", 5, 0), 0);
    zip_close(archive);
    ASSERT_TRUE(Start());
    EXPECT_EQ(Files::Read(Path("Textures/sky/cloud")), "white");

    Files::Write(Path("CompressedTextures"), "damaged");
    // Makes the next start unpack again, although an earlier one has already done so.
    AppUpdateMgr::DeleteStreamingAssetsUncompressedKey();
    EXPECT_FALSE(Start());
    EXPECT_THAT(events, ElementsAre("failed"));
    EXPECT_TRUE(Start());

    // This is no archive either, yet the start succeeds: after two killed attempts the file is
    // removed and no longer holds the game up.
    Files::Write(Path("CompressedTextures"), "deadly");
    Files::Write(Path("UnpackingCompressedTextures"), "xx");  // two starts were killed
    AppUpdateMgr::DeleteStreamingAssetsUncompressedKey();
    EXPECT_TRUE(Start());
    EXPECT_FALSE(Files::Exists(Path("CompressedTextures")));
}

TEST_F(UpdateTest, UpdatesTheAssets) {
    ASSERT_TRUE(Start());
    Offer("versionandassetupdate", {{"Linux_ui_sprites", PatchEntry("Linux_ui_sprites")}});
    const std::string& audio = New.at("Linux_audio");
    // Set after Offer, which would overwrite it. The first answer is a failure, the second has the
    // right length but wrong bytes, so its hash has to give it away, and the third is right. That
    // makes three requests.
    service.answers["/Linux_audio"] = {"", std::string(audio.size(), 'x'), audio};
    // The first 9 bytes are already there, so the download has to ask for the rest from byte 9.
    Files::Write(Files::TemporaryFolder() + "/Linux_Linux", New.at("Linux_Linux").substr(0, 9));
    float progress = 0;
    manager->OnDownloadProgress.Add(
        [&](float part, const Text&, const Text&, const Text&) { progress = part; });
    ASSERT_TRUE(Check());
    EXPECT_EQ(OnDisk(), New);
    EXPECT_EQ(Loaded("audio"), "the new one");
    EXPECT_EQ(progress, 1);
    EXPECT_THAT(events, ElementsAre("loaded", testing::EndsWith("B"), "downloaded", "installed", "loaded"));
    EXPECT_THAT(service.asked, Contains("/Linux_Linux from 9"));
    EXPECT_THAT(service.asked, Contains("/Linux_audio").Times(3));
    EXPECT_THAT(Files::List(Files::TemporaryFolder()), IsEmpty());

    // A start with the same build must not copy the old installation over the update.
    ASSERT_TRUE(Start());
    EXPECT_EQ(OnDisk(), New);
}

TEST_F(UpdateTest, GoesOnWithAnUpdateThatWasAcceptedBefore) {
    ASSERT_TRUE(Start());
    Offer("versionandassetupdate");
    // All files are already complete in the temporary folder. The player isn't asked again, so no
    // size stands among the events, and the service is asked for nothing but the list.
    for (const auto& [key, content] : New) Files::Write(Files::TemporaryFolder() + "/" + key, content);
    ASSERT_TRUE(Check());
    EXPECT_EQ(OnDisk(), New);
    EXPECT_THAT(events, ElementsAre("loaded", "downloaded", "installed", "loaded"));
    EXPECT_THAT(service.asked, ElementsAre("/update/versionandassetupdate"));
}

TEST_F(UpdateTest, GoesOnWithoutAnUpdateThatCannotBeDownloaded) {
    ASSERT_TRUE(Start());
    Offer("versionandassetupdate");
    // The service repeats its last answer, so further attempts within a check fail too. The check
    // has to end all the same, without installing the files that did arrive.
    for (const char* answer : {"", "damaged"}) {
        service.answers["/Linux_audio"] = {answer};
        EXPECT_TRUE(Check()) << answer;
        EXPECT_EQ(OnDisk(), Old);
    }
    service.answers["/Linux_audio"] = {New.at("Linux_audio")};
    ASSERT_TRUE(Check());
    EXPECT_EQ(OnDisk(), New);
    EXPECT_THAT(service.asked, Contains("/Linux_ui_sprites").Times(1)) << "what has come is kept";
}

TEST_F(UpdateTest, GoesOnWithoutAnUpdateWhoseScriptsOrTablesHaveAFault) {
    ASSERT_TRUE(Start());
    const auto offer = [this](const char* kind, const char* text) {
        // The hash in the entry fits the file, so the download is in order. The fault lies in the
        // script or table inside, where a bracket isn't closed.
        const std::string bundle = BundleFormat::Write({{"news", kind, text}});
        const std::string file = DESEncryption::EncryptBytes(bundle, EmbeddedConfig::BundleKey());
        Offer("versionandassetupdate", {{"Linux_encrypted_any", Entry("any", file)}});
    };
    for (const auto& [kind, text] :
         {std::pair("lua", "prices = {1, 2"), {"asset", "Planes\n    IDs = [C01"}}) {
        offer(kind, text);
        EXPECT_TRUE(Check()) << text;
        EXPECT_EQ(OnDisk(), Old) << text;
    }
    EXPECT_THAT(service.asked, Contains("/Linux_audio").Times(1)) << "what has come is kept";
    offer("lua", "prices = {1, 2}");
    ASSERT_TRUE(Check());
    EXPECT_EQ(OnDisk(), New);
}

TEST_F(UpdateTest, TakesWholeFilesWhereAPatchDoesNotFit) {
    const std::string changed = BundleFormat::Write({{"changed", "txt", ""}});
    ASSERT_TRUE(Start());
    // The patch is made from the old audio, so it can't fit this file.
    Files::Write(Path("Linux_audio"), changed);
    const std::map<std::string, Json> patch = {{"Linux_audio", PatchEntry("Linux_audio")}};
    Offer("versionandassetupdate", patch);
    Offer("assetupdate", patch);
    ASSERT_TRUE(Check());  // the same patch fails again, so the game continues with its old assets
    EXPECT_EQ(Files::Read(Path("Linux_Linux")), Old.at("Linux_Linux"));

    // The first request still offers the patch. After it fails, this second one offers whole
    // files.
    Offer("assetupdate");
    ASSERT_TRUE(Start());
    // Written after the start, because a start would repair the file from the installation.
    Files::Write(Path("Linux_audio"), changed);
    std::string body;
    manager->OnAssetUpdate.Add(
        [&](const Text&) { body = Preferences::GetText("AssetsUpdateCheckPostData"); });
    ASSERT_TRUE(Check());
    EXPECT_EQ(OnDisk(), New);
    // The request has to carry the hash of the file as it is now, not the one that the manifest
    // lists.
    EXPECT_THAT(body, HasSubstr(Format("\"Linux_audio\":\"{0}\"", Sha1(changed))));
    EXPECT_THAT(body, HasSubstr(Format("\"Linux_ui_sprites\":\"{0}\"", Sha1(Old.at("Linux_ui_sprites")))));
}

TEST_F(UpdateTest, RefusesAnUpdateWithAFileThatCannotBeTaken) {
    ASSERT_TRUE(Start());
    const std::string file = service.address + "/file";
    const auto list = [](const std::string& key, const std::string& entry) {
        return "{\"totalSize\": 5, \"downloadList\": {\"" + key + "\": {" + entry + "}}}";
    };
    const std::string good = "\"md5\": \"00\", \"url\": \"" + file + "\"";
    // With "/" for "_" these keys leave the asset folder or name no proper file:
    // "Linux_.._preferences.json" is "Linux/../preferences.json", and "_etc_passwd" is
    // "/etc/passwd". C++ and JSON each halve the four backslashes, so one is left in the key.
    for (const char* key :
         {"Linux_../../preferences.json", "Linux_.._preferences.json", "Linux__audio", "Linux_",
          "Linux_C:", "Linux", "preferences.json", "_etc_passwd", "Linux_a\\\\b", ""})
        service.answers["/update/versionandassetupdate"].push_back(list(key, good));
    for (const std::string& entry :
         {"\"url\": \"" + file + "\"", good + ", \"patch\": true", std::string(R"("md5": "00")"),
          std::string(R"("md5": "00", "url": "http://assets.test/file")"),
          std::string(R"("md5": "00", "url": "http://127.0.0.1@assets.test/file")")})
        service.answers["/update/versionandassetupdate"].push_back(list("Linux_audio", entry));
    // The service drops a list once it is given but keeps the last one, so the loop ends with one
    // left, which the check below the loop covers.
    while (service.answers["/update/versionandassetupdate"].size() > 1) {
        const std::string next = service.answers["/update/versionandassetupdate"].front();
        EXPECT_TRUE(Check()) << next;
        // Takes the noted events and puts back the "loaded" of the start, so each round expects
        // the same list.
        EXPECT_THAT(std::exchange(events, {"loaded"}), ElementsAre("loaded")) << next;
    }
    EXPECT_TRUE(Check());
    EXPECT_THAT(events, ElementsAre("loaded"));
    EXPECT_THAT(service.asked, testing::Each("/update/versionandassetupdate"));
}

TEST_F(UpdateTest, HasTheOldAssetsOrTheNewOnesWheneverItIsKilled) {
    const auto gather = [this] {
        // Does the work of an update up to the point where Install would begin.
        AssetStore::BeginInstall();
        for (const auto& [key, content] : New) {
            Files::Write(AssetStore::DownloadPath(key), content);
            AssetStore::Gather({.Key = key});
        }
    };
    ASSERT_TRUE(Start());
    gather();
    // Install never began, so the gathered files must not take effect.
    ASSERT_TRUE(Start());
    EXPECT_EQ(OnDisk(), Old);

    for (const auto& [key, content] : New) {
        // Makes the next start copy the installed assets again, so each round begins with the old
        // version.
        AppUpdateMgr::DeleteStreamingAssetsSyncedKey();
        ASSERT_TRUE(Start());
        gather();
        // A folder that is not empty can't be replaced by a file.
        Files::Delete(Path(key));
        Files::Write(Path(key) + "/file", "");
        // Install breaks off at the blocked file, and each round blocks another one, so the break
        // comes at different points. Once Install has begun, the next start has to finish the
        // update and not undo it.
        EXPECT_THROW(AssetStore::Install(), std::exception);
        Files::Delete(Path(key));
        ASSERT_TRUE(Start());
        EXPECT_EQ(OnDisk(), New) << key;
        EXPECT_THAT(Files::List(Files::PersistentFolder()),
                    ElementsAre("Linux", "preferences.json", "preferences.json.copy"));
    }
}

TEST_F(UpdateTest, TheServiceSaysWhetherTheGameMayGoOn) {
    ASSERT_TRUE(Start());
    // Just a clear "Available": false may stop the game. A service that fails or answers nonsense
    // must not lock the players out.
    for (const char* reply : {"", "no JSON", "{}", R"({"Available": true})"}) {
        service.answers["/state"] = {reply};
        EXPECT_TRUE(Run(manager->CheckAppState())) << reply;
    }
    service.answers["/state"] = {R"({"Available": false, "Reason": "Back at noon"})"};
    EXPECT_FALSE(Run(manager->CheckAppState()));
    EXPECT_THAT(events, ElementsAre("loaded", "no: Back at noon"));

    events.clear();
    // One answer for each of the three checks below, in this order. The first causes no event, the
    // second is declined and goes on, and the third holds the routine up.
    service.answers["/update/versionupdate"] = {R"({"Upgrade": false})",
                                                R"({"Upgrade": true, "Url": "shop"})",
                                                R"({"Upgrade": true, "Url": "shop", "Mandatory": true})"};
    EXPECT_TRUE(Run(manager->CheckVersionUpdate()));
    EXPECT_TRUE(Run(manager->CheckVersionUpdate()));
    EXPECT_FALSE(Run(manager->CheckVersionUpdate()));
    EXPECT_THAT(events, ElementsAre("shop may", "shop must"));
}

TEST_F(UpdateTest, NothingIsDownloadedBeforeThePlayerAccepts) {
    ASSERT_TRUE(Start());
    Offer("versionandassetupdate");
    // The handler then refuses and lowers patience, so Check soon gives false.
    accepts = false;
    EXPECT_FALSE(Check());
    EXPECT_THAT(service.asked, ElementsAre("/update/versionandassetupdate"));
}

TEST_F(UpdateTest, RequestsAreCompactAndKnowTheFiles) {
    // The assets are not synced yet, so the first requests are built without a manifest. The
    // quotes in the channel show that texts are escaped.
    Restart();
    GameConfig::SetChannelId("a \"shop\"");
    EXPECT_EQ(UpdateProtocol::AppStateRequest(), R"({"region":"Global","app":""})");
    EXPECT_THAT(
        UpdateProtocol::VersionRequest(),
        testing::StartsWith(
            R"({"version":"1.0.0","channel":"a \"shop\"","platform":"Official","app":"","deviceId":")"));
    EXPECT_THAT(UpdateProtocol::AssetRequest({}), HasSubstr("\"versionCode\":2147483647"));

    ASSERT_TRUE(Run(manager->SyncAssetManifest()));
    // For a bundle in the manifest the map takes the listed hash without reading the file, so this
    // change doesn't show. "Linux_added" and "CompressedAssets" are not listed and get the hash of
    // their content, while ".nomedia" is left out.
    Files::Write(Path("Linux_audio"), "changed, which nobody looks at");
    Files::Write(Path("Linux_added"), "added");
    Files::Write(Path("Linux_.nomedia"), "");
    Files::Write(Path("CompressedAssets"), "archive");
    EXPECT_EQ(AssetStore::FileMap({}),
              Json(Json::Object{{"CompressedAssets", Sha1("archive")},
                                {"Linux_Linux", Sha1(Old.at("Linux_Linux"))},
                                {"Linux_added", Sha1("added")},
                                {"Linux_audio", Sha1(Old.at("Linux_audio"))},
                                {"Linux_ui_sprites", Sha1(Old.at("Linux_ui_sprites"))}}));
}

TEST(InstalledAssetsTest, AreCopiedAndLoadedAtTheFirstStart) {
    // Works without the fixture, on the resources that LoadResources finds, so it checks the
    // assets and addresses that belong to the game itself.
    Engine engine;
    AddTemplateReaders();
    ABManager::LoadResources();
    auto* manager = SceneObject::Create("boot")->Add<AppUpdateMgr>();
    const auto run = manager->StartRoutine(manager->SyncAssetManifest());
    EXPECT_TRUE(StepUntil(engine, [&] { return run->IsFinished(); }));
    // Assets alone would be ambiguous here between the engine's type and the map declared above.
    // Before "::" the compiler looks for namespaces and types, so the local variable engine
    // doesn't get in the way.
    manager->SettingsLoader = [](const Text& name) { return engine::Assets::Find<AppUpdateSettings>(name); };
    for (const Text& address : {manager->Settings().AppState, manager->Settings().VersionAndAssetUpdate()})
        EXPECT_TRUE(UpdateProtocol::IsSafe(address)) << address;
}

TEST(UpdateToolsTest, ShowSizesAndJoinPaths) {
    // Units go by thousands, and a size changes to the next unit above 1000, not at it: 1000 is
    // still "1000B", while 1500 is "1.50KB". Bytes are rounded, so 999.6 becomes "1000B".
    for (const auto& [size, shown] : std::map<float, const char*>{
             {0.f, "0B"}, {999.6f, "1000B"}, {1000.f, "1000B"}, {1500.f, "1.50KB"}, {2'500'000.f, "2.50MB"}})
        EXPECT_EQ(UDownloader::GetShownSize(size), shown);
    EXPECT_EQ(PathUtils::PathCombine("a", "b/", "c"), "a/b/c");
    // A part that begins with a slash discards what stands before it, and an empty part adds no
    // slash.
    EXPECT_EQ(PathUtils::PathCombine({"a", "", "/b", "c"}), "/b/c");
    EXPECT_EQ(PathUtils::GetRelativeAssetsPath(Files::InstalledFolder() + "/assets/Linux/audio"),
              "Assets/Linux/audio");
    EXPECT_EQ(FileHashUtils::MD5File("/no such file"), "");
}
