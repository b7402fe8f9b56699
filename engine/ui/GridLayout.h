#pragma once

#include "engine/ui/LayoutGroup.h"

namespace engine {

/// Places children in cells of the same size, row by row from the top left.
class GridLayout : public LayoutGroup {
public:
    const Vector2& CellSize() const { return _cellSize; }
    void SetCellSize(const Vector2& size) { Change(_cellSize, size); }
    const Vector2& Spacing() const { return _spacing; }
    void SetSpacing(const Vector2& spacing) { Change(_spacing, spacing); }
    /// The number of cells in a row; 0 means as many as fit into the width.
    int Columns() const { return _columns; }
    void SetColumns(int columns) { Change(_columns, columns); }
    /// The number of cells in a column. When it is set, children fill one column after another.
    int Rows() const { return _rows; }
    void SetRows(int rows) { Change(_rows, rows); }

    void Measure(LayoutAxis axis) override;
    void Place(LayoutAxis axis) override;

private:
    int CountOf(LayoutAxis axis) const;
    /// How many columns fit into the present width.
    int FittingColumns() const;
    float SpanOf(LayoutAxis axis, int cells) const;

    Vector2 _cellSize = {100, 100};
    Vector2 _spacing;
    int _columns = 0;
    int _rows = 0;
};

}  // namespace engine
