/*
 * Draws shifted copies behind a graphic by repeating its vertices in one list.
 */
#include "game/ui/effects/StackedPictures.h"

using namespace engine;

namespace Lumet::UGUI::Effects {

/// The farthest copy is drawn first, and the graphic itself last.
void StackedPictures::ModifyVertices(Vertices& vertices) {
    const size_t count = vertices.size();
    vertices.resize(count * (std::max(hierarchy, 0) + 1));
    for (int step = hierarchy; step > 0; --step) {
        const auto first = vertices.begin() + static_cast<ptrdiff_t>(count) * (hierarchy - step);
        // Hands the untouched graphic on to the next block before this one is changed. With a
        // hierarchy of 3, the blocks are shifted by 3, 2, 1 and 0 offsets.
        std::copy_n(first, count, first + static_cast<ptrdiff_t>(count));
        for (UiVertex& vertex : std::span(first, count)) {
            vertex.position += offset * static_cast<float>(step);
            vertex.color.a = static_cast<uint8_t>(std::max(vertex.color.a - step * ahpla, 0));
        }
    }
}

}  // namespace Lumet::UGUI::Effects
