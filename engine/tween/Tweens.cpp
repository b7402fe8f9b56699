/*
 * Holds the list of tweens, including paused and kept ones, and moves them on. Step first advances
 * them all, then drops the killed ones and the gaps. What the other functions end stays in the
 * list until the next Step.
 */
#include "engine/tween/Tweens.h"

#include <algorithm>

#include "engine/core/PerRun.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {
namespace {

PerRun<std::vector<Ref<Tween>>> tweens;  // none where a tween was removed

bool BelongsTo(const Tween& tween, const Shared* owner) {
    if (tween.Owner() == owner) return true;
    const auto* component = dynamic_cast<const Component*>(tween.Owner());
    return component && component->Object() == owner;
}

/// Calls `call` with each tween. It may add and remove tweens; new ones are visited, too.
template <class F>
void ForEach(F call) {
    // Uses an index and asks for the size each time, since an added tween may move the list's
    // memory. The copied reference keeps the tween alive during the call.
    for (size_t i = 0; i < tweens->size(); ++i)
        if (const Ref<Tween> tween = (*tweens)[i]) call(*tween);
}

}  // namespace

void Tweens::Add(Tween& tween) { tweens->push_back(&tween); }
void Tweens::Remove(Tween& tween) {
    // Leaves a gap instead of erasing, so that the indices of a running ForEach stay right.
    std::replace(tweens->begin(), tweens->end(), Ref<Tween>(&tween), Ref<Tween>());
}

void Tweens::Step() {
    ForEach([](Tween& tween) { tween.Advance(Time::Delta(), Time::UnscaledDelta()); });
    std::erase_if(*tweens, [](const Ref<Tween>& tween) {
        if (tween && tween->_state == Tween::State::Killed) tween->LetGo();
        return !tween || tween->_state == Tween::State::Killed;
    });
}

void Tweens::ShowNew() {
    ForEach([](Tween& tween) {
        // This clears _fresh, so the next step already adds time; a paused tween keeps it.
        if (tween._fresh) tween.Advance(0, 0);
    });
}

void Tweens::Pause(const Shared* owner) {
    ForEach([=](Tween& tween) {
        if (BelongsTo(tween, owner)) tween.Pause();
    });
}
// Tweens inside a sequence aren't in the list, so here the owner of the sequence counts, not
// theirs.
void Tweens::Kill(const Shared* owner, bool complete) {
    ForEach([=](Tween& tween) {
        if (BelongsTo(tween, owner)) tween.Kill(complete);
    });
}
void Tweens::Restart(std::string_view id) {
    ForEach([=](Tween& tween) {
        if (tween.Id() == id) tween.Restart();
    });
}
void Tweens::KillAll() {
    ForEach([](Tween& tween) { tween.Kill(); });
}

}  // namespace engine
