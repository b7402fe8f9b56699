/*
 * Reads the sizes of the screen and of the root canvas, on which the conversions rest, at
 * construction and about once a second afterwards.
 */
#include "game/ui/widgets/ScreenHelper.h"

#include "engine/render/Screen.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"

using namespace engine;

namespace {
constexpr double UpdateInterval = 1;
}

void ScreenHelper::Construct() {
    ScreenSize = {static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    auto* canvas = Object()->GetInParents<Canvas>();
    if (!canvas) throw Error("a ScreenHelper belongs below a canvas");
    UISize = canvas->Root()->UiSize();
}

void ScreenHelper::Update() {
    // After a change of resolution the conversions use the old sizes until the next reading.
    if (Time::Now() - _lastUpdateTime <= UpdateInterval) return;
    _lastUpdateTime = Time::Now();
    Construct();
}
