#pragma once

#include "engine/scene/Routine.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "game/ui/binding/ProgressBar.h"

/// The player's level, how far it is to the next one, and how much further the battle has brought him.
class ExpGainBar : public engine::Component {
public:
    engine::Ref<engine::Label> level;
    engine::Ref<AnchorProgressBar> bar;
    engine::Ref<engine::Label> hint;

    /// Shows the level as it was before the battle.
    void Begin(int gained);
    /// Fills the bar up, through all new levels.
    engine::Routine Fill();
    /// Shows the new level immediately.
    void Complete();

private:
    void Show(int exp);

    int _before = 0;
    int _now = 0;
    int _level = 0;  // the level that is shown now
    engine::Ref<engine::Tween> _filling;
};
