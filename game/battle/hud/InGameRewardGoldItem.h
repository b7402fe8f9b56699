#pragma once

#include "engine/tween/Sequence.h"
#include "engine/ui/GroupOpacity.h"
#include "engine/ui/Label.h"

/// Shows what a kill has earned; it floats up and fades.
class InGameRewardGoldItem : public engine::Component {
public:
    engine::Ref<engine::Label> text;

    void ShowRewardGold(const engine::Text& reward);

private:
    engine::Ref<engine::Tween> _rise;
};
