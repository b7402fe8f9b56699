#pragma once

/// How computer pilots evade: a steep climb, rolls to a side, half a loop, or a hard turn towards the target.
enum class AIAerobaticType { top, left, right, back, rapidBack, none };

struct AIAerobaticCmd {
    AIAerobaticType command = AIAerobaticType::none;
    float prop = 0;  // probability
};
