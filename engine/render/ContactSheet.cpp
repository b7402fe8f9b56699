/*
 * Copies pictures into a grid on one texture; the size of the first picture is the size of each
 * cell.
 */
#include "engine/render/ContactSheet.h"

#include <cmath>

namespace engine {

Ref<Texture> ContactSheet::Develop() const {
    if (_pictures.empty()) return Make<Texture>(1, 1);
    const int count = static_cast<int>(_pictures.size());
    // Five pictures give 3 columns and 2 rows.
    const int columns = static_cast<int>(std::ceil(std::sqrt(count)));
    const int rows = (count + columns - 1) / columns;
    const int width = _pictures[0]->Width();
    const int height = _pictures[0]->Height();

    auto sheet = Make<Texture>(columns * width, rows * height);
    auto& pixels = sheet->ChangePixels();
    for (int i = 0; i < count; ++i) {
        const int left = i % columns * width;
        // Pixel rows count upwards, so the first row of pictures gets the largest offset.
        const int bottom = (rows - 1 - i / columns) * height;
        for (int y = 0; y < height; ++y) {
            std::copy_n(_pictures[i]->Pixels().begin() + y * width, width,
                        pixels.begin() + (bottom + y) * sheet->Width() + left);
        }
    }
    return sheet;
}

}  // namespace engine
