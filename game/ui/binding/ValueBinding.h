#pragma once

#include "game/ui/binding/BaseBinding.h"

namespace UIBinding {

/// Shows a value of exactly this type. Without a value it shows the type's default.
template <class T>
class ValueBinding : public SingleBinding {
public:
    using Value = T;

protected:
    virtual void ApplyNewValue(T value) = 0;
    /// Writes a value of the view to the model.
    void SetValue(const T& value) {
        if (_property) Write([&] { *_property = value; });
    }

    void Bind() override { _property = Watch<T>(Path); }
    void OnChange(bool) override { ApplyNewValue(_property ? _property->Value : T()); }

private:
    Property<T>* _property = nullptr;
};

using Vector2Binding = ValueBinding<engine::Vector2>;
using Vector3Binding = ValueBinding<engine::Vector3>;
using ColorBinding = ValueBinding<engine::Color>;

/// Shows one entry of a list in its template: the value is its index, and beyond the end the last entry is
/// shown.
class IndexActiveBinding : public ValueBinding<int> {
protected:
    template <class T>
    const T* EntryOf(const std::vector<T>& all, int index) const {
        const int last = static_cast<int>(all.size()) - 1;
        return last < 0 ? nullptr : &all[static_cast<size_t>(engine::Clamp(index, 0, last))];
    }
};

}  // namespace UIBinding
