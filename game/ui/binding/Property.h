#pragma once

#include <functional>

#include "engine/core/Event.h"
#include "engine/maths/Color.h"
#include "engine/maths/Quaternion.h"
#include "engine/maths/Vector2.h"
#include "engine/maths/Vector4.h"
#include "engine/reflect/Boxed.h"
#include "engine/threads/MainThread.h"
#include "game/ui/binding/Raised.h"

namespace UIBinding {

/// A value of a model that pages show. They find it by name, listen to it and redraw when it changes.
class AnyProperty {
public:
    AnyProperty() = default;
    virtual ~AnyProperty();

    /// Runs after each change; the flag says whether it was forced.
    engine::Event<bool> OnChange;
    /// Calls the listeners, also after a change inside the value.
    void ValueChanged(bool forceChange = false) { OnChange.Invoke(forceChange); }

    virtual engine::Boxed ToBoxed() const = 0;

protected:
    // A copy has no listeners.
    AnyProperty(const AnyProperty&) {}
    AnyProperty& operator=(const AnyProperty&) { return *this; }

    /// Makes a change of another thread on the main thread, unless the property was destroyed meanwhile.
    void LeaveToMainThread(std::function<void()> change);
};

/// One value of a model: `UIBinding::IntProperty Gold;` is set with `Gold = 5` and read like an int.
template <class T>
class Property : public AnyProperty {
public:
    Property() = default;
    template <std::convertible_to<T> U>
        requires(!std::is_base_of_v<AnyProperty, std::remove_cvref_t<U>>)
    Property(U&& value) : Value(std::forward<U>(value)) {}
    Property(const Property& other) : AnyProperty(), Value(other.Value) {}

    /// Listeners don't hear of changes that are made here directly.
    T Value{};

    const T& GetValue() const { return Value; }
    /// Stores the value, and calls the listeners when it differs. Values that a listener sets in turn are
    /// ignored, unless they are forced.
    void SetValue(T value, bool forceChange = false);

    operator const T&() const { return Value; }
    const T* operator->() const { return &Value; }
    Property& operator=(const Property& other) { return *this = other.Value; }
    template <class U = T>
        requires(std::convertible_to<U, T> && !std::is_base_of_v<Property, std::remove_cvref_t<U>>)
    Property& operator=(U&& value) {
        SetValue(std::forward<U>(value));
        return *this;
    }

    engine::Boxed ToBoxed() const override { return Value; }

protected:
    virtual bool IsValueDifferent(const T& value) const { return !(value == Value); }

private:
    bool _changing = false;
};

template <class T>
void Property<T>::SetValue(T value, bool forceChange) {
    if (!engine::MainThread::IsCurrent())
        return LeaveToMainThread([this, value, forceChange] { SetValue(value, forceChange); });
    if (_changing && !forceChange) return;
    if (!IsValueDifferent(value)) return;

    const Raised changing(_changing);
    Value = std::move(value);
    ValueChanged(forceChange);
}

/// A property for numbers that ignores changes as small as rounding errors.
template <class T>
class NearProperty : public Property<T> {
public:
    using Property<T>::Property;
    using Property<T>::operator=;

protected:
    bool IsValueDifferent(const T& value) const override {
        return !engine::Approximately(static_cast<float>(value), static_cast<float>(this->Value));
    }
};

using BoolProperty = Property<bool>;
using ByteProperty = Property<uint8_t>;
using ShortProperty = Property<int16_t>;
using IntProperty = Property<int>;
using LongProperty = Property<int64_t>;
using FloatProperty = NearProperty<float>;
using DoubleProperty = NearProperty<double>;
using Vector2Property = Property<engine::Vector2>;
using Vector3Property = Property<engine::Vector3>;
using Vector4Property = Property<engine::Vector4>;
using ColorProperty = Property<engine::Color>;
using QuaternionProperty = Property<engine::Quaternion>;

}  // namespace UIBinding
