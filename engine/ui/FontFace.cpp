/*
 * Opens font faces with FreeType, from a path or from bytes, measures them and draws glyphs as
 * grey coverage. All faces share one FreeType library, which starts when the first face is opened.
 * Lengths are read in the font's own units and divided by its em, so they hold for every size;
 * only Draw gives the face a size in pixels.
 */
#include "engine/ui/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H

#include "engine/core/Error.h"

namespace engine {

namespace {
FT_Library Library() {
    // A static local is set up once, even when several threads arrive together. If it throws, the
    // next call tries again.
    static const FT_Library library = [] {
        FT_Library created = nullptr;
        if (FT_Init_FreeType(&created)) throw Error("the font library does not start");
        return created;
    }();
    return library;
}

float InEms(const FT_Face face, FT_Long length) {
    // In a font with 2048 units per em, a length of 1024 becomes 0.5.
    return static_cast<float>(length) / static_cast<float>(face->units_per_EM);
}
}  // namespace

std::unique_ptr<FontFace> FontFace::Open(const std::string& path, int index) {
    FT_Face face = nullptr;
    // FreeType returns 0 for success, so any other value means that there is no face.
    if (FT_New_Face(Library(), path.c_str(), index, &face)) return nullptr;
    return std::unique_ptr<FontFace>(new FontFace(face));
}

std::unique_ptr<FontFace> FontFace::Read(std::string bytes) {
    // The object is made before the face, since FreeType reads from the bytes without copying
    // them. They must already lie in _bytes, and stay there unchanged until the face is closed.
    auto font = std::unique_ptr<FontFace>(new FontFace(nullptr));
    font->_bytes = std::move(bytes);
    const auto* start = reinterpret_cast<const FT_Byte*>(font->_bytes.data());
    if (FT_New_Memory_Face(Library(), start, static_cast<FT_Long>(font->_bytes.size()), 0, &font->_face))
        return nullptr;
    return font;
}

FontFace::~FontFace() {
    // This runs before _bytes is destroyed, so the face is closed while its data still exists.
    if (_face) FT_Done_Face(_face);
}

uint32_t FontFace::GlyphOf(char32_t character) const { return FT_Get_Char_Index(_face, character); }

float FontFace::Advance(uint32_t glyph) const {
    FT_Fixed advance = 0;
    // Without scaling the advance comes in font units, which is what InEms expects.
    FT_Get_Advance(_face, glyph, FT_LOAD_NO_SCALE, &advance);
    return InEms(_face, advance);
}

float FontFace::Ascent() const { return InEms(_face, _face->ascender); }
// FreeType counts the descender as negative below the base line; the sign is turned to give a
// distance.
float FontFace::Descent() const { return -InEms(_face, _face->descender); }

GlyphPicture FontFace::Draw(uint32_t glyph, int pixels) const {
    // A width of 0 means the same as the height.
    FT_Set_Pixel_Sizes(_face, 0, static_cast<FT_UInt>(pixels));
    // Light hinting does not change widths, so a text has the same length in every size.
    if (FT_Load_Glyph(_face, glyph, FT_LOAD_RENDER | FT_LOAD_TARGET_LIGHT)) return {};
    const FT_GlyphSlot slot = _face->glyph;
    const FT_Bitmap& bitmap = slot->bitmap;
    // Other modes don't have one byte of coverage for each pixel, so such a glyph gets an empty
    // picture.
    if (bitmap.pixel_mode != FT_PIXEL_MODE_GRAY) return {};
    GlyphPicture picture{static_cast<int>(bitmap.width),
                         static_cast<int>(bitmap.rows),
                         slot->bitmap_left,
                         slot->bitmap_top,
                         {}};
    for (int row = 0; row < picture.height; ++row) {
        // Rows lie pitch bytes apart, which can be more than the width, so each is copied on its
        // own.
        const uint8_t* start = bitmap.buffer + static_cast<ptrdiff_t>(row) * bitmap.pitch;
        picture.coverage.insert(picture.coverage.end(), start, start + picture.width);
    }
    return picture;
}

}  // namespace engine
