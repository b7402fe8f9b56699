/*
 * Show measures one strip for each character and Populate draws the strips as quads. They are not
 * updated when the label changes; Show has to be called again.
 */
#include "engine/ui/Underline.h"

#include "engine/data/Utf.h"

namespace engine {

void Underline::Show(const Label& label, size_t first, size_t count) {
    constexpr float Thickness = 2;
    std::string_view text = label.Text();
    for (size_t i = 0; i < first; ++i) TakeUtf8(text);
    _pieces.clear();
    for (size_t i = first; i < first + count; ++i) {
        const std::string_view rest = text;
        TakeUtf8(text);
        const Vector2 place = label.PlaceOf({i});
        // The difference in size is the character's length in bytes, such as 2 for an é.
        const float width = label.Measure(rest.substr(0, rest.size() - text.size())).x;
        _pieces.push_back({place.x, place.y, width, Thickness});
    }
    MarkVerticesDirty();
}

void Underline::Populate(MeshBuilder& mesh) {
    for (const Rect& piece : _pieces) mesh.AddQuad(piece, VertexColor(), {});
}

}  // namespace engine
