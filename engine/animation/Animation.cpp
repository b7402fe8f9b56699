#include "engine/animation/Animation.h"

#include "engine/core/Log.h"
#include "engine/scene/Time.h"

namespace engine {
namespace {

std::vector<Animation*> running;
std::vector<Animation*> stepping;  // kept, so that a frame needs no new memory

}  // namespace

void Animation::OnEnabled() {
    running.push_back(this);
    if (playsOnEnable) Play();
}
void Animation::OnDisabled() { std::erase(running, this); }
void Animation::Start() {
    if (playsAtStart && !IsPlaying()) Play();
}

void Animation::StepAll() {
    stepping = running;
    for (Animation* animation : stepping)
        Contain([=] { animation->Step(Time::Delta() * animation->speed); }, animation);
}

AnimationClip* Animation::FindClip(std::string_view name) const {
    for (const auto& clip : clips)
        if (clip && clip->name == name) return clip;
    return nullptr;
}

AnimationClip* Animation::Choose(std::string_view name) const {
    if (!name.empty()) return FindClip(name);
    return clips.empty() ? nullptr : clips.front().Get();
}

void Animation::Play(std::string_view name) {
    _clip = Choose(name);
    _time = 0;
    _calledUntil = -1;
    if (_clip) _nodes = _clip->FindNodes(*Object());
}

void Animation::Step(float seconds) {
    if (!IsPlaying()) return;  // another one's method may have switched this one off
    _time += seconds;
    Sample();
    const Ref<AnimationClip> clip = _clip;
    if (clip->loop == ClipLoop::Once && _time >= clip->Length()) Stop();
    // The methods are called last, since they may play the next clip, or return the object to its pool.
    clip->CallMethods(*Object(), std::exchange(_calledUntil, _time), _time);
}

void Animation::Sample() {
    if (_clip) _clip->Pose(_nodes, _time);
}

void Animation::Pose(float seconds, std::string_view name) {
    if (const AnimationClip* clip = Choose(name)) clip->Pose(clip->FindNodes(*Object()), seconds);
}

float Animation::NormalizedTime() const { return _clip && _clip->Length() > 0 ? _time / _clip->Length() : 0; }
void Animation::SetNormalizedTime(float time) {
    if (_clip) _time = _calledUntil = time * _clip->Length();
}

}  // namespace engine
