#pragma once

#include "engine/ui/Rectangle.h"

/// One of several equally wide elements that share the lower edge of the screen.
class UGUIPosAndSizeAdapter : public engine::Component {
public:
    int totalMember = 5;
    /// The place of this element among them, from the left.
    int index = 0;
    float marginLeft = 0;
    float marginRight = 0;
    float gap = 0;
    /// They share this width in place of the whole canvas.
    bool fixedTotalWidth = false;
    float totalWidth = 1920;

    void Start() override { UpdateWidthAndPos(); }

    void UpdateWidthAndPos();
};
