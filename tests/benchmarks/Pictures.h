#pragma once

#include <GLES3/gl3.h>

#include <cstdlib>

#include "engine/desktop/Desktop.h"
#include "engine/maths/Random.h"
#include "engine/render/Screen.h"

/// A window for benchmarks that draw. The next benchmark uses it again, with its meshes and textures. Until
/// they call Begin, nothing is drawn, so that a scene is soon ready.
class Pictures {
public:
    static constexpr int Width = 1280, Height = 720;

    Pictures() {
        if (!_desktop) {
            setenv("SDL_VIDEODRIVER", "offscreen", false);
            _desktop = new engine::Desktop("Benchmark", Width, Height);
            _renderer = &engine::Renderer::Active();
        }
        engine::Screen::SetSize(Width, Height);
        engine::Random::Shared().Seed(1);
        engine::Renderer::SetActive(nullptr);
    }
    ~Pictures() { engine::Renderer::SetActive(nullptr); }

    static void Begin() { engine::Renderer::SetActive(_renderer); }
    static void Finish() { glFinish(); }

private:
    static inline engine::Desktop* _desktop = nullptr;
    static inline engine::Renderer* _renderer = nullptr;
};
