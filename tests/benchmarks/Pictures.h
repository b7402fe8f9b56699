#pragma once

#include <GLES3/gl3.h>

#include <cstdlib>
#include <functional>

#include "engine/desktop/Desktop.h"
#include "engine/maths/Random.h"
#include "engine/render/Screen.h"
#include "engine/threads/Prepared.h"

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
    /// Waits until the picture is drawn. Otherwise, all pictures and what they show would stay in memory,
    /// since there is no screen that waits for them.
    static void Finish() { glFinish(); }
    /// Begins, and draws the first pictures: they take longer, and show models in full detail until workers
    /// have simplified them.
    static void Begin(const std::function<void()>& step) {
        Begin();
        for (int i = 0; i < 10 || !engine::Preparations::AreDone(); ++i) {
            step();
            Finish();
        }
    }

private:
    static inline engine::Desktop* _desktop = nullptr;
    static inline engine::Renderer* _renderer = nullptr;
};
