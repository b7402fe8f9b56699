#pragma once

#include "engine/maths/Vector2.h"
#include "game/common/MonoSingleton.h"

/// Converts between pixels of the screen, from its left bottom corner, and units of the canvas above it, from
/// the canvas's middle.
class ScreenHelper : public MonoSingleton<ScreenHelper> {
public:
    engine::Vector2 UISize;
    engine::Vector2 ScreenSize;

    float ScreenToUIScale() const { return UISize.y / ScreenSize.y; }
    float UIToScreenScale() const { return ScreenSize.y / UISize.y; }

    engine::Vector2 ScreenToUISpace(const engine::Vector2& position) const {
        return position * ScreenToUIScale() - UISize / 2;
    }
    /// For scripts.
    engine::Vector2 UIToScreenSpace(const engine::Vector2& position) const {
        return position * UIToScreenScale() + ScreenSize / 2;
    }
    /// Converts a place on the screen, from 0 to 1, to canvas units.
    engine::Vector2 ViewToUISpace(const engine::Vector2& position) const {
        return position * UISize - UISize / 2;
    }

    void Update() override;

protected:
    void Construct() override;

private:
    double _lastUpdateTime = 0;
};
