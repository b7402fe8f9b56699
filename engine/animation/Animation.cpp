#include "engine/animation/Animation.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/scene/Time.h"

namespace engine {
namespace {

std::vector<Animation*> running;
std::vector<Animation*> stepping;  // kept so that a frame needs no new memory

void Pose(SceneObject& node, PoseValue target, const Vector3& value) {
    switch (target) {
        case PoseValue::Position:
            return node.SetLocalPosition(value);
        case PoseValue::Angles:
            return node.SetLocalAngles(value);
        case PoseValue::Scale:
            return node.SetLocalScale(value);
    }
}

}  // namespace

void Animation::OnEnabled() { running.push_back(this); }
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

void Animation::Play(std::string_view name) {
    _clip = !name.empty() ? FindClip(name) : clips.empty() ? nullptr : clips.front().Get();
    _time = 0;
    FindNodes();
}

void Animation::FindNodes() {
    _nodes.clear();
    if (!_clip) return;
    for (const PoseTrack& track : _clip->tracks)
        _nodes.push_back(track.path.IsEmpty() ? Object() : Object()->Find(track.path));
}

void Animation::Step(float seconds) {
    if (!_clip) return;
    _time += seconds;
    Sample();
    if (_clip->loop == ClipLoop::Once && _time >= _clip->Length()) Stop();
}

void Animation::Sample() {
    if (!_clip) return;
    const float length = _clip->Length();
    const float time = _clip->loop == ClipLoop::Once || length <= 0 ? _time
                       : _clip->loop == ClipLoop::Loop              ? Repeat(_time, length)
                                                                    : PingPong(_time, length);
    for (size_t i = 0; i < _nodes.size(); ++i)
        if (_nodes[i]) Pose(*_nodes[i], _clip->tracks[i].target, _clip->tracks[i].Evaluate(time));
}

float Animation::NormalizedTime() const { return _clip && _clip->Length() > 0 ? _time / _clip->Length() : 0; }
void Animation::SetNormalizedTime(float time) {
    if (_clip) _time = time * _clip->Length();
}

void SpriteAnimation::SetOn(bool on) {
    if (on && !_on) _time = 0;
    _on = on;
}

void SpriteAnimation::Update() {
    if (!_on || sprites.empty()) return;
    const auto count = static_cast<int>(sprites.size());
    const int place = static_cast<int>(_time * spritesPerSecond);
    _time += Time::Delta();
    if (place >= count && !loop) return SetOn(false);
    if (show) show(sprites[place % count]);
}

}  // namespace engine
