#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"

/// A line at the side of the battle that comes in, stays for a moment and fades.
class KillInfo : public engine::Component {
public:
    engine::Ref<engine::Label> Info;
    float comesFrom = 0;  // distance to the right at which the line starts, at the edge of its parent

    void OnCreated() override { Hide(); }
    void OnDisabled() override { Hide(); }

    /// Shows this text in place of the one before.
    void Show(const engine::Text& text);
    void Hide();

private:
    engine::Ref<engine::Tween> _show;
};
