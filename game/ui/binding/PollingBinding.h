#pragma once

#include "game/ui/binding/NumericBinding.h"
#include "game/ui/binding/ValueBinding.h"

namespace UIBinding {

enum class BindingDirection { TwoWay, ModelToViewOnly, ViewToModelOnly };
enum class BindingInitialValue { TakeFromModel, TakeFromView };

inline bool IsSameInView(double a, double b) { return std::abs(a - b) <= 1e-7; }
template <class Vector>
bool IsSameInView(const Vector& a, const Vector& b) {
    return a == b;
}

/// Lets a binding also write to the model when its element has no event for its changes: it looks at the
/// element in every frame.
template <class Base>
class PollingBinding : public Base {
public:
    using Value = typename Base::Value;

    BindingDirection Direction = BindingDirection::ModelToViewOnly;
    /// Whether the first value comes from the model or from the element.
    BindingInitialValue InitialValue = BindingInitialValue::TakeFromModel;

    void Start() override {
        Base::Start();
        if (InitialValue != BindingInitialValue::TakeFromView) return;
        _inited = true;
        TakeFromView();
    }

    void Update() override {
        if (Direction == BindingDirection::ModelToViewOnly || !_inited) return;
        if (!IsSameInView(GetValue(), _previous)) TakeFromView();
    }

protected:
    virtual Value GetValue() = 0;
    virtual void ApplyNewPollingValue(Value value) = 0;

    void ApplyNewValue(Value value) final {
        if (!_inited && InitialValue == BindingInitialValue::TakeFromView) return;
        _inited = true;
        if (Direction == BindingDirection::ViewToModelOnly) return;
        ApplyNewPollingValue(value);
        _previous = GetValue();
    }

private:
    void TakeFromView() {
        _previous = GetValue();
        this->SetValue(_previous);
    }

    bool _inited = false;
    Value _previous{};
};

}  // namespace UIBinding
