#pragma once

#include <cstdint>

#include "engine/render/Texture.h"

namespace engine {

/// A white picture that says only how opaque each pixel is, with one byte for each.
class CoverageTexture : public Texture {
public:
    CoverageTexture(int width, int height)
        : Texture(width, height, Unread()), _coverage(static_cast<size_t>(width) * height) {}

    const std::vector<uint8_t>& Coverage() const { return _coverage; }
    /// Changes some rows, which the renderer then takes over.
    std::vector<uint8_t>& ChangeCoverage(int firstRow, int count) {
        ChangeRows(firstRow, count);
        return _coverage;
    }

private:
    std::vector<uint8_t> _coverage;
};

}  // namespace engine
