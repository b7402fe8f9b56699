#pragma once

#include "game/ui/binding/BaseBinding.h"

namespace UIBinding {

/// Base of bindings that show whether a condition on a value holds.
class BooleanBinding : public SingleBinding {
public:
    enum class CHECK_TYPE {
        Boolean,
        EqualToReference,
        GreaterThanReference,
        LessThanReference,
        Between,  // both ends excluded
        EqualToString,
        IsEmpty
    };

    CHECK_TYPE CheckType = CHECK_TYPE::Boolean;
    /// The condition's result while there is no value of the right type.
    bool DefaultValue = false;
    bool Invert = false;
    double Reference = 0;
    double ReferenceMin = 0;
    double ReferenceMax = 0;
    engine::Text StringReference;

protected:
    virtual void ApplyNewValue(bool value) = 0;
    /// Writes the view's state to the model.
    void ApplyInputValue(bool input);

    void Bind() override { _property = Watch(Path); }
    void OnChange(bool forceChange) override { ApplyNewValue(Check() != Invert); }

private:
    bool Check() const;

    AnyProperty* _property = nullptr;
};

}  // namespace UIBinding
