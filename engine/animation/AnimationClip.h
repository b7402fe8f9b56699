#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "engine/maths/Vector3.h"

namespace engine {

class SceneObject;

enum class PoseValue { Position, Angles, Scale };
enum class ClipLoop { Once, Loop, BackAndForth };

struct PoseKey {
    float time = 0;
    Vector3 value;
};

/// How one node moves: smoothly from key to key.
struct PoseTrack {
    Text path;  // from the animated object; empty is the object itself
    PoseValue target = PoseValue::Position;
    std::vector<PoseKey> keys;

    Vector3 Evaluate(float time) const;
};

/// A method of the animated object's components that the clip calls when it gets to this time.
struct ClipMoment {
    float time = 0;
    Text method;
};

/// How an object and the nodes below it move over time.
class AnimationClip : public Asset {
public:
    ClipLoop loop = ClipLoop::Once;
    std::vector<PoseTrack> tracks;
    std::vector<ClipMoment> moments;

    float Length() const;

    /// The node that each track moves, in the order of the tracks; none where it is missing.
    std::vector<Ref<SceneObject>> FindNodes(SceneObject& animated) const;
    /// Shows the pose of this time on the nodes that FindNodes found.
    void Pose(const std::vector<Ref<SceneObject>>& nodes, float seconds) const;
    /// Calls the methods whose moments come after `from` and until `to`, in every round of a clip that loops.
    void CallMethods(SceneObject& animated, float from, float to) const;
};

}  // namespace engine
