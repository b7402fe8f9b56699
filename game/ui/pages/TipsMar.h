#pragma once

#include "engine/core/Callable.h"
#include "engine/core/Text.h"
#include "engine/maths/Color.h"
#include "engine/maths/Vector3.h"

/// Says something in passing, wherever the scene has a TextTip for it.
class TipsMar {
public:
    /// A short text by its key, in place of the one that is seen. Pure red becomes the red of warnings.
    static void Create(const engine::Text& txt, engine::Color color = engine::Color::White);

    /// A picture and a text, which is shown as it is, that rise from a place in the world: "+100" gold.
    static void CreateRewardTip(const engine::Text& icon, const engine::Text& txt,
                                const engine::Vector3& startPos, float delay = 0,
                                const engine::Callable<void()>& onComplete = {}, float iconScale = 1);
};
