#pragma once

#include "game/ui/binding/BaseBinding.h"

namespace UIBinding {

/// Shows a number of any type. Without a value it is 0.
class NumericBinding : public SingleBinding {
public:
    using Value = double;

protected:
    virtual void ApplyNewValue(double value) = 0;
    /// Writes a number of the view to the model.
    void SetValue(double value);

    void Bind() override { _property = WatchNumber(Path); }
    void OnChange(bool forceChange) override;
    /// Finds a number of any type; other types are an error.
    AnyProperty* WatchNumber(std::string_view path);

    // These convert between a number of the model and what the view shows.
    virtual double ToView(double value) { return value; }
    virtual double ToModel(double value) { return value; }

private:
    AnyProperty* _property = nullptr;
};

/// Shows where a number lies between two bounds: 0 at the lower, 1 at the upper one. The bounds are fixed or
/// values of the model.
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
