#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"

/// A line at the side of the battle that comes in, stays for a moment and fades.
class KillInfo : public engine::Component {
public:
    engine::Ref<engine::Label> Info;
    float comesFrom = 0;  // so far to the right of its place, which is the edge of its parent

    void OnCreated() override { Hide(); }
    void OnDisabled() override { Hide(); }

    /// In place of the text before.
    void Show(const engine::Text& text);
    void Hide();

private:
    engine::Ref<engine::Tween> _show;
};
