#pragma once

#include "engine/core/Text.h"

/// What somebody says in a story dialog: the one on the left for flag 0, else the one on the right.
struct DialogText {
    engine::Text text;  // as it is shown
    int flag = 0;
};
