/*
 * Judges a translation by how many texts it has compared with English, and supplies the number
 * signs of a language.
 */
#include "game/common/Translation.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/data/Json.h"
#include "engine/reflect/TextConversion.h"

using namespace engine;

namespace {

size_t CountTexts(SystemLanguage language) {
    const auto file = Assets::Find<TextAsset>("languages:" + ToText(language));
    // A file that is missing or can't be parsed counts as no texts.
    return file ? Json::Parse(file->text).value_or(Json()).Size() : 0;
}

}  // namespace

bool Translation::Exists(SystemLanguage language) {
    constexpr size_t Enough = 90;  // per cent
    // Multiplying both sides keeps the comparison in whole numbers: with 200 English texts, 180
    // are enough and 179 are not.
    return CountTexts(language) * 100 >= CountTexts(SystemLanguage::English) * Enough;
}

NumberSigns Translation::NumbersOf(SystemLanguage language) {
    switch (language) {
        case SystemLanguage::German:
        case SystemLanguage::Spanish:
            return {",", ".", "\u00a0%"};
        case SystemLanguage::Italian:
        case SystemLanguage::Portuguese:
            return {",", ".", "%"};
        case SystemLanguage::French:
            return {",", "\u202f", "\u202f%"};
        case SystemLanguage::Russian:
            return {",", "\u00a0", "\u00a0%"};
        default:
            return {};
    }
}
