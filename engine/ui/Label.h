#pragma once

#include "engine/core/Text.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/TextLayout.h"

namespace engine {

enum class FontStyle { Normal, Bold, Italic, BoldAndItalic };

/// Where a caret stands in a text. Between two lines that belong together it can end one or begin the other.
struct CaretPlace {
    size_t character = 0;  // the one behind it; the number of characters at the text's end
    bool endsLine = false;
};

/// Shows a text, with line breaks where its rectangle ends.
class Label : public Graphic {
public:
    const engine::Text& Text() const { return _text; }
    void SetText(const engine::Text& text);

    /// Without one the game's own font is used.
    engine::Font* Font() const { return _font; }
    void SetFont(engine::Font* font);
    float FontSize() const { return _fontSize; }
    void SetFontSize(float size) { Change(_fontSize, size); }
    engine::FontStyle FontStyle() const { return _fontStyle; }
    void SetFontStyle(engine::FontStyle style) { Change(_fontStyle, style); }
    engine::Alignment Alignment() const { return _alignment; }
    void SetAlignment(engine::Alignment alignment) { Change(_alignment, alignment); }
    /// Multiplies the font's own distance between lines.
    float LineSpacing() const { return _lineSpacing; }
    void SetLineSpacing(float factor) { Change(_lineSpacing, factor); }
    bool Wraps() const { return _wraps; }
    void SetWraps(bool wraps) { Change(_wraps, wraps); }
    /// Whether lines below the rectangle are drawn, too.
    bool Overflows() const { return _overflows; }
    void SetOverflows(bool overflows) { Change(_overflows, overflows); }
    /// `<color=#ff8800>`, `<size=30>`, `<b>` and `<i>` are marks, not text.
    bool HasMarks() const { return _hasMarks; }
    void SetHasMarks(bool marks) { Change(_hasMarks, marks); }
    /// Whether the label chooses the largest size that fits, from the smallest to the font size.
    bool FitsSize() const { return _fitsSize; }
    void SetFitsSize(bool fits) { Change(_fitsSize, fits); }
    float SmallestSize() const { return _smallestSize; }
    void SetSmallestSize(float size) { Change(_smallestSize, size); }

    /// The size of a text with this label's settings, when lines are no longer than `width`.
    Vector2 Measure(std::string_view text, float width = TextLayout::NoWrapping) const;
    float PreferredWidth() const { return PreferredSize(LayoutAxis::Horizontal); }
    float PreferredHeight() const { return PreferredSize(LayoutAxis::Vertical); }

    float MinimumSize(LayoutAxis axis) const override { return 0; }
    float PreferredSize(LayoutAxis axis) const override;

    /// The lower end of a caret, in the label's units.
    Vector2 PlaceOf(const CaretPlace& caret) const;
    /// The caret that is nearest to this point.
    CaretPlace CaretAt(const Vector2& point) const;
    /// The present size of the text, which FitsSize may have reduced.
    float UsedFontSize() const;
    bool SnapsToPixels() const override { return true; }

protected:
    Texture* Picture() const override;
    void Populate(MeshBuilder& mesh) override;
    bool IsOutdated() const override;

private:
    template <class T>
    void Change(T& field, const T& value) {
        if (field == value) return;
        field = value;
        MarkTextDirty();
    }
    void MarkTextDirty();
    TextStyle Style(float size) const;
    /// The present text, broken into lines for the rectangle.
    const TextLayout& Arrange() const;
    float TopOf(const TextLayout& layout) const;
    float LeftOf(const TextLayout::Line& line) const;
    void AddLine(MeshBuilder& mesh, const TextLayout& layout, const TextLayout::Line& line, float top) const;
    void AddGlyph(MeshBuilder& mesh, const TextLayout::Character& character, const Vector2& pen) const;

    engine::Text _text = "";
    Ref<engine::Font> _font;
    float _fontSize = 28;
    engine::FontStyle _fontStyle = engine::FontStyle::Normal;
    engine::Alignment _alignment = engine::Alignment::TopLeft;
    float _lineSpacing = 1;
    bool _wraps = true;
    bool _overflows = true;
    bool _hasMarks = true;
    bool _fitsSize = false;
    float _smallestSize = 26;  // what can still be read on a phone

    int _atlasVersion = 0;
    // Measures of the present text; -1 means not known yet.
    mutable float _wholeWidth = -1;
    mutable float _wrappedHeight = 0;  // for the width below
    mutable float _measuredWidth = -1;
};

}  // namespace engine
