#include "game/common/Translation.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/data/Json.h"
#include "engine/reflect/TextConversion.h"

using namespace engine;

namespace {

size_t CountTexts(SystemLanguage language) {
    const auto file = Assets::Find<TextAsset>("languages:" + ToText(language));
    return file ? Json::Parse(file->text).value_or(Json()).Size() : 0;
}

}  // namespace

bool Translation::Exists(SystemLanguage language) {
    constexpr size_t Enough = 90;  // per cent
    return CountTexts(language) * 100 >= CountTexts(SystemLanguage::English) * Enough;
}
