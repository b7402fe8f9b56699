#pragma once

#include "engine/scene/SceneObject.h"

/// Shows a player who is out of the battle how his side fights on. The camera flies along with one of its
/// planes for some seconds, then lets it pass by.
class TeammateView {
public:
    explicit TeammateView(engine::SceneObject* camera);

    /// Moves the camera in each frame. False when no plane of his side is left.
    bool Update();

private:
    void Change();
    void PlaceAt(const engine::Vector3& offset);

    engine::Ref<engine::SceneObject> _camera;
    engine::Ref<engine::SceneObject> _plane;
    bool _fliesAlong = false;
    engine::Vector3 _offset{0, 0, -50};  // seen from the plane
    double _changedAt;
};
