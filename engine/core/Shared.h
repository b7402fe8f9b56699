#pragma once

#include <atomic>
#include <concepts>
#include <functional>
#include <string>
#include <type_traits>
#include <utility>

namespace engine {

/// Base of everything that several owners may refer to. Lives as long as a Ref holds it; one that was
/// destroyed before that reads as none, while its plain fields can still be read.
class Shared {
public:
    Shared() = default;
    Shared(const Shared&) {}
    Shared& operator=(const Shared&) { return *this; }
    virtual ~Shared() = default;

    bool IsAlive() const { return _death == 0; }
    /// Whether the object still existed when only so many others had been destroyed.
    bool WasAliveAt(int deaths) const { return IsAlive() || _death > deaths; }
    static int Deaths() { return _deaths; }
    bool HasSeveralOwners() const { return _references > 1; }

    /// Where the log says a message comes from, such as "Page/Buttons/Ok".
    virtual std::string LogName() const { return {}; }

protected:
    void MarkDestroyed() {
        if (IsAlive()) _death = ++_deaths;
    }

private:
    template <class>
    friend class Ref;
    friend class CircleFinder;

    // The first reference is the creator's, which Make() and the scene hand over. The count is atomic, since
    // jobs of other threads have references, too.
    std::atomic<int> _references = 1;
    int _death = 0;  // its number in the order in which objects were destroyed
    inline static int _deaths = 0;
};

[[noreturn]] void ThrowNone();

/// The reference of game code: keep a Ref in fields, take a plain pointer as parameter. One to a destroyed
/// object equals none.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : _object(object) { Hold(); }
    Ref(const Ref& other) : _object(other._object) { Hold(); }
    Ref(Ref&& other) noexcept : _object(std::exchange(other._object, nullptr)) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(const Ref<U>& other) : _object(other.Last()) {
        Hold();
    }
    ~Ref() { Drop(); }

    Ref& operator=(Ref other) noexcept {
        std::swap(_object, other._object);
        return *this;
    }

    /// Takes over the creator's reference of a new object.
    static Ref Adopt(T* created) {
        Ref ref;
        ref._object = created;
        return ref;
    }

    explicit operator bool() const { return Get() != nullptr; }
    operator T*() const { return Get(); }

    /// The object; none when it was destroyed.
    T* Get() const { return _object && _object->Shared::IsAlive() ? _object : nullptr; }

    /// The object, even when it was destroyed: its fields can still be read.
    T* Last() const { return _object; }

    /// Also works for a destroyed object. Without any object it throws.
    T* operator->() const {
        if (!_object) ThrowNone();
        return _object;
    }
    T& operator*() const { return *operator->(); }

    friend bool operator==(const Ref& a, const Ref& b) { return a._object == b._object || (!a && !b); }
    template <class U>
        requires std::equality_comparable_with<T*, U*>
    friend bool operator==(const Ref& a, U* b) {
        return a.Get() == b;
    }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a.Get(); }

private:
    void Hold() {
        if (_object) ++_object->_references;
    }
    void Drop() {
        // Through its base: who holds a reference needs to know nothing of what the object holds.
        if (_object && --_object->_references == 0) delete static_cast<const Shared*>(_object);
    }

    T* _object = nullptr;
};

/// Creates a shared object: `auto control = Make<FlyControl>(plane);`
template <class T, class... Args>
Ref<T> Make(Args&&... args) {
    return Ref<T>::Adopt(new T(std::forward<Args>(args)...));
}

}  // namespace engine

template <class T>
struct std::hash<engine::Ref<T>> {
    size_t operator()(const engine::Ref<T>& ref) const { return std::hash<T*>()(ref.Last()); }
};
