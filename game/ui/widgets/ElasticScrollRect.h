#pragma once

#include "engine/ui/ScrollView.h"

/// Comes to rest with one of its children in the middle.
class ElasticScrollRect : public engine::ScrollView {
public:
    /// Seconds that it takes.
    float ElasticTime = 0.2f;
    /// Tells the child's place after every drag; -1 when none is near enough.
    engine::IntEvent OnEndDragIndex;

    void OnEndDrag(const engine::PointerEvent& event) override;

private:
    engine::Rectangle* NearestChild() const;
};
