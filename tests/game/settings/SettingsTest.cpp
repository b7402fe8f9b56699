/*
 * Drives the settings and credits pages the way a player would: a test opens a page, taps its
 * buttons, lets time pass, and then reads what the page, the stored settings or the scene show.
 * Tab pages are looked up by name once their frame is open. Page pointers are kept across hiding
 * and showing again, so the tests rely on PageMgr showing the same page object each time. Channel,
 * language, preferences and settings are reached through static calls, so the order of steps
 * within a test matters.
 */
#include <gmock/gmock.h>

#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Preferences.h"
#include "game/boot/console/Bridge.h"
#include "game/boot/console/CLIDebug.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/player/LocalSettings.h"
#include "game/player/ProfileMgr.h"
#include "game/settings/pages/PopPage_CreditPage.h"
#include "game/settings/pages/PopPage_SettingPage.h"
#include "game/settings/pages/Setting_Language.h"
#include "game/settings/pages/Setting_Settings.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "tests/game/PageFixture.h"

using namespace engine;

namespace {

struct SettingsTest : PageFixture {
    // Gives null when the page is absent or of another type. The callers use the result unchecked,
    // so the page must have been opened before.
    template <class Page>
    static Page* Get(const char* name) {
        return dynamic_cast<Page*>(PageMgr::GetPage(name));
    }
    PopPage_SettingPage* Open() {
        auto* frame = PageMgr::ShowPopPage<PopPage_SettingPage>();
        Wait();
        return frame;
    }
};

}  // namespace

TEST_F(SettingsTest, TheArrowLeadsBackStepByStep) {
    auto* frame = Open();
    auto* model = frame->StandardModel();
    const auto shown = [&] { return frame->CurrentShownTabPage()->PageName(); };
    EXPECT_FALSE(model->ReturnActive);
    Get<Setting_Settings>("Setting_Settings")->ClickLanguage();
    EXPECT_EQ(shown(), "Setting_Language");
    EXPECT_TRUE(model->ReturnActive);
    model->OnTapReturn();
    EXPECT_EQ(shown(), "Setting_Settings");
    EXPECT_FALSE(model->ReturnActive);

    // The frame is hidden while the language tab is showing, so the next opening has to go back to
    // the first tab and clear the arrow. The result of Open is dropped because frame and model are
    // still used below.
    Get<Setting_Settings>("Setting_Settings")->ClickLanguage();
    frame->Hide();
    Wait();
    Open();
    EXPECT_EQ(shown(), "Setting_Settings") << "he begins anew, wherever he was";
    EXPECT_FALSE(model->ReturnActive);

    // Three ways back are set with no tap between them, two of them the same. A single tap must
    // still leave the arrow inactive.
    frame->SetFuncBack({frame, &PopPage_SettingPage::ShowSettings});
    frame->SetFuncBack({frame, &PopPage_SettingPage::ShowSettings});
    frame->SetFuncBack({model, &PopPage_SettingPageModel::Clear});
    model->OnTapReturn();
    EXPECT_FALSE(model->ReturnActive);
}

TEST_F(SettingsTest, APartnersPlayersSignOutInstead) {
    auto* frame = Open();
    auto* page = Get<Setting_Settings>("Setting_Settings");
    // The channel changes while the page is already open, so ClickAccount must look at it when
    // tapped and not when the page is built.
    GameFramework::GameConfig::SetChannelId("160136");
    page->ClickAccount();
    Wait();
    EXPECT_TRUE(PageMgr::IsPageActice("ConfirmPage"));
    EXPECT_EQ(frame->CurrentShownTabPage(), page);
    Get<UGUIDialogPage>("ConfirmPage")->OnTapLeftBtn();
    Wait();
    GameFramework::GameConfig::SetChannelId("");
    page->ClickAccount();
    EXPECT_EQ(frame->CurrentShownTabPage()->PageName(), "Setting_DeviceLink");
}

