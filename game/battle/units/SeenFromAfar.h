#pragma once

#include "engine/render/OutlineRenderer.h"

class UnitManager;

/// Lets one recognise a unit from afar, how it flies and whose it is: it looks larger than it is, and has a
/// line round it in the colour of its side. What hits it stays as large as ever.
class SeenFromAfar : public engine::Component {
public:
    engine::Ref<engine::Material> friendLine;
    engine::Ref<engine::Material> enemyLine;
    /// What looks larger. Unless this is set, it is all that is seen of the unit.
    engine::Ref<engine::SceneObject> model;

    void Start() override;
    void LateUpdate() override;

private:
    engine::Ref<UnitManager> _unit;
    engine::Ref<engine::OutlineRenderer> _line;
    engine::Vector3 _scale;  // of the model near by
    float _length = 0;       // of the model near by, in the world
};
