#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/common/MonoSingleton.h"

/// The top of the HUD: the clock, which warns when the time runs out, and how far the player is.
class FightStatusPanel : public MonoSingleton<FightStatusPanel> {
public:
    engine::Ref<engine::Label> clock;
    std::vector<engine::Ref<engine::SceneObject>> lines;  // each with an icon and a text
    engine::Ref<engine::SceneObject> overtime;            // shown while the battle goes on beyond its time

    void UpdateTime(float seconds);
    void ShowLine(int line, const engine::Text& icon, const engine::Text& text);

protected:
    void Construct() override {}

private:
    void WarnAt(int seconds);
    void WarnInRounds(int seconds);

    bool _showed30SecLeft = false;
    bool _warnedGameEndIn = false;
};
