#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/system/Preferences.h"
#include "game/common/LanguageManager.h"
#include "game/ui/widgets/LocalPosAdapter.h"

using namespace engine;

namespace {

struct Language : testing::Test {
    Language() {
        AddTemplateReaders();
        Bundle::Load("resources/languages",
                     BundleFormat::Write({{"English", "json", R"({
            "Loading": "Getting ready", "LoadingTip1": "Fly high.", "LoadingTip2_Amazon": "Shop."})"},
                                          {"Korean", "json", R"({"Loading": "로딩"})"}}));
        LanguageManager::DetectCurrentLanguage();
    }

    static void LoadBundles() {
        Bundle::Load("languages", BundleFormat::Write({{"English", "json", R"({
            "Level": "Level {0}\\nUp", "Broken": "{1} of {0", "Blank": " ", "Hello": "Hello",
            "Loading": "Nearly there"})"},
                                                       {"Korean", "json", R"({"Hello": "안녕하세요"})"}}));
        LanguageManager::LoadLanguage();
    }

    Engine engine;
};

TEST_F(Language, TheStartHasTextsOfItsOwn) {
    EXPECT_EQ(LanguageManager::GetValue("Loading"), "Getting ready");
    EXPECT_EQ(LanguageManager::GetRandomLoadingTip(), "Fly high.");
    LoadBundles();
    EXPECT_EQ(LanguageManager::GetValue("Loading"), "Nearly there");
    EXPECT_EQ(LanguageManager::GetRandomLoadingTip(), "Fly high.");
    LanguageManager::SetLanguage(SystemLanguage::Korean);
    EXPECT_EQ(LanguageManager::GetValue("Loading"), "로딩");
}

TEST_F(Language, TextsAreFoundAndFilled) {
    LoadBundles();
    EXPECT_EQ(LanguageManager::GetValue("Hello"), "Hello");
    EXPECT_EQ(LanguageManager::GetValue("Level", 3), "Level 3\nUp");
    EXPECT_EQ(LanguageManager::GetValue("Broken", 3), "{1} of {0");
    EXPECT_EQ(LanguageManager::GetValue("Blank"), "Blank");
    EXPECT_EQ(LanguageManager::GetValue("NoSuchText", 3), "NoSuchText");
}

TEST_F(Language, ChoiceIsKeptAndMissingTextsAreEnglish) {
    LoadBundles();
    LanguageManager::SetLanguage(SystemLanguage::Korean);
    EXPECT_EQ(LanguageManager::GetValue("Hello"), "안녕하세요");
    EXPECT_EQ(LanguageManager::GetValue("Level", 3), "Level 3\nUp");
    Preferences::Reload();
    LanguageManager::DetectCurrentLanguage();
    EXPECT_EQ(LanguageManager::CurrentLanguage(), SystemLanguage::Korean);
    Preferences::SetText("Language", "Martian");
    LanguageManager::DetectCurrentLanguage();
    EXPECT_EQ(LanguageManager::CurrentLanguage(), SystemLanguage::English);
    EXPECT_FALSE(Preferences::Has("Language"));
}

TEST_F(Language, NumbersAndPlacesFollowIt) {
    LanguageManager::SetLanguage(SystemLanguage::French);
    EXPECT_EQ(Format("{0:N1}", 12500.5), "12\u202f500,5");
    auto* adapter = SceneObject::Create("Price")->Add<LocalPosAdapter>();
    adapter->localize = {{SystemLanguage::German, {9, 0, 0}}, {SystemLanguage::French, {5, 0, 0}}};
    engine.Step(0);
    EXPECT_EQ(adapter->Object()->LocalPosition(), Vector3(5, 0, 0));
}

TEST_F(Language, TheDevicesLanguageWaitsForItsTexts) {
    const char* locale = getenv("LC_ALL");
    const std::string before = locale ? locale : "";
    setenv("LC_ALL", "ko_KR.UTF-8", true);
    LanguageManager::DetectCurrentLanguage();
    EXPECT_EQ(LanguageManager::GetValue("Loading"), "로딩");
    LoadBundles();
    EXPECT_EQ(LanguageManager::CurrentLanguage(), SystemLanguage::English) << "it has one text of five";
    setenv("LC_ALL", before.c_str(), true);
}

}  // namespace
