/*
 * Checks how ABManager loads bundles: with what they need, in the order of their list, past
 * damaged files and again after being unloaded, and how Loader finds sprites in them. Install
 * writes bundles and their manifest to disk and then initialises ABManager. Loading goes on while
 * the engine steps, so tests step it until the work is done, and logged complaints are gathered in
 * errors.
 */
#include <gmock/gmock.h>

#include "engine/assets/BundleFormat.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Files.h"
#include "game/common/assets/Loader.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/StepUntil.h"

using namespace engine;
using GameFramework::ABManager;
using GameFramework::BundleManifest;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// A player's folder with bundles. Each has one text, with the bundle's name as its content.
struct BundlesTest : testing::Test {
    BundlesTest() { AddTemplateReaders(); }

    void Install(const std::vector<std::pair<std::string, std::vector<Text>>>& bundles) {
        BundleManifest manifest;
        for (const auto& [name, needed] : bundles) {
            manifest.Builds.push_back({name, needed, "", ""});
            Files::Write(store + name, BundleFormat::Write({{name, "txt", "the text of " + name}}));
        }
        Files::Write(store + "Linux", manifest.ToJson());
        ABManager::Initialize();
    }

    const std::string store = Files::PersistentFolder() + "/Linux/";
    Engine engine;
    std::vector<std::string> errors;
    // Holds a reference to errors, so it has to be declared after them.
    const LogNotes listener{errors, LogNotes::Complaints};
};

}  // namespace

TEST_F(BundlesTest, ComeWithAllThatTheyNeed) {
    Install({{"plane", {"paint", "wing"}},
             {"paint", {"colour"}},
             {"wing", {"colour"}},
             {"colour", {}},
             {"sea", {}}});
    // plane names paint and wing alone; colour comes in through those two and is listed once.
    EXPECT_THAT(ABManager::Manifest()->GetAllDependencies("plane"), ElementsAre("colour", "paint", "wing"));
    const auto plane = ABManager::LoadAssetAsync<TextAsset>("plane", "plane");
    EXPECT_FALSE(plane->GetAsset());
    EXPECT_TRUE(StepUntil(engine, [&] { return plane->IsDone(); }));
    EXPECT_EQ(plane->GetAsset()->text, "the text of plane");
    EXPECT_TRUE(ABManager::GetLoadedBundle("colour"));
    EXPECT_FALSE(ABManager::GetLoadedBundle("sea"));

    // The asynchronous load was the first request and this is the second, so it takes two unloads
    // until the bundle goes.
    ABManager::LoadBundle("plane");
    ABManager::UnloadBundle("plane");
    EXPECT_TRUE(ABManager::GetLoadedBundle("plane")) << "it was asked for twice";
    ABManager::UnloadBundle("plane");
    EXPECT_FALSE(ABManager::GetLoadedBundle("plane"));
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(BundlesTest, MayNeedEachOther) {
    BundleManifest manifest;
    for (int i = 0; i < 40; ++i) {  // each bundle needs all others
        std::vector<Text> others;
        // A bundle lists itself too but is left out of its own result: 40 - 1 = 39. The walk has
        // to remember the names it has met, or it would go round in circles.
        for (int other = 0; other < 40; ++other) others.push_back(std::to_string(other));
        manifest.Builds.push_back({std::to_string(i), others, "", ""});
    }
    EXPECT_EQ(manifest.GetAllDependencies("7").size(), 39u);
    Install({{"plane", {"paint"}}, {"paint", {"plane"}}});
    const auto plane = ABManager::LoadBundle("plane");
    EXPECT_TRUE(StepUntil(engine, [&] { return plane->IsDone(); }));
}

/// The first one is the last to be read, but what several have is found in it.
TEST_F(BundlesTest, AreSearchedInTheOrderOfTheirList) {
    std::vector<std::pair<std::string, std::vector<Text>>> bundles;
    for (char name = 'a'; name <= 'z'; ++name) bundles.push_back({std::string(1, name), {}});
    Install(bundles);
    // 1 << 26 bytes are 64 MiB, so this one takes longest to read. It is written after Install,
    // which leaves its place in the manifest first.
    Files::Write(store + "a", BundleFormat::Write({{"noise", "bytes", std::string(1 << 26, 'a')}}));
    Scenes::Find<ABManager>()->StartRoutine(ABManager::LoadAllBundles());
    EXPECT_TRUE(StepUntil(engine, [] { return ABManager::Loaded(); }));
    ASSERT_EQ(Bundle::All().size(), bundles.size());
    for (size_t i = 0; i < bundles.size(); ++i) EXPECT_EQ(Bundle::All()[i]->Name(), bundles[i].first);
}

TEST_F(BundlesTest, AreReplacedAsAWhole) {
    Install({{"sea", {}}, {"sky", {}}});
    // A damaged bundle is logged and passed over; the loading still has to reach its end.
    Files::Write(store + "sky", "damaged");
    auto* manager = Scenes::Find<ABManager>();
    manager->StartRoutine(ABManager::LoadAllBundles());
    EXPECT_TRUE(StepUntil(engine, [] { return ABManager::Loaded(); }));
    const Ref<TextAsset> sea = ABManager::LoadAsset<TextAsset>("sea", "sea");
    EXPECT_TRUE(sea);
    EXPECT_FALSE(ABManager::LoadAsset<TextAsset>("sky", "sky"));
    EXPECT_THAT(errors, Contains("sky not loaded"));

    // Assets go with their bundles, and the Ref to sea turns empty once that has happened. The
    // engine gets a step before this is checked.
    ABManager::Unload();
    engine.Step(0.1f);
    EXPECT_FALSE(sea) << "who holds an old asset notices";
    EXPECT_FALSE(Bundle::Find("sea"));
    Install({{"sea", {}}, {"sky", {}}});
    // The manager is looked up again instead of relying on the pointer from before Unload.
    Scenes::Find<ABManager>()->StartRoutine(ABManager::LoadAllBundles());
    EXPECT_TRUE(StepUntil(engine, [] { return ABManager::Loaded(); }));
    EXPECT_TRUE(ABManager::LoadAsset<TextAsset>("sky", "sky"));
}

TEST_F(BundlesTest, APathMayNameItsBundle) {
    // Both bundles have the same names, so a sprite from the wrong one would be noticed.
    for (const auto* name : {"ui/sprites", "effects"})
        Bundle::Load(name,
                     BundleFormat::Write(
                         {{"a", "asset", "Sprite"}, {"a:b", "asset", "Sprite"}, {":a", "asset", "Sprite"}}));
    const auto sprite = [](const char* bundle, const char* name) {
        return Bundle::Find(bundle)->Get<Sprite>(name);
    };
    // Shows that the sprite is there, as two missing ones would be equal too.
    EXPECT_TRUE(sprite("ui/sprites", "a"));
    EXPECT_EQ(Loader::SpriteLoader("a"), sprite("ui/sprites", "a"));
    EXPECT_EQ(Loader::SpriteLoader(":a"), sprite("ui/sprites", ":a"));
    // The first colon divides bundle and name, so effects:a:b is a:b in effects. Without a bundle
    // in front the sprite comes from ui/sprites, and a colon at the start belongs to the name.
    EXPECT_EQ(Loader::SpriteLoader("effects:a"), sprite("effects", "a"));
    EXPECT_EQ(Loader::SpriteLoader("effects:a:b"), sprite("effects", "a:b"));
    EXPECT_FALSE(Loader::SpriteLoader(""));
    EXPECT_THAT(errors, IsEmpty());
}
