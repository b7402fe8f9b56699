#pragma once

#include "engine/scene/SceneObject.h"

/// Resets a value that is animated, so that the next show of the page begins with it. For scripts.
class SetInitValue : public engine::Component {
public:
    void Start() override { PutBack(); }
    void OnDisabled() override { PutBack(); }

protected:
    virtual void PutBack() = 0;
};

/// Resets the opacity of the group on the same object.
class SetInitAlpha : public SetInitValue {
public:
    float alpha = 1;

protected:
    void PutBack() override;
};

class SetInitLocalPosition : public SetInitValue {
public:
    engine::Vector3 localPotion;

protected:
    void PutBack() override;
};

class SetInitScale : public SetInitValue {
public:
    engine::Vector3 initScale = engine::Vector3::One;

protected:
    void PutBack() override;
};
