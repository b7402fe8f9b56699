#include "game/ui/binding/NumberCount.h"

#include <cmath>

using namespace engine;

void NumberCount::Show(UIBinding::IntProperty& shown, int value) {
    if (_running) _running->Kill();
    shown = value;
}

bool NumberCount::Start(Shared* owner, UIBinding::IntProperty& shown, int value, float seconds) {
    // Ended even if there is nothing new to count, or the old count would go on overwriting the
    // number.
    if (_running) _running->Kill();
    if (shown == value) return false;
    // Begins at the number now shown, so an interrupted count does not jump. The property is held
    // by reference and must outlive the count.
    _running = Tween::Between(owner, shown.Value, value, [&shown](int now) { shown = now; }, seconds);
    return true;
}

float NumberCount::Passing(float value, float end) {
    // The end decides the step: towards 234, 57.6 becomes 58; towards 5, 2.347 becomes 2.35.
    const float step = std::abs(end) < 10 ? 0.01f : 1;
    return value == end ? end : std::round(value / step) * step;
}
