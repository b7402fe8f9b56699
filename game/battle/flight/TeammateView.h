#pragma once

#include "engine/scene/SceneObject.h"

/// Shows a player who is out how his side fights on: flies along with one of its planes for some seconds,
/// then lets it pass by.
class TeammateView {
public:
    explicit TeammateView(engine::SceneObject* camera);

    /// Each frame. False when there is nobody to be seen.
    bool Update();

private:
    void Change();
    void PlaceAt(const engine::Vector3& offset);

    engine::Ref<engine::SceneObject> _camera;
    engine::Ref<engine::SceneObject> _plane;
    bool _fliesAlong = false;
    engine::Vector3 _offset{0, 0, -50};  // from the plane, as it lies in the air
    double _changedAt;
};
