/*
 * Lists the languages that have a translation and lets the player switch to one of them. Refresh
 * fills the items on each bring-in, and a tap on an item leads through a confirming dialog to
 * Choose, which reloads the game's first scene.
 */
#include "game/settings/pages/Setting_Language.h"

#include <ranges>

#include "engine/scene/Scenes.h"
#include "game/common/Translation.h"
#include "game/settings/pages/PopPage_SettingPage.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

void LanguageItem::SetUp(const LanguageManager::Supported& supported) {
    language = supported.language;
    Language = supported.displayName;
    Selected = language == LanguageManager::CurrentLanguage();
}

void LanguageItem::Click() {
    // The current language needs no question and no reload.
    if (language == LanguageManager::CurrentLanguage()) return;
    UGUIDialogPage::Show("ChangeLanguageTitle", "ChangeLanguageMsg", "", {"Cancel"},
                         {"Ok", {this, &LanguageItem::Choose}});
}

void LanguageItem::Choose() {
    // Has to come before the load, as the new pages take their texts from the language set here.
    LanguageManager::SetLanguage(language);
    Scenes::Load("Level1");
}

void Setting_LanguageModel::Refresh() {
    const auto languages = LanguageManager::SupportedLanguages();
    const auto isTranslated = [](const auto& supported) { return Translation::Exists(supported.language); };
    LanguageItemList.Fill(languages | std::views::filter(isTranslated), &LanguageItem::SetUp);
    // True if the filter dropped any: with 12 supported and 10 translated, 12 > 10.
    MoreToCome = std::ssize(languages) > LanguageItemList.Count();
}

void Setting_Language::OnBringIn() {
    StandardModel()->Refresh();
    auto* settings = static_cast<PopPage_SettingPage*>(ParentPage());
    settings->SetFuncBack({settings, &PopPage_SettingPage::ShowSettings});
}
