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
    /// In the order in which players choose.
    static std::span<const Supported> SupportedLanguages();

    static SystemLanguage CurrentLanguage() { return _state->language; }
    /// Chosen by the player: kept for the next start.
    static void SetLanguage(SystemLanguage language);
    /// The player's choice, else that of the device, else English. From then on there are the texts of the
    /// start.
    static void DetectCurrentLanguage();
    /// Reads the texts that there are by now; again whenever there are new bundles.
    static void LoadLanguage();

    /// The text, or the key when there is none.
    static engine::Text GetValue(const engine::Text& key);
    /// Fills the places {0}, {1}, … of the text. One that does not fit its arguments is logged and shown as
    /// it is.
    template <class... Args>
        requires(sizeof...(Args) > 0)
    static engine::Text GetValue(const engine::Text& key, const Args&... args) {
        return Fill(key, {engine::FormatArgument(args)...});
    }
    static engine::Text Fill(const engine::Text& key, const std::vector<engine::FormatArgument>& arguments);

    /// Empty when there are no tips.
    static engine::Text GetRandomLoadingTip();
    static bool IsChinese();
    static bool IsChineseSimplified() { return CurrentLanguage() == SystemLanguage::ChineseSimplified; }
    /// Between words, or between a number and its unit.
    static const char* GetLanguageSpace() { return IsChinese() ? "" : " "; }

private:
    using Texts = std::unordered_map<std::string, engine::Text, engine::TextHash, std::equal_to<>>;

    struct State {
        SystemLanguage language = SystemLanguage::English;
        Texts texts;
        std::vector<engine::Text> loadingTips;
        std::unordered_set<std::string> missing;
    };

    /// Both files of a language, as far as they are there.
    static void Read(SystemLanguage language);
    static void ReadFile(const engine::Text& name);
    /// None when there is none; a key that is missing is logged once.
    static const engine::Text* Find(const engine::Text& key);

    inline static engine::PerRun<State> _state;
};
