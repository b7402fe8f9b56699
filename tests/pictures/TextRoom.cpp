#include "tests/pictures/TextRoom.h"

#include <algorithm>

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/data/Format.h"
#include "engine/data/Json.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/GroupOpacity.h"
#include "engine/ui/Image.h"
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

TextStyle StyleOf(const Label& label, float size) {
    const bool isBold = label.FontStyle() == FontStyle::Bold || label.FontStyle() == FontStyle::BoldAndItalic;
    return {.font = label.Font() ? label.Font() : &Font::Default(),
            .size = size,
            .isBold = isBold,
            .lineSpacing = label.LineSpacing(),
            .hasMarks = label.HasMarks()};
}

/// How much room the label's text lacks, in its present size.
Vector2 Missing(const Label& label, float size) {
    const Vector2 room = label.Frame()->Size();
    const TextStyle style = StyleOf(label, size);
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

/// A part of an element, as it lies on the canvas, without what masks cut off. Nothing is left of what fades
/// in or out.
Rect InSight(const Rectangle& element, const Rect& part) {
    const Rect whole = element.LocalRect();
    const auto corners = element.WorldCorners();
    const auto place = [&](float x, float y) {
        return corners[0] + (corners[3] - corners[0]) * ((x - whole.x) / std::max(whole.width, 1.0f)) +
               (corners[1] - corners[0]) * ((y - whole.y) / std::max(whole.height, 1.0f));
    };
    Vector3 low = place(part.x, part.y), high = place(part.Right(), part.Top());
    for (const Rectangle* above = &element; above; above = above->Parent()) {
        if (above->Beside().opacity && above->Beside().opacity->Opacity() < 1) return {};
        if (!above->Beside().mask) continue;
        const auto mask = above->WorldCorners();
        low = {std::max(low.x, mask[0].x), std::max(low.y, mask[0].y), 0};
        high = {std::min(high.x, mask[2].x), std::min(high.y, mask[2].y), 0};
    }
    return {low.x, low.y, std::max(high.x - low.x, 0.0f), std::max(high.y - low.y, 0.0f)};
}

Rect Common(const Rect& a, const Rect& b) {
    const Vector2 low(std::max(a.x, b.x), std::max(a.y, b.y));
    return {low.x, low.y, std::min(a.Right(), b.Right()) - low.x, std::min(a.Top(), b.Top()) - low.y};
}

bool Covers(const Rect& picture, const Rect& place) {
    return picture.x <= place.x && picture.y <= place.y && picture.Right() >= place.Right() &&
           picture.Top() >= place.Top();
}

/// Where the letters are, without the space above and below them, and with some beside them.
Rect LettersOf(const Label& label, float size) {
    const Rect room = label.Frame()->LocalRect();
    TextLayout layout;
    layout.Set(label.Text(), StyleOf(label, size), label.Wraps() ? room.width : TextLayout::NoWrapping);
    const float width = layout.Width(), height = layout.Height();
    const float left = room.x + (room.width - width) * Fraction(label.Alignment(), LayoutAxis::Horizontal);
    const float top = room.Top() - (room.height - height) * Fraction(label.Alignment(), LayoutAxis::Vertical);
    const float blank = size * 0.28f, gap = 4;
    return InSight(*label.Frame(), {left - gap, top - height + blank, width + 2 * gap, height - 2 * blank});
}

/// What is wrong with the room of a label; empty when its text fits.
Text FaultOf(const Label& label, float size) {
    constexpr float Readable = 26;
    const Vector2 missing = Missing(label, size);
    if (missing != Vector2()) return Format("lacks {0:F0} x {1:F0} here", missing.x, missing.y);
    return size < Readable ? Format("is only {0:F0} high here", size) : "";
}

/// Whether an image is a small picture such as a chest or a coin, and no plate or light that lies
/// behind a text.
bool IsIcon(const Image& image) {
    constexpr float Largest = 250;
    const Vector2 size = image.Frame()->Size();
    return image.Kind() == ImageKind::Simple && image.Sprite() && std::min(size.x, size.y) <= Largest &&
           (image.PreservesAspect() || size.x == size.y);
}

/// Where an image hides what was drawn before: all of a hint badge, and an icon without its corners, which
/// are mostly empty.
std::vector<Rect> HiddenBy(const Image& image) {
    const Rect whole = image.Frame()->LocalRect();
    if (image.Object()->Name() == "HintBadge") return {InSight(*image.Frame(), whole)};
    if (!IsIcon(image)) return {};
    constexpr float Corner = 0.3f;
    const float side = std::min(whole.width, whole.height), inner = side * (1 - 2 * Corner);
    const auto part = [&](float width, float height) {
        const Vector2 corner = whole.Center() - Vector2(width, height) / 2;
        return InSight(*image.Frame(), {corner.x, corner.y, width, height});
    };
    return {part(side, inner), part(inner, side)};
}

struct Written {
    const Label* label;
    Rect letters;
    size_t below;  // how many pictures were drawn before
};

/// Whether a text and a later one run into each other, where no picture lies between them.
bool Collides(const Written& text, const Rect& later, const std::vector<Rect>& pictures) {
    if (later.width * later.height == 0 || !later.Overlaps(text.letters)) return false;
    const Rect both = Common(later, text.letters);
    return std::none_of(pictures.begin() + static_cast<std::ptrdiff_t>(text.below), pictures.end(),
                        [&](const Rect& picture) { return Covers(picture, both); });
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

void TextRoom::Check(std::string_view language) {
    std::vector<Written> written;
    std::vector<Rect> pictures;
    // All is drawn in this order.
    Scenes::Visit(false, [&](SceneObject& object) {
        const auto* image = object.Get<Image>();
        if (image && image->IsRunning() && image->Color().a > 0.9f) {
            const Rect place = InSight(*image->Frame(), image->Frame()->LocalRect());
            const std::vector<Rect> hidden = HiddenBy(*image);
            for (const Written& text : written)
                if (std::ranges::any_of(hidden,
                                        [&](const Rect& part) { return Collides(text, part, pictures); }))
                    Log::Warning(Format("{0} hides a part of \"{1}\"", language, text.label->Text()), image);
            pictures.push_back(place);
        }
        const auto* label = object.Get<Label>();
        if (!label || !label->IsRunning() || label->IsCulled() || IsOfPlayer(*label)) return false;
        const auto complain = [&](const Text& what) {
            Log::Warning(Format("{0} {1}: {2}", language, what, label->Text()), label);
        };
        const float size = label->UsedFontSize();
        if (const Text fault = FaultOf(*label, size); !fault.IsEmpty()) complain(fault);
        const Rect letters = LettersOf(*label, size);
        if (label->Text().IsEmpty() || letters.width * letters.height == 0) return false;
        for (const Written& other : written)
            if (Collides(other, letters, pictures))
                complain(Format("writes this over \"{0}\"", other.label->Text()));
        written.push_back({label, letters, pictures.size()});
        return false;
    });
}
