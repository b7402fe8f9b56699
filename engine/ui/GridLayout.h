#pragma once

#include "engine/ui/LayoutGroup.h"

namespace engine {

/// Children in cells of one size, row by row from the top left.
class GridLayout : public LayoutGroup {
public:
    const Vector2& CellSize() const { return _cellSize; }
    void SetCellSize(const Vector2& size) { Change(_cellSize, size); }
    const Vector2& Spacing() const { return _spacing; }
    void SetSpacing(const Vector2& spacing) { Change(_spacing, spacing); }
    /// How many cells a row has; 0 takes as many as the width holds.
    int Columns() const { return _columns; }
    void SetColumns(int columns) { Change(_columns, columns); }
    /// How many cells a column has. When set, cells run down each column, and the number of columns follows.
    int Rows() const { return _rows; }
    void SetRows(int rows) { Change(_rows, rows); }

    void Measure(LayoutAxis axis) override;
    void Place(LayoutAxis axis) override;

private:
    int CountOf(LayoutAxis axis) const;
    /// How many columns the present width holds.
    int FittingColumns() const;
    float SpanOf(LayoutAxis axis, int cells) const;

    Vector2 _cellSize = {100, 100};
    Vector2 _spacing;
    int _columns = 0;
    int _rows = 0;
};

}  // namespace engine
