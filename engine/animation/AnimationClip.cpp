/*
 * Computes poses and method calls of a clip for a given time. FindNodes resolves the track paths
 * once, Pose evaluates each track and writes the value to its node, and CallMethods sends the
 * moments that lie between two times. The clip keeps no playing state: the caller holds the nodes
 * and the time, so several objects can share one clip.
 */
#include "engine/animation/AnimationClip.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

void Set(SceneObject& node, PoseValue target, const Vector3& value) {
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

// Before the first key its value holds, and from the last key on the last one's. Keys must be in
// order of time.
Vector3 PoseTrack::Evaluate(float time) const {
    if (keys.empty()) return {};
    const auto next =
        std::find_if(keys.begin(), keys.end(), [=](const PoseKey& key) { return key.time > time; });
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;
    const auto from = std::prev(next);
    // At a key, the movement has the direction from the key before it to the one after it.
    const auto slope = [&](auto key) {
        // At either end the key stands in for its missing neighbour. Values 0, 2 and 3 at times 0,
        // 1 and 3 give the middle key a slope of (3 - 0) / (3 - 0) = 1.
        const auto before = key == keys.begin() ? key : std::prev(key);
        const auto after = std::next(key) == keys.end() ? key : std::next(key);
        return before == after ? Vector3() : (after->value - before->value) / (after->time - before->time);
    };
    // The span is above zero, since `from` is not later than `time` and `next` is.
    const float span = next->time - from->time;
    const float t = (time - from->time) / span;
    const float t2 = t * t, t3 = t2 * t;
    // A cubic Hermite curve; slopes are per second, so `span` scales them. At t = 0.5 the values
    // weigh 0.5 each and the slopes 0.125 and -0.125.
    return from->value * (2 * t3 - 3 * t2 + 1) + slope(from) * ((t3 - 2 * t2 + t) * span) +
           next->value * (3 * t2 - 2 * t3) + slope(next) * ((t3 - t2) * span);
}

float AnimationClip::Length() const {
    float length = 0;
    for (const PoseTrack& track : tracks)
        if (!track.keys.empty()) length = std::max(length, track.keys.back().time);
    // A moment after the last key makes the clip longer, so that a loop still reaches it.
    for (const ClipMoment& moment : moments) length = std::max(length, moment.time);
    return length;
}

// A missing node keeps its empty place, because Pose pairs nodes and tracks by index.
std::vector<Ref<SceneObject>> AnimationClip::FindNodes(SceneObject& animated) const {
    std::vector<Ref<SceneObject>> nodes;
    for (const PoseTrack& track : tracks)
        nodes.push_back(track.path.IsEmpty() ? &animated : animated.Find(track.path));
    return nodes;
}

void AnimationClip::Pose(const std::vector<Ref<SceneObject>>& nodes, float seconds) const {
    const float length = Length();
    const float time = loop == ClipLoop::Once || length <= 0 ? seconds
                       : loop == ClipLoop::Loop              ? Repeat(seconds, length)
                                                             : PingPong(seconds, length);
    for (size_t i = 0; i < nodes.size(); ++i)
        if (nodes[i]) Set(*nodes[i], tracks[i].target, tracks[i].Evaluate(time));
}

void AnimationClip::CallMethods(SceneObject& animated, float from, float to) const {
    const float round = Length() * (loop == ClipLoop::BackAndForth ? 2 : 1);
    const auto countUntil = [&](float time, float moment) {
        if (loop == ClipLoop::Once || round <= 0) return time >= moment ? 1 : 0;
        // Counts how often the moment has come by `time`. In a loop of length 2, a moment at 0.5
        // counts 0 at time 0.4 and 2 at 2.6, so that step sends it twice. The lower bound of 0
        // covers times before the start, such as the -1 that Animation::Play sets so that a moment
        // at 0 is called.
        return std::max(0, static_cast<int>(std::floor((time - moment) / round)) + 1);
    };
    for (const ClipMoment& moment : moments)
        for (int i = countUntil(from, moment.time); i < countUntil(to, moment.time) && animated.IsAlive();
             ++i)
            animated.Send(moment.method);
}

}  // namespace engine
