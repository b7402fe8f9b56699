#pragma once

#include "engine/ui/Rectangle.h"

/// Places one of several equally wide elements at the lower edge of the screen. For scripts.
class UGUIPosAndSizeAdapter : public engine::Component {
public:
    int totalMember = 5;
    /// The index of this element among them, from the left.
    int index = 0;
    float marginLeft = 0;
    float marginRight = 0;
    float gap = 0;
    /// Whether they share totalWidth instead of the whole canvas.
    bool fixedTotalWidth = false;
    float totalWidth = 1920;

    void Start() override { UpdateWidthAndPos(); }

    void UpdateWidthAndPos();
};
