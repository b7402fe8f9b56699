/*
 * Reads a short text, such as "top-bar 0 80", into the anchors, pivot, position and size of a
 * rectangle. The constructor takes the first word as the kind and the others as numbers, then one
 * of three readers works out the values. Malformed text throws there; Apply only hands the values
 * on, so one arrangement can serve many rectangles.
 */
#include "engine/ui/Arrangement.h"

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"

namespace engine {

namespace {
struct Anchor {
    std::string_view name;
    Vector2 place;
};
constexpr Anchor Anchors[] = {{"center", {0.5f, 0.5f}}, {"left", {0, 0.5f}},  {"right", {1, 0.5f}},
                              {"bottom", {0.5f, 0}},    {"top", {0.5f, 1}},   {"bottom-left", {0, 0}},
                              {"bottom-right", {1, 0}}, {"top-left", {0, 1}}, {"top-right", {1, 1}}};

const Vector2& PlaceOf(std::string_view name) {
    for (const Anchor& anchor : Anchors)
        if (anchor.name == name) return anchor.place;
    throw Error("there is no anchor \"" + std::string(name) + "\"");
}

/// The sign of distances: those from the right and the top also point inwards.
float Inwards(float anchor) { return anchor == 1 ? -1.0f : 1.0f; }
}  // namespace

Arrangement::Arrangement(std::string_view text) {
    for (const Text& word : Split(Trim(text), ' ')) {
        if (word.IsEmpty()) continue;
        if (_anchor.empty()) {
            _anchor = word;
            continue;
        }
        const auto number = ReadNumber<float>(word);
        if (!number) throw Error("\"" + word.Str() + "\" is no number");
        _numbers.push_back(*number);
    }
    if (_anchor == "fill")
        ReadFill();
    else if (_anchor.ends_with("-bar"))
        ReadBar();
    else
        ReadPoint();
}

void Arrangement::Expect(size_t least, size_t most) {
    if (_numbers.size() < least || _numbers.size() > most)
        throw Error("\"" + _anchor + "\" takes " + std::to_string(most) + " numbers");
    // Numbers that were left out become 0, so the readers may use all four.
    _numbers.resize(4);
}

void Arrangement::ReadPoint() {
    _anchorMin = _anchorMax = _pivot = PlaceOf(_anchor);
    Expect(4, 4);
    // The pivot equals the anchor, so "top-right 10 20 100 50" keeps the top right corner 10 to
    // the left of the parent's and 20 below it: the position is (-10, -20).
    _position = {_numbers[0] * Inwards(_pivot.x), _numbers[1] * Inwards(_pivot.y)};
    _size = {_numbers[2], _numbers[3]};
}

void Arrangement::ReadFill() {
    Expect(0, 4);
    _anchorMax = Vector2::One;
    // The numbers are the margins at the left, bottom, right and top. With the pivot in the
    // middle, 10 20 30 40 give the position (-10, -10) and the size (-40, -60), relative to the
    // parent's.
    _position = Vector2(_numbers[0] - _numbers[2], _numbers[1] - _numbers[3]) / 2;
    _size = {-_numbers[0] - _numbers[2], -_numbers[1] - _numbers[3]};
}

void Arrangement::ReadBar() {
    _anchorMin = _anchorMax = _pivot = PlaceOf(_anchor.substr(0, _anchor.find('-')));
    Expect(2, 4);
    // Bars at the top and bottom have x 0.5, so their thickness is vertical and they span the
    // width. "top-bar 8 80 10 20" gives y -8, height 80, x -5 and width -30, which is relative to
    // the parent's.
    const LayoutAxis across = _pivot.x == 0.5f ? LayoutAxis::Vertical : LayoutAxis::Horizontal;
    const LayoutAxis along = Across(across);
    Along(_anchorMin, along) = 0;
    Along(_anchorMax, along) = 1;
    Along(_position, across) = _numbers[0] * Inwards(Along(_pivot, across));
    Along(_size, across) = _numbers[1];
    Along(_position, along) = (_numbers[2] - _numbers[3]) / 2;
    Along(_size, along) = -_numbers[2] - _numbers[3];
}

void Arrangement::Apply(Rectangle& rectangle) const {
    rectangle.SetAnchors(_anchorMin, _anchorMax);
    rectangle.SetPivot(_pivot);
    rectangle.SetAnchoredPosition(_position);
    rectangle.SetSizeDelta(_size);
}

}  // namespace engine
