#pragma once

#include "engine/core/Callable.h"
#include "engine/core/Text.h"
#include "engine/maths/Color.h"
#include "engine/maths/Vector3.h"

/// Shows short messages that vanish by themselves, in scenes that have a TextTip.
class TipsMar {
public:
    /// Shows the text of this key in place of the last message. Pure red becomes the red of warnings.
    static void Create(const engine::Text& txt, engine::Color color = engine::Color::White);

    /// Shows a picture and a text that rise from a place in the world, such as "+100" gold. The text is no
    /// key. `onComplete` runs when they have risen, or at once where nothing can be shown.
    static void CreateRewardTip(const engine::Text& icon, const engine::Text& txt,
                                const engine::Vector3& startPos, float delay = 0,
                                const engine::Callable<void()>& onComplete = {}, float iconScale = 1);
};
