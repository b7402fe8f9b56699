#pragma once

#include <span>
#include <unordered_set>

#include "engine/core/PerRun.h"
#include "engine/data/Format.h"

enum class SystemLanguage {
    English,
    German,
    Spanish,
    French,
    Italian,
    ChineseSimplified,
    ChineseTraditional,
    Japanese,
    Portuguese,
    Russian,
    Korean
};

/// The texts that players see, by their keys. Each language has two files: the few texts of the start are
/// built in (assets/resources/languages), the others can be updated (assets/languages). What a language lacks
/// is shown in English.
class LanguageManager {
public:
    struct Supported {
        SystemLanguage language;
        const char* code;
        const char* displayName;
    };
    /// The languages in the order of the settings page.
    static std::span<const Supported> SupportedLanguages();

    static SystemLanguage CurrentLanguage() { return _state->language; }
    /// Changes to the language that the player has chosen, and stores it for the next start.
    static void SetLanguage(SystemLanguage language);
    /// Chooses the language: the player's choice, or that of the device, or English. Then it loads the texts
    /// for the start.
    static void DetectCurrentLanguage();
    /// Loads all texts that the bundles have by now. It is called again whenever there are new bundles.
    static void LoadLanguage();

    /// The text of the key; the key itself when there is no text.
    static engine::Text GetValue(const engine::Text& key);
    /// Fills the places {0}, {1}, … of the text. A text that does not fit the arguments is logged and shown
    /// as it is.
    template <class... Args>
        requires(sizeof...(Args) > 0)
    static engine::Text GetValue(const engine::Text& key, const Args&... args) {
        return Fill(key, {engine::FormatArgument(args)...});
    }
    /// The same for scripts, which hand over the values one by one: `LanguageManager.GetValue("Wave", 3)`.
    static engine::Text GetValue(const engine::Text& key, const std::vector<engine::Boxed>& arguments);
    static engine::Text Fill(const engine::Text& key, const std::vector<engine::FormatArgument>& arguments);

    /// A tip for the loading screen; empty when there are none.
    static engine::Text GetRandomLoadingTip();
    static bool IsChinese();
    static bool IsChineseSimplified() { return CurrentLanguage() == SystemLanguage::ChineseSimplified; }
    /// The space between words, or between a number and its unit. Chinese and Japanese have none.
    static const char* GetLanguageSpace() {
        return IsChinese() || CurrentLanguage() == SystemLanguage::Japanese ? "" : " ";
    }

private:
    using Texts = std::unordered_map<std::string, engine::Text, engine::TextHash, std::equal_to<>>;

    struct State {
        SystemLanguage language = SystemLanguage::English;
        Texts texts;
        std::vector<engine::Text> loadingTips;
        std::unordered_set<std::string> missing;
    };

    /// Reads both files of a language, if they exist.
    static void Read(SystemLanguage language);
    static void ReadFile(const engine::Text& name);
    /// The text of a key; none when it is missing, which is logged once.
    static const engine::Text* Find(const engine::Text& key);

    inline static engine::PerRun<State> _state;
};
