#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct FT_FaceRec_;

namespace engine {

/// The picture of a glyph: how much of each pixel it covers, from the top row down.
struct GlyphPicture {
    int width = 0;
    int height = 0;
    int left = 0;  // from the pen to its first column
    int top = 0;   // from the base line up to its first row
    std::vector<uint8_t> coverage;
};

/// One font of one weight, in any size. Lengths are fractions of the font size.
class FontFace {
public:
    /// None when the file cannot be read. Some files hold several faces.
    static std::unique_ptr<FontFace> Open(const std::string& path, int index = 0);
    /// Reads the bytes of a font file and keeps them; none when they are damaged.
    static std::unique_ptr<FontFace> Read(std::string bytes);
    ~FontFace();

    /// Unlike the face's address, its number is never used again: what was drawn of it may be kept for longer
    /// than the face.
    int Id() const { return _id; }

    /// The glyph for a character; 0 when it has none.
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
