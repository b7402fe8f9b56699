#pragma once

#include "game/common/LanguageManager.h"
#include "game/ui/pages/AbstractMode.h"

class LanguageItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Language;
    UIBinding::BoolProperty Selected;
    SystemLanguage language = SystemLanguage::English;

    void SetUp(const LanguageManager::Supported& supported);
    /// Asks whether the game shall speak this language from now on.
    void Click();

private:
    /// Logs in again, after which all pages are made in the new language.
    void Choose();
};

class Setting_LanguageModel : public AbstractMode {
public:
    UIBinding::Collection<LanguageItem> LanguageItemList;
    UIBinding::BoolProperty MoreToCome;  // whether some are still being translated

    void Refresh();
};

/// The languages into which the game is translated.
class Setting_Language : public PageWith<Setting_LanguageModel> {
protected:
    void OnBringIn() override;
};
