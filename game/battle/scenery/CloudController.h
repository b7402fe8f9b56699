#pragma once

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"

/// A cloud that faces the camera, and fades when it is far away or about to swallow the view.
class CloudController : public engine::Component {
public:
    engine::Ref<engine::SpriteRenderer> CloudSprite;
    engine::Ref<engine::Texture> picture;

    void Start() override;
    void Update() override;

    /// How opaque a cloud is, by the square of its distance.
    static float OpacityAt(float distance);

private:
    static constexpr float MaxAlpha = 0.9f;
    // These are squares of distances.
    static constexpr float ShowDis = 9'000'000;
    static constexpr float StandDis = 4'000'000;
    static constexpr float UnShowDis = 250'000;
};
