#pragma once

#include "game/ui/binding/BaseBinding.h"

namespace UIBinding {

/// Shows a number of any type; 0 while there is none.
class NumericBinding : public SingleBinding {
public:
    using Value = double;

protected:
    virtual void ApplyNewValue(double value) = 0;
    /// From the view to the model.
    void SetValue(double value);

    void Bind() override { _property = WatchNumber(Path); }
    void OnChange(bool forceChange) override;
    /// The value can be any number; other types are an error.
    AnyProperty* WatchNumber(std::string_view path);

    // What the view shows for a number of the model, and back.
    virtual double ToView(double value) { return value; }
    virtual double ToModel(double value) { return value; }

private:
    AnyProperty* _property = nullptr;
};

/// Shows how far a number is between two bounds: 0 at the lower, 1 at the upper one. Bounds are fixed or
/// values of the model themselves.
class CustomBoundsNumericBinding : public NumericBinding {
public:
    double Min = 0;
    double Max = 1;
    engine::Text MinPath;
    engine::Text MaxPath;

protected:
    void Bind() override;
    double ToView(double value) override;
    double ToModel(double value) override { return Min + (Max - Min) * value; }

private:
    AnyProperty* _min = nullptr;
    AnyProperty* _max = nullptr;
};

}  // namespace UIBinding
