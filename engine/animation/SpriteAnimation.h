#pragma once

#include "engine/render/SpriteRenderer.h"

namespace engine {

/// Shows sprites one after another through the renderer beside it. While it is off, no sprite is shown.
class SpriteAnimation : public Component {
public:
    std::vector<Ref<Sprite>> sprites;
    float spritesPerSecond = 12;
    bool loop = true;

    bool IsOn() const { return _on; }
    /// Switching it on begins with the first sprite.
    void SetOn(bool on);

    void OnCreated() override;
    void Update() override;

private:
    void Show();

    Ref<SpriteRenderer> _renderer;
    bool _on = false;
    float _time = 0;
};

}  // namespace engine
