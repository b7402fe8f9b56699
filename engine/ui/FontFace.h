#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct FT_FaceRec_;

namespace engine {

/// The picture of a glyph: how much of each pixel it covers. The first row is the top one.
struct GlyphPicture {
    int width = 0;
    int height = 0;
    int left = 0;  // from the pen to the first column
    int top = 0;   // from the base line up to the first row
    std::vector<uint8_t> coverage;
};

/// One font of one weight, in any size. Lengths are fractions of the font size.
class FontFace {
public:
    /// Opens a font file; none when it can't be read. Some files have several faces.
    static std::unique_ptr<FontFace> Open(const std::string& path, int index = 0);
    /// Reads a font file from memory and keeps the bytes; none when they are damaged.
    static std::unique_ptr<FontFace> Read(std::string bytes);
    ~FontFace();

    /// A number that is never used again, unlike the face's address: its glyphs may be kept for longer than
    /// the face.
    int Id() const { return _id; }

    /// The glyph of a character; 0 when the face has none.
    uint32_t GlyphOf(char32_t character) const;
    float Advance(uint32_t glyph) const;
    float Ascent() const;
    float Descent() const;

    GlyphPicture Draw(uint32_t glyph, int pixels) const;

private:
    explicit FontFace(FT_FaceRec_* face) : _face(face) {}

    inline static int _lastId = 0;
    int _id = ++_lastId;
    FT_FaceRec_* _face;
    std::string _bytes;
};

}  // namespace engine
