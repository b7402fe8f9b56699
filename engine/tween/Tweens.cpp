#include "engine/tween/Tweens.h"

#include "engine/scene/Time.h"

namespace engine {
namespace {

std::vector<Ref<Tween>> tweens;

template <class F>
void ForEach(const Shared* owner, F call) {
    for (const auto& tween : std::vector(tweens))
        if (!owner || tween->Owner() == owner) call(*tween);
}

}  // namespace

void Tweens::Add(Tween& tween) { tweens.push_back(&tween); }
void Tweens::Remove(Tween& tween) { std::erase(tweens, Ref<Tween>(&tween)); }

// Tweens made by a callback wait for the next frame's pass only if they come after the count was taken: they
// are stepped here too, so that their start value is set before the picture is drawn.
void Tweens::Step() {
    for (size_t i = 0; i < tweens.size(); ++i)
        Ref<Tween>(tweens[i])->Advance(Time::Delta(), Time::UnscaledDelta());
    std::erase_if(tweens, [](const Ref<Tween>& tween) { return tween->IsOver(); });
}

void Tweens::Pause(const Shared* owner) {
    ForEach(owner, [](Tween& tween) { tween.Pause(); });
}
void Tweens::Kill(const Shared* owner, bool complete) {
    ForEach(owner, [=](Tween& tween) { tween.Kill(complete); });
}
void Tweens::Restart(std::string_view id) {
    ForEach(nullptr, [=](Tween& tween) {
        if (tween.Id() == id) tween.Restart();
    });
}
void Tweens::KillAll() { Kill(nullptr); }

}  // namespace engine
