#include "tools/pack/Atlas.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <sstream>

#include "engine/core/Error.h"
#include "engine/render/Pictures.h"

using namespace engine;

namespace {

constexpr int PageSize = 2048;
/// This gap is filled with the drawing's edge, so that smoothing never shows a neighbour.
constexpr int Gap = 2;

std::string Quoted(const std::string& text) {
    std::string quoted = "'";
    for (const char letter : text) quoted += letter == '\'' ? "'\\''" : std::string(1, letter);
    return quoted + "'";
}

std::string Rasterise(const std::string& svg) {
    const std::string command = "rsvg-convert " + Quoted(svg);
    FILE* output = popen(command.c_str(), "r");
    if (!output) throw Error("rsvg-convert cannot be run");
    std::string png;
    std::array<char, 65536> part;
    for (size_t read; (read = fread(part.data(), 1, part.size(), output)) > 0;) png.append(part.data(), read);
    if (pclose(output) != 0) throw Error(svg + " cannot be drawn");
    return png;
}

/// Gives transparent pixels beside the drawing its colour. Black ones would appear as a dark line when it is
/// scaled.
void ColorEdges(Texture& picture) {
    const auto from = picture.Pixels();
    auto& pixels = picture.ChangePixels();
    const int width = picture.Width(), height = picture.Height();
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            Color32& pixel = pixels[size_t(y) * width + x];
            if (pixel.a > 0) continue;
            for (int nearY = std::max(y - 1, 0); nearY <= std::min(y + 1, height - 1); ++nearY)
                for (int nearX = std::max(x - 1, 0); nearX <= std::min(x + 1, width - 1); ++nearX)
                    if (const Color32& near = from[size_t(nearY) * width + nearX]; near.a > 0)
                        pixel = {near.r, near.g, near.b, 0};
        }
}

}  // namespace

Ref<Texture> ReadDrawing(const std::filesystem::path& svg) {
    const std::string png = Rasterise(svg);
    const auto picture = DecodePicture({reinterpret_cast<const uint8_t*>(png.data()), png.size()});
    if (!picture || picture->Width() + 2 * Gap > PageSize || picture->Height() + 2 * Gap > PageSize)
        throw Error(svg.string() + " is empty or too large");
    ColorEdges(*picture);
    return picture;
}

void Atlas::AddDrawing(const std::filesystem::path& svg) {
    _drawings.push_back({svg.stem(), ReadDrawing(svg)});
}

void Atlas::KeepTogether(const std::vector<std::string>& names) {
    ++_groups;
    for (const std::string& name : names) {
        const auto found = std::ranges::find(_drawings, name, &Drawing::name);
        if (found == _drawings.end()) throw Error("together.txt: there is no drawing " + name + ".svg");
        found->group = _groups;
    }
}

/// Puts the drawings of each group into rows, beginning with the highest.
void Atlas::Arrange() {
    std::stable_sort(_drawings.begin(), _drawings.end(), [](const Drawing& a, const Drawing& b) {
        return std::pair(a.group, -a.picture->Height()) < std::pair(b.group, -b.picture->Height());
    });
    int x = 0, y = 0, rowHeight = 0, group = _drawings.front().group;
    _heights = {0};
    for (Drawing& drawing : _drawings) {
        const int width = drawing.picture->Width() + 2 * Gap, height = drawing.picture->Height() + 2 * Gap;
        if (x + width > PageSize) {
            y += rowHeight;
            x = rowHeight = 0;
        }
        if (y + height > PageSize || drawing.group != group) {
            group = drawing.group;
            _heights.push_back(0);
            x = y = rowHeight = 0;
        }
        drawing.page = static_cast<int>(_heights.size()) - 1;
        drawing.x = x + Gap;
        drawing.y = y + Gap;
        x += width;
        rowHeight = std::max(rowHeight, height);
        _heights.back() = std::max(_heights.back(), y + height);
    }
}

std::vector<Atlas::Page> Atlas::Pages() {
    Arrange();
    std::vector<Page> pages;
    for (size_t i = 0; i < _heights.size(); ++i) {
        Texture picture(PageSize, _heights[i],
                        std::vector<Color32>(size_t(PageSize) * _heights[i], {0, 0, 0, 0}));
        for (const Drawing& drawing : _drawings)
            if (drawing.page == static_cast<int>(i)) Draw(drawing, picture);
        const auto png = EncodePng(picture);
        pages.push_back({"sprites" + std::to_string(i), std::string(png.begin(), png.end())});
    }
    return pages;
}

void Atlas::Draw(const Drawing& drawing, Texture& page) const {
    const Texture& picture = *drawing.picture;
    auto& pixels = page.ChangePixels();
    for (int y = -Gap; y < picture.Height() + Gap; ++y)
        for (int x = -Gap; x < picture.Width() + Gap; ++x) {
            const int fromX = std::clamp(x, 0, picture.Width() - 1),
                      fromY = std::clamp(y, 0, picture.Height() - 1);
            pixels[size_t(drawing.y + y) * PageSize + drawing.x + x] =
                picture.Pixels()[size_t(fromY) * picture.Width() + fromX];
        }
}

std::vector<Atlas::Sprite> Atlas::Sprites(const std::map<std::string, Border>& borders) const {
    std::vector<Sprite> sprites;
    for (const Drawing& drawing : _drawings) {
        const auto known = borders.find(drawing.name);
        const Border border = known == borders.end() ? Border{} : known->second;
        std::ostringstream text;
        text << "Sprite\n    texture = sprites" << drawing.page << "\n    rect = " << drawing.x << ", "
             << drawing.y << ", " << drawing.picture->Width() << ", " << drawing.picture->Height()
             << "\n    border = " << border.left << ", " << border.bottom << ", " << border.right << ", "
             << border.top << "\n";
        sprites.push_back({drawing.name, text.str()});
    }
    return sprites;
}
