#pragma once

#include <string_view>

#include "engine/ui/Rectangle.h"

namespace engine {

/// The short form in which templates place a rectangle: an anchor, then numbers. Distances point inwards.
///
///     top-left 20 20 64 64     from that corner of the parent, and size; also left, bottom, ...
///     center 0 40 400 96       to the right and upwards from the middle, and size
///     fill 10 10 10 10         the whole parent but for these edges: left, bottom, right, top
///     top-bar 0 80 20 20       along one side: distance, thickness, what stays free at its ends
///
/// Numbers that are left out at the end of "fill" and of bars are 0.
class Arrangement {
public:
    /// A text of any other form is an error.
    explicit Arrangement(std::string_view text);

    void Apply(Rectangle& rectangle) const;

private:
    void ReadPoint();
    void ReadFill();
    void ReadBar();
    void Expect(size_t least, size_t most);

    std::string _anchor;
    std::vector<float> _numbers;
    Vector2 _anchorMin;
    Vector2 _anchorMax;
    Vector2 _pivot = {0.5f, 0.5f};
    Vector2 _position;
    Vector2 _size;
};

}  // namespace engine
