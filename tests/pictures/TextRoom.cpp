#include "tests/pictures/TextRoom.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/data/Format.h"
#include "engine/data/Json.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/InputField.h"
#include "game/common/LanguageManager.h"

using namespace engine;

namespace {

/// Doubles vowels until the text has a third more letters. Marks and placeholders stay.
std::string Lengthened(std::string_view text) {
    std::string longer;
    char closing = 0;
    size_t letters = 0, added = 0;
    for (const char sign : text) {
        longer += sign;
        if (sign == closing) closing = 0;
        if (sign == '{') closing = '}';
        if (sign == '<') closing = '>';
        if (closing) continue;
        ++letters;
        if (std::string_view("aeiouAEIOU").find(sign) == std::string_view::npos || 3 * (added + 1) > letters)
            continue;
        longer += static_cast<char>(std::tolower(sign));
        ++added;
    }
    return longer;
}

void LengthenFile(const char* name) {
    const auto file = Assets::Find<TextAsset>(name);
    const Json known = Json::ParseObject(file->text, name);
    Json::Object texts;
    for (const auto& [key, text] : known.Members())
        texts.push_back({key, Json(Text(Lengthened(text.ToText())))});
    file->text = Json(std::move(texts)).Write();
}

/// Whether players write such texts. Long words are cut there, and what one types moves with the caret.
bool IsOfPlayer(const Label& label) {
    return label.Text().Str().find("WWWWWWWW") != std::string::npos ||
           label.Object()->GetInParents<InputField>();
}

/// How much room the label's text lacks, in its present size.
Vector2 Missing(const Label& label, float size) {
    const Vector2 room = label.Frame()->Size();
    const bool isBold = label.FontStyle() == FontStyle::Bold || label.FontStyle() == FontStyle::BoldAndItalic;
    const TextStyle style{.font = label.Font() ? label.Font() : &Font::Default(),
                          .size = size,
                          .isBold = isBold,
                          .lineSpacing = label.LineSpacing(),
                          .hasMarks = label.HasMarks()};
    TextLayout layout;
    layout.Set(label.Text(), style, label.Wraps() ? room.x : TextLayout::NoWrapping);
    // The line's own space above and below its letters may reach out.
    const float high = room.y + (label.Overflows() ? size / 3 : 0.1f);
    if (layout.Height() <= high && layout.Width() <= room.x + 0.1f && !layout.CutsWords()) return {};
    if (2 * layout.Lines()[0].height > high)
        layout.Set(label.Text(), style);  // there is room for one line only
    for (float width = room.x; layout.CutsWords(); width += 4) layout.Set(label.Text(), style, width);
    return {std::max(layout.Width() - room.x, 0.0f), std::max(layout.Height() - high, 0.0f)};
}

}  // namespace

void TextRoom::Speak(const std::string& name) {
    if (name == "Longer") {
        for (const char* file : {"resources/languages:English", "languages:English"}) LengthenFile(file);
        return LanguageManager::LoadLanguage();
    }
    SystemLanguage language;
    if (!FromText(TypeOf<SystemLanguage>(), &language, name)) throw Error("there is no language " + name);
    LanguageManager::SetLanguage(language);
}

void TextRoom::Check() {
    constexpr float Readable = 26;
    Scenes::Visit(false, [](SceneObject& object) {
        const auto* label = object.Get<Label>();
        if (!label || !label->IsRunning() || label->IsCulled() || IsOfPlayer(*label)) return false;
        const float size = label->UsedFontSize();
        const Vector2 missing = Missing(*label, size);
        if (missing != Vector2())
            Log::Warning(Format("this text lacks {0:F0} x {1:F0}: {2}", missing.x, missing.y, label->Text()),
                         label);
        else if (size < Readable)
            Log::Warning(Format("this text is only {0:F0} high: {1}", size, label->Text()), label);
        return false;
    });
}
