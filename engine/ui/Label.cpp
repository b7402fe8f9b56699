/*
 * Lays out a text inside its frame, draws it as quads from the shared glyph atlas, and converts
 * between places in the text and points. Drawing and both caret methods get their lines from
 * Arrange, so the caret matches what is visible. The lines are walked from the top down, with y
 * growing upwards. Changes of the text or font discard the measured sizes and ask for a new mesh
 * and layout.
 */
#include "engine/ui/Label.h"

#include <algorithm>

#include "engine/ui/GlyphAtlas.h"

namespace engine {

namespace {
/// How far the top of a slanted glyph leans to the right, for each unit of its height.
constexpr float Slant = 0.2f;
}  // namespace

void Label::SetText(const engine::Text& text) {
    if (_text == text) return;
    _text = text;
    MarkTextDirty();
}

void Label::SetFont(engine::Font* font) {
    _font = font;
    MarkTextDirty();
}

void Label::MarkTextDirty() {
    // A negative whole width makes PreferredSize measure again.
    _wholeWidth = _measuredWidth = -1;
    MarkVerticesDirty();
    MarkLayoutDirty();
}

TextStyle Label::Style(float size) const {
    const bool isBold =
        _fontStyle == engine::FontStyle::Bold || _fontStyle == engine::FontStyle::BoldAndItalic;
    const bool isItalic =
        _fontStyle == engine::FontStyle::Italic || _fontStyle == engine::FontStyle::BoldAndItalic;
    return {_font ? _font.Get() : &engine::Font::Default(), size, isBold, isItalic, _lineSpacing, _hasMarks};
}

// ---- measuring

Vector2 Label::Measure(std::string_view text, float width) const {
    // Kept between calls and shared by all labels; the size is copied out before another call can
    // overwrite it.
    static TextLayout layout;
    layout.Set(text, Style(_fontSize), width);
    return {layout.Width(), layout.Height()};
}

/// The preferred width is that of the text in one line, the preferred height that of the text in its present
/// width.
float Label::PreferredSize(LayoutAxis axis) const {
    if (axis == LayoutAxis::Horizontal) {
        if (_wholeWidth < 0) _wholeWidth = Measure(_text).x;
        return _wholeWidth;
    }
    const float width = _wraps ? Frame()->Width() : TextLayout::NoWrapping;
    // The height depends on the width, so it is measured again only when the frame's width has
    // changed since the last time, or the text has.
    if (_measuredWidth != width) _wrappedHeight = Measure(_text, width).y;
    _measuredWidth = width;
    return _wrappedHeight;
}

float Label::UsedFontSize() const {
    if (!_fitsSize) return _fontSize;
    static TextLayout layout;
    const Vector2 room = Frame()->Size();
    float size = _fontSize;
    // Tries sizes one unit apart and ends with the smallest, which is used even if the text
    // doesn't fit: from 14 down to 12.5 it tests 14 and 13, and then returns 12.5.
    for (; size > _smallestSize; size = std::max(size - 1, _smallestSize)) {
        layout.Set(_text, Style(size), _wraps ? room.x : TextLayout::NoWrapping);
        if (layout.Width() <= room.x && layout.Height() <= room.y && !layout.CutsWords()) break;
    }
    return size;
}

const TextLayout& Label::Arrange() const {
    // All labels share this layout, so the returned reference holds only until the next call for
    // any of them. UsedFontSize has a layout of its own and doesn't disturb it.
    static TextLayout layout;
    layout.Set(_text, Style(UsedFontSize()), _wraps ? Frame()->Width() : TextLayout::NoWrapping);
    if (!_overflows) layout.Cut(Frame()->Height());
    return layout;
}

float Label::TopOf(const TextLayout& layout) const {
    const Rect area = Frame()->LocalRect();
    // With a height of 100, a text of 40 and a fraction of 0.5, the text begins 30 below the top.
    // A text that is too tall makes the difference negative and sticks out at the top instead.
    return area.Top() - (area.height - layout.Height()) * Fraction(_alignment, LayoutAxis::Vertical);
}

float Label::LeftOf(const TextLayout::Line& line) const {
    const Rect area = Frame()->LocalRect();
    return area.x + (area.width - line.width) * Fraction(_alignment, LayoutAxis::Horizontal);
}

Vector2 Label::PlaceOf(const CaretPlace& caret) const {
    const TextLayout& layout = Arrange();
    float top = TopOf(layout);
    for (const TextLayout::Line& line : layout.Lines()) {
        top -= line.height;
        const bool isLast = &line == &layout.Lines().back();
        // A place between two lines belongs to both. With lines from 0 to 5 and 5 to 9, place 5 is
        // at the start of the second, but with endsLine at the end of the first. The last line
        // takes whatever lies beyond.
        const bool isFurther = caret.endsLine ? caret.character > line.end : caret.character >= line.end;
        if (isFurther && !isLast) continue;
        float x = LeftOf(line);
        if (caret.character < line.end)
            x += layout.Characters()[caret.character].x;
        else if (line.end > line.first)
            x += layout.Characters()[line.end - 1].x + layout.Characters()[line.end - 1].advance;
        return {x, top};
    }
    return {};
}

CaretPlace Label::CaretAt(const Vector2& point) const {
    const TextLayout& layout = Arrange();
    float top = TopOf(layout);
    for (const TextLayout::Line& line : layout.Lines()) {
        top -= line.height;
        const bool isLast = &line == &layout.Lines().back();
        if (point.y < top && !isLast) continue;
        // Behind a line that goes on below, the caret stops after its words.
        const size_t end = isLast ? line.end : line.endOfWords;
        const float x = point.x - LeftOf(line);
        size_t character = line.first;
        const auto middle = [&] {
            // The nearer edge wins: for a character at 10 with an advance of 8, a point at 13 is
            // before it and one at 15 behind it.
            const auto& next = layout.Characters()[character];
            return next.x + next.advance / 2;
        };
        while (character < end && x > middle()) ++character;
        // At the line's end the flag is set, so that PlaceOf shows the caret in the pressed line
        // and not at the start of the next.
        return {character, character == line.end};
    }
    return {};
}

// ---- drawing

Texture* Label::Picture() const { return GlyphAtlas::Shared().Picture(); }

bool Label::IsOutdated() const { return _atlasVersion != GlyphAtlas::Shared().Version(); }

void Label::Populate(MeshBuilder& mesh) {
    // When the atlas begins again meanwhile, the first glyphs are no longer there, and the text is outdated.
    _atlasVersion = GlyphAtlas::Shared().Version();
    const TextLayout& layout = Arrange();
    float top = TopOf(layout);
    for (const TextLayout::Line& line : layout.Lines()) {
        AddLine(mesh, layout, line, top);
        top -= line.height;
    }
    MarkMaterialDirty();
}

void Label::AddLine(MeshBuilder& mesh, const TextLayout& layout, const TextLayout::Line& line,
                    float top) const {
    // The pen starts on the baseline, which lies one ascent below the line's top.
    const Vector2 start(LeftOf(line), top - line.ascent);
    for (size_t i = line.first; i < line.end; ++i) {
        const TextLayout::Character& character = layout.Characters()[i];
        // Characters without a glyph draw nothing, but still count as places for the caret.
        if (character.glyph) AddGlyph(mesh, character, {start.x + character.x, start.y});
    }
}

/// Adds the corners in the order top left, top right, bottom right, bottom left.
void Label::AddGlyph(MeshBuilder& mesh, const TextLayout::Character& character, const Vector2& pen) const {
    const float sharpness = PixelsPerUnit();
    const int pixels = GlyphAtlas::PixelsFor(character.size * sharpness);
    const auto& glyph = GlyphAtlas::Shared().Find(*character.glyph->face, character.glyph->index, pixels);
    if (glyph.area.width <= 0) return;
    // Glyphs in their exact size are drawn on whole pixels, so that small strokes stay sharp. Larger ones are
    // scaled a little.
    const float unit =
        GlyphAtlas::IsExact(pixels) ? 1 / sharpness : character.size / static_cast<float>(pixels);
    // With 2 pixels for each unit, 10.3 becomes 10.5. The pen is snapped rather than the area, so
    // the glyph keeps its offset from the baseline.
    const auto snap = [&](float place) { return Round(place * sharpness) / sharpness; };
    const float x = snap(pen.x), y = snap(pen.y);
    const Rect area{x + glyph.area.x * unit, y + glyph.area.y * unit, glyph.area.width * unit,
                    glyph.area.height * unit};
    // Measured from the baseline, which stays in place: a top 10 above it leans 2 to the right, a
    // bottom 5 below it 1 to the left.
    const float leanTop = character.isItalic ? (area.Top() - y) * Slant : 0;
    const float leanBottom = character.isItalic ? (area.y - y) * Slant : 0;
    Color32 color = VertexColor();
    // A character's own color replaces that of the label, but the label's alpha still counts, so
    // fading the label fades these characters, too.
    if (character.hasColor)
        color = (engine::Color(character.color) * Tint())
                    .WithAlpha(Color().a * Tint().a * static_cast<float>(character.color.a) / 255)
                    .To32();
    const Rect& uv = glyph.coordinates;
    // The mesh already holds the glyphs before this one, so the triangles count from here.
    const int first = mesh.VertexCount();
    mesh.AddVertex({area.x + leanTop, area.Top(), 0}, color, {uv.x, uv.Top()});
    mesh.AddVertex({area.Right() + leanTop, area.Top(), 0}, color, {uv.Right(), uv.Top()});
    mesh.AddVertex({area.Right() + leanBottom, area.y, 0}, color, {uv.Right(), uv.y});
    mesh.AddVertex({area.x + leanBottom, area.y, 0}, color, {uv.x, uv.y});
    mesh.AddTriangle(first, first + 1, first + 2);
    mesh.AddTriangle(first + 2, first + 3, first);
}

}  // namespace engine
