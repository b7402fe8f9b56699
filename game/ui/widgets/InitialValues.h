#pragma once

#include "engine/scene/SceneObject.h"

/// Puts something that is animated back to where it begins, so that the next show finds it there.
class SetInitValue : public engine::Component {
public:
    void Start() override { PutBack(); }
    void OnDisabled() override { PutBack(); }

protected:
    virtual void PutBack() = 0;
};

/// The opacity of the group beside it.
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
