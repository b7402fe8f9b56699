#pragma once

#include "game/ui/binding/BooleanBinding.h"
#include "game/ui/binding/PollingBinding.h"

/// Shows its object while a value is true.
class ActiveBinding : public UIBinding::BooleanBinding {
protected:
    void ApplyNewValue(bool value) override { Object()->SetActive(value); }
};

/// Puts its object to one of two places.
class ActivePositionBinding : public UIBinding::BooleanBinding {
public:
    engine::Vector3 ActivePosition;
    engine::Vector3 DeactivePosition;
    engine::Space Space = engine::Space::Own;

protected:
    void ApplyNewValue(bool value) override;
};

/// Puts its object to one of several places. For scripts.
class IndexActivePositionBinding : public UIBinding::IndexActiveBinding {
public:
    std::vector<engine::Vector3> Positions;
    engine::Space Space = engine::Space::Own;

protected:
    void ApplyNewValue(int index) override;
};

// These set the place, rotation and scale of their object. Changes of the object are written to the model.

class PositionBinding : public UIBinding::PollingBinding<UIBinding::Vector3Binding> {
public:
    engine::Vector3 Offset;
    engine::Vector3 Scale = engine::Vector3::One;
    engine::Space Space = engine::Space::World;

protected:
    engine::Vector3 GetValue() override;
    void ApplyNewPollingValue(engine::Vector3 value) override;
};

class LocalPositionBinding : public PositionBinding {
public:
    LocalPositionBinding() { Space = engine::Space::Own; }
};

/// For scripts.
class RotationBinding : public UIBinding::PollingBinding<UIBinding::Vector3Binding> {
public:
    engine::Space Space = engine::Space::World;

protected:
    engine::Vector3 GetValue() override;
    void ApplyNewPollingValue(engine::Vector3 degrees) override;
};

/// For scripts.
class LocalRotationBinding : public RotationBinding {
public:
    LocalRotationBinding() { Space = engine::Space::Own; }
};

class ScaleBinding : public UIBinding::PollingBinding<UIBinding::Vector3Binding> {
public:
    engine::Vector3 Scale = engine::Vector3::One;

protected:
    engine::Vector3 GetValue() override { return Object()->LocalScale(); }
    void ApplyNewPollingValue(engine::Vector3 value) override { Object()->SetLocalScale(value * Scale); }
};
