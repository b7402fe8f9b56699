#pragma once

#include <algorithm>
#include <functional>
#include <limits>
#include <memory>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/maths/Color.h"
#include "engine/threads/Prepared.h"

namespace engine {

/// A picture as pixels, row by row from the bottom left.
class Texture : public Asset {
public:
    using Reader = std::function<std::vector<Color32>()>;

    Texture() = default;
    Texture(int width, int height, std::vector<Color32> pixels = {})
        : _width(width), _height(height), _pixels(std::move(pixels)) {
        _pixels.resize(static_cast<size_t>(width) * height);
    }
    /// A picture in a file. A worker reads its pixels at once, and they are read again when they were
    /// forgotten.
    Texture(int width, int height, Reader read)
        : _width(width), _height(height), _read(std::move(read)), _coming(_read) {}

    int Width() const { return _width; }
    int Height() const { return _height; }
    const std::vector<Color32>& Pixels() const {
        if (_pixels.empty() && _read) {
            _pixels = _coming ? std::move(*_coming) : _read();
            _pixels.resize(static_cast<size_t>(_width) * _height);  // damaged files have fewer pixels
            _coming = {};
        }
        return _pixels;
    }
    /// Whether its pixels can be used without waiting for a worker.
    bool IsReady() const { return !_coming || _coming.IsReady(); }
    /// The renderer takes over the changed pixels before it next draws with them.
    std::vector<Color32>& ChangePixels() { return ChangeRows(0, _height); }
    /// Changes some rows. That is faster when no others change, since the renderer takes over only these.
    std::vector<Color32>& ChangeRows(int first, int count) {
        Pixels();
        ++_version;
        changed.first = std::min(changed.first, first);
        changed.end = std::max(changed.end, first + count);
        return _pixels;
    }
    int Version() const { return _version; }
    /// Frees the memory of pixels that can be read again.
    void ForgetPixels() const {
        if (_read && _version == 0) _pixels = std::vector<Color32>();  // {} would keep the memory
    }
    bool CanBeReleased() const override { return _version == 0 && smooth; }

    /// Whether the picture goes on beyond its edges. Materials say so each time they are read.
    bool repeats = false;
    bool smooth = true;

    /// The renderer's own data for this texture, and the rows that it has not taken over yet.
    mutable std::shared_ptr<void> gpu;
    struct Rows {
        int first = std::numeric_limits<int>::max();
        int end = 0;
    };
    mutable Rows changed;

protected:
    /// For pictures whose pixels only the renderer has.
    struct Unread {};
    Texture(int width, int height, Unread) : _width(width), _height(height) {}

private:
    int _width = 0;
    int _height = 0;
    int _version = 0;
    Reader _read;
    mutable Prepared<std::vector<Color32>> _coming;
    mutable std::vector<Color32> _pixels;
};

}  // namespace engine