TEST_F(SettingsTest, FourTapsOnTheSoundAndSixOnTheMusicSwitchTheConsole) {
    // S is a tap on the sound, M one on the music. Five M after four S are too few and six are
    // enough; a fifth S does no harm, even between the M. The last row has four S in all but at
    // most three in a row, and twelve M do not help it.
    const struct {
        const char* taps;
        bool isOn;
    } cases[] = {{"SSSSMMMMM", false},
                 {"SSSSMMMMMM", true},
                 {"SSSSSMMMMMM", true},
                 {"SSSSMMMSMMMMMM", true},
                 {"MSMSSSMMMMMMMMMMMM", false}};
    SceneObject::Create("Console")->Add<CLI::CLIDebug>()->Port = 0;
    auto& settings = ProfileMgr::LocalSettings();
    for (const auto& [taps, isOn] : cases) {
        // Unloading the pages makes each case begin with a newly opened one. The last case must
        // find the console off although the one before it turned it on.
        PageMgr::Unload();
        Open();
        const bool hadMusic = settings.MusicOn(), hadSound = settings.SoundOn();
        auto* page = Get<Setting_Settings>("Setting_Settings");
        for (const char tap : std::string(taps)) tap == 'S' ? page->ClickSound() : page->ClickMusic();
        EXPECT_EQ(Preferences::GetInt("IsIntranetDebug") == 1, isOn) << taps;
        EXPECT_EQ(Scenes::Find<CLI::Bridge>() != nullptr, isOn) << taps;
        // Each tap still flips its setting, so only an odd number of taps leaves it changed: after
        // SSSSMMMMM the sound is as before and the music is not.
        const auto isOdd = [&](char tap) { return std::ranges::count(std::string(taps), tap) % 2 == 1; };
        EXPECT_EQ(settings.MusicOn() != hadMusic, isOdd('M')) << taps;
        EXPECT_EQ(settings.SoundOn() != hadSound, isOdd('S')) << taps;
        EXPECT_EQ(page->SoundOn, settings.SoundOn());
    }
}

TEST_F(SettingsTest, ANewLanguageIsOfferedOnceItIsTranslated) {
    // Copied before the bundle is unloaded, because the new bundle is built from this text.
    const std::string english = Assets::Find<TextAsset>("languages:English")->text;
    Bundle::Find("languages")->Unload();
    Bundle::Load("languages", BundleFormat::Write({{"English", "json", english},
                                                   {"Korean", "json", english},
                                                   {"German", "json", R"({"Ok": "Gut"})"}}));
    Open();
    Get<Setting_Settings>("Setting_Settings")->ClickLanguage();
    auto& languages = Get<Setting_Language>("Setting_Language")->StandardModel()->LanguageItemList;
    // Korean has all the texts of English and is listed; German has just one and is left out.
    ASSERT_EQ(languages.Count(), 2);
    EXPECT_TRUE(languages.GetItem(0)->Selected);
    // The first item is the language in use, so tapping it asks nothing. Tapping the other one
    // changes nothing until the right button confirms it.
    languages.GetItem(0)->ClickItem();
    Wait();
    EXPECT_FALSE(PageMgr::IsPageActice("ConfirmPage"));
    languages.GetItem(1)->ClickItem();
    Wait();
    EXPECT_EQ(LanguageManager::CurrentLanguage(), SystemLanguage::English);
    Get<UGUIDialogPage>("ConfirmPage")->OnTapRightBtn();
    Wait(0.5f);
    EXPECT_EQ(LanguageManager::CurrentLanguage(), SystemLanguage::Korean);
    EXPECT_TRUE(Scenes::IsLoaded("Level1"));
}

TEST_F(SettingsTest, TheCreditsRiseAndClose) {
    auto* page = PageMgr::ShowPopPage<PopPage_CreditPage>();
    EXPECT_THAT(page->Label.Value.Str(), testing::HasSubstr("Lua.org"));
    const auto height = [&] { return page->LabelTrans->AnchoredPosition().y; };
    Wait(page->Duration / 2);
    const float half = height();
    EXPECT_GT(half, page->LabelTrans->Size().y / 2);
    page->OnTapClose();
    Wait();
    EXPECT_FALSE(page->Shown());
    PageMgr::ShowPopPage<PopPage_CreditPage>();
    // A quarter of the time after reopening, the label must be lower than it was at half time,
    // which shows that it starts again from the bottom. One more full Duration takes it past the
    // end, where the page closes by itself.
    Wait(page->Duration / 4);
    EXPECT_LT(height(), half);
    Wait(page->Duration);
    EXPECT_FALSE(page->Shown());
}
