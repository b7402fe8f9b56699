#pragma once

namespace engine {

/// Runs functions when the engine ends.
class RunEnd {
public:
    static void Add(void* value, void (*reset)(void* value));
    static void Reach();
};

/// A value that lives as long as the engine runs and is new in the next run, of which tests have many. For
/// static variables only.
template <class T>
class PerRun {
public:
    PerRun() {
        RunEnd::Add(&_value, [](void* value) { *static_cast<T*>(value) = T(); });
    }
    PerRun(const PerRun&) = delete;

    T& operator*() { return _value; }
    T* operator->() { return &_value; }

private:
    T _value{};
};

}  // namespace engine
