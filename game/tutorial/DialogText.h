#pragma once

#include "engine/core/Text.h"

/// A line in a dialog of the story. Flag 0 is for the person on the left, others for the one on the right.
struct DialogText {
    engine::Text text;  // the text itself, not its key
    int flag = 0;
};
