/*
 * Arranges children in equal cells, one axis at a time: Measure reports the sizes and Place sets
 * the positions. Both take the number of columns or rows from CountOf. Without fixed counts the
 * columns follow from the present width and the rows from the columns, so the width must be
 * settled before the height is measured.
 */
#include "engine/ui/GridLayout.h"

#include <algorithm>

namespace engine {

namespace {
// Rounds up: 7 children by 3 give (7 + 2) / 3 = 3. The divisor must be above 0.
int CeilDivide(int count, int by) { return (count + by - 1) / by; }
}  // namespace

void GridLayout::Measure(LayoutAxis axis) {
    LayoutGroup::Measure(axis);
    const int count = static_cast<int>(Children().size());
    // With neither count set, the grid can shrink to one column and prefers a nearly square shape:
    // 10 children ask for 4 columns.
    const bool fitsWidth = axis == LayoutAxis::Horizontal && _columns <= 0 && _rows <= 0;
    const float preferred = SpanOf(
        axis, fitsWidth ? static_cast<int>(std::ceil(std::sqrt(static_cast<float>(count)))) : CountOf(axis));
    SetSizes(axis, {fitsWidth ? SpanOf(axis, std::min(count, 1)) : preferred, preferred, 0});
}

void GridLayout::Place(LayoutAxis axis) {
    const int columns = std::max(CountOf(LayoutAxis::Horizontal), 1);
    const float step = Along(_cellSize + _spacing, axis);
    // SpanOf includes the padding, so it is taken off to leave the extent of the cells alone.
    const float start = StartOf(axis, SpanOf(axis, CountOf(axis)) - Padding().Total(axis));
    for (int i = 0; i < static_cast<int>(Children().size()); ++i) {
        // With 2 rows, child 4 lands in column 2, row 0; with 3 columns instead, in column 1, row
        // 1.
        const int column = _rows > 0 ? i / _rows : i % columns;
        const int row = _rows > 0 ? i % _rows : i / columns;
        const int cell = axis == LayoutAxis::Horizontal ? column : row;
        PlaceChild(*Children()[static_cast<size_t>(i)], axis, start + static_cast<float>(cell) * step,
                   Along(_cellSize, axis));
    }
}

int GridLayout::CountOf(LayoutAxis axis) const {
    const int count = static_cast<int>(Children().size());
    if (_rows > 0) return axis == LayoutAxis::Horizontal ? CeilDivide(count, _rows) : std::min(_rows, count);
    // There are never more columns than children, but at least one, so that the division below is
    // defined.
    const int columns = std::min(_columns > 0 ? _columns : FittingColumns(), std::max(count, 1));
    return axis == LayoutAxis::Horizontal ? columns : CeilDivide(count, columns);
}

int GridLayout::FittingColumns() const {
    const float step = _cellSize.x + _spacing.x;
    // The last column has no spacing after it, so one is added to the room: a width of 320 with
    // cells of 100 and spacing of 10 gives 330 / 110 = 3.
    const float room = Rectangle::Of(*this).Width() - Padding().Total(LayoutAxis::Horizontal) + _spacing.x;
    // The small addition keeps a column that rounding errors would lose, as with 2.9999.
    return step > 0 ? std::max(1, static_cast<int>(std::floor(room / step + 0.001f))) : 1;
}

float GridLayout::SpanOf(LayoutAxis axis, int cells) const {
    const float contents =
        cells > 0 ? static_cast<float>(cells) * Along(_cellSize + _spacing, axis) - Along(_spacing, axis) : 0;
    return contents + Padding().Total(axis);
}

}  // namespace engine
