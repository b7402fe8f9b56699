/*
 * Chooses a language and builds one table of texts for it, in layers: English first, then the
 * chosen language over it, so a key that was not translated keeps its English text. The language
 * must be settled before LoadLanguage reads files, number signs and fonts by it. Lookups go
 * through Find, which treats a blank text like a missing one; callers then show the key. Loading
 * again rebuilds the table, the list of tips and the record of missing keys from nothing.
 */
#include "game/common/LanguageManager.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/data/Texts.h"
#include "engine/maths/Random.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/reflect/TextConversion.h"
#include "engine/system/Preferences.h"
#include "engine/system/System.h"
#include "engine/ui/SystemFonts.h"
#include "game/common/Extensions.h"
#include "game/common/GameConfig.h"
#include "game/common/Translation.h"

using namespace engine;

namespace {

constexpr const char* LanguageKey = "Language";

// The order matters to DeviceLanguage too: two entries have the code "zh", and the search takes
// the first, which is Simplified.
constexpr LanguageManager::Supported supported[] = {
    {SystemLanguage::English, "en", "English"},
    {SystemLanguage::German, "de", "Deutsch"},
    {SystemLanguage::Spanish, "es", "Español"},
    {SystemLanguage::French, "fr", "Français"},
    {SystemLanguage::Italian, "it", "Italiano"},
    {SystemLanguage::ChineseSimplified, "zh", "简体中文"},
    {SystemLanguage::ChineseTraditional, "zh", "繁體中文"},
    {SystemLanguage::Japanese, "ja", "日本語"},
    {SystemLanguage::Portuguese, "pt", "Português"},
    {SystemLanguage::Russian, "ru", "Русский"},
    {SystemLanguage::Korean, "ko", "한국어"},
};

// Chinese, Japanese and Korean share characters but draw some of them differently. Languages that
// use none of them get the simplified forms.
ChineseForms FormsOf(SystemLanguage language) {
    switch (language) {
        case SystemLanguage::ChineseTraditional:
            return ChineseForms::Traditional;
        case SystemLanguage::Japanese:
            return ChineseForms::Japanese;
        case SystemLanguage::Korean:
            return ChineseForms::Korean;
        default:
            return ChineseForms::Simplified;
    }
}

// This name is stored as the player's choice and is also the name of the language's files, so
// renaming an enumerator loses both.
Text NameOf(SystemLanguage language) { return ToText(language); }

SystemLanguage DeviceLanguage() {
    const Text code = System::Language(), country = ToUpper(System::Country());
    // The code alone cannot tell the two Chinese scripts apart. "zh" with "tw" gives Traditional;
    // with "SG" it falls through to the search and gives Simplified.
    if (code == "zh" && (country == "TW" || country == "HK")) return SystemLanguage::ChineseTraditional;
    const auto* found = std::ranges::find(supported, code, &LanguageManager::Supported::code);
    return found == std::end(supported) ? SystemLanguage::English : found->language;
}

/// The language that the player has chosen. One that the game does not have is forgotten.
SystemLanguage ChosenLanguage() {
    // When the stored name is unknown, this start uses English. The key is gone then, so the next
    // start goes by the device.
    const auto* chosen = EnumInfo::Of(typeid(SystemLanguage))->FindName(Preferences::GetText(LanguageKey));
    if (chosen) return static_cast<SystemLanguage>(chosen->value);
    Preferences::Delete(LanguageKey);
    Preferences::Save();
    return SystemLanguage::English;
}

/// Whether the text can be a key, which is one word. Pages also look up texts that are none, such as messages
/// of the server.
bool IsKey(const Text& text) {
    // The argument is unsigned because std::isalnum is undefined for negative values, which the
    // bytes of non-English letters can be as plain char.
    const auto isPart = [](unsigned char c) { return std::isalnum(c) || c == '_'; };
    return !text.IsEmpty() && std::isalpha(static_cast<unsigned char>(text.Str()[0])) &&
           std::ranges::all_of(text.Str(), isPart);
}

/// Whether the tip is for this player: "LoadingTip3" is for all, "LoadingTip4_GooglePlay" for the players of
/// one store.
bool IsLoadingTip(const std::string& key) {
    return key.starts_with("LoadingTip") &&
           (key.find('_') == key.npos || key.find(ToText(GameFramework::GameConfig::Platform())) != key.npos);
}

/// Numbers and dates stay what they are, since the text says how to write them.
FormatArgument ArgumentOf(const Boxed& value) {
    // A missing value fills its place with nothing.
    if (value.IsNone()) return Text();
    if (value.Is<DateTime>()) return value.As<DateTime>();
    if (value.Is<double>()) return value.As<double>();
    if (value.Is<int>()) return value.As<int>();
    if (value.Is<int64_t>()) return value.As<int64_t>();
    return ToText(*value.Type(), value.Data());
}

}  // namespace

