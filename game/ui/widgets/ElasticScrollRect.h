#pragma once

#include "engine/ui/ScrollView.h"

/// A scroll view that always stops with one of its children in the middle. For scripts.
class ElasticScrollRect : public engine::ScrollView {
public:
    /// How many seconds the way to the child takes.
    float ElasticTime = 0.2f;
    /// Called after every drag with the child's index; -1 when none is near enough.
    engine::IntEvent OnEndDragIndex;

    void OnEndDrag(const engine::PointerEvent& event) override;

private:
    engine::Rectangle* NearestChild() const;
};
