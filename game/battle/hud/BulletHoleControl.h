#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/Image.h"

/// Cracks in the glass, where shots have hit the player's plane.
class BulletHoleControl : public engine::Component {
public:
    /// They are switched off while they are not seen.
    std::vector<engine::Ref<engine::Image>> Holes;

    void OnDisabled() override;

    /// Shows one more hole, until all are seen.
    void ShowBulletHole();

private:
    static engine::Routine Fade(engine::Image* hole);
};