std::span<const LanguageManager::Supported> LanguageManager::SupportedLanguages() { return supported; }

void LanguageManager::DetectCurrentLanguage() {
    _state->language = Preferences::Has(LanguageKey) ? ChosenLanguage() : DeviceLanguage();
    LoadLanguage();
}

void LanguageManager::SetLanguage(SystemLanguage language) {
    _state->language = language;
    // The choice must be stored before LoadLanguage, which looks in the preferences to see whether
    // there is one. Otherwise it could replace a language without a translation by English.
    Preferences::SetText(LanguageKey, NameOf(language));
    Preferences::Save();
    LoadLanguage();
}

/// As long as the game is not translated to the device's language, it speaks English.
void LanguageManager::LoadLanguage() {
    const bool isChosen = Preferences::Has(LanguageKey);
    // A language that the player chose stays current even without a translation; its texts are
    // then the English ones.
    if (!isChosen && !Translation::Exists(CurrentLanguage())) _state->language = SystemLanguage::English;
    SetNumberSigns(Translation::NumbersOf(CurrentLanguage()));
    SystemFonts::SetForms(FormsOf(CurrentLanguage()));
    _state->texts.clear();
    // A key that was missing may come with a new bundle, so each load lets it be logged once more.
    _state->missing.clear();
    Read(SystemLanguage::English);
    if (CurrentLanguage() != SystemLanguage::English) Read(CurrentLanguage());
    // The tips are collected from the merged table, so this has to follow both reads.
    _state->loadingTips.clear();
    for (const auto& [key, text] : _state->texts)
        if (IsLoadingTip(key)) _state->loadingTips.push_back(key);
}

void LanguageManager::Read(SystemLanguage language) {
    // The updatable file is read second, so its texts replace the built-in ones. Each file is
    // contained by itself: if one cannot be parsed, the other still counts.
    for (const char* folder : {"resources/languages:", "languages:"})
        Contain([&] { ReadFile(folder + NameOf(language)); });
}

void LanguageManager::ReadFile(const Text& name) {
    const auto file = Assets::Find<TextAsset>(name);
    // A missing file is no error, as the bundle that has it may come later.
    if (!file) return;
    const Json texts = Json::ParseObject(file->text, name);
    for (const auto& [key, value] : texts.Members())
        if (const auto* text = value.As<std::string>())
            _state->texts[key] = *text;
        else
            Log::Error("the text \"" + key + "\" of " + name + " is none");
}

// The result points into the table and is valid until the next LoadLanguage clears it.
const Text* LanguageManager::Find(const Text& key) {
    const auto found = _state->texts.find(key.Str());
    if (found != _state->texts.end() && !Extensions::IsNullOrWhiteSpace(found->second)) return &found->second;
    // Nothing is logged while the table is empty, since every key would be missing then. The
    // insertion succeeds only the first time, which keeps a text that is asked for again and again
    // from flooding the log.
    if (IsKey(key) && !_state->texts.empty() && _state->missing.insert(key.Str()).second)
        Log::Warning("there is no text \"" + key + "\"");
    return nullptr;
}

Text LanguageManager::GetValue(const Text& key) {
    const Text* text = Find(key);
    return text ? *text : key;
}

Text LanguageManager::GetValue(const Text& key, const std::vector<Boxed>& arguments) {
    std::vector<FormatArgument> values;
    for (const Boxed& argument : arguments) values.push_back(ArgumentOf(argument));
    return Fill(key, values);
}

Text LanguageManager::Fill(const Text& key, const std::vector<FormatArgument>& arguments) {
    const Text* pattern = Find(key);
    if (!pattern) return key;
    // The unfilled pattern is the start value, so it remains if formatting throws.
    Text filled = *pattern;
    try {
        // Without arguments the pattern is not formatted, so braces in it stay as they are.
        if (!arguments.empty()) filled = FormatWith(*pattern, arguments);
    } catch (const Error& error) {
        Log::Error("the text \"" + key + "\" does not fit what it is filled with: " + error.what());
    }
    // A backslash followed by an n in the file becomes a real line break here. GetValue with
    // nothing but a key does not do this.
    return Extensions::IsNullOrWhiteSpace(filled) ? key : Replace(filled, "\\n", "\n");
}

Text LanguageManager::GetRandomLoadingTip() {
    const auto& tips = _state->loadingTips;
    // The list holds keys, not texts, so the tip is looked up when it is drawn. An empty list has
    // no index to draw.
    return tips.empty() ? "" : GetValue(tips[Random::Shared().Range(0, static_cast<int>(tips.size()))]);
}

bool LanguageManager::IsChinese() {
    return IsChineseSimplified() || CurrentLanguage() == SystemLanguage::ChineseTraditional;
}
