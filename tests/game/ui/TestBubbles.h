/*
 * Counts a bubble's redraws and opens its positioning to the tests.
 */
#pragma once

#include "game/ui/pages/AbstractBubble.h"

class TipBubble : public AbstractBubble {
public:
    int redraws = 0;

    using AbstractBubble::SetFinalPos;

protected:
    void OnRefreshInFact() override { ++redraws; }
};
