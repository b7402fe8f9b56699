#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Error.h"

namespace Lumet::UGUI::Collections {

/// Keeps plain objects for use again and again. The last one that was returned is handed out first.
template <class T>
class Pool {
public:
    using Action = std::function<void(T&)>;

    explicit Pool(Action actionOnGet = nullptr, Action actionOnRecycle = nullptr)
        : _actionOnGet(std::move(actionOnGet)), _actionOnRecycle(std::move(actionOnRecycle)) {}

    /// How many objects were created since the beginning, or since the last Clear.
    int count() const { return _count; }
    int inactiveCount() const { return static_cast<int>(_stack.size()); }
    int activeCount() const { return count() - inactiveCount(); }

    std::unique_ptr<T> Get() {
        if (_stack.empty()) {
            _stack.push_back(std::make_unique<T>());
            ++_count;
        }
        std::unique_ptr<T> element = std::move(_stack.back());
        _stack.pop_back();
        if (_actionOnGet) _actionOnGet(*element);
        return element;
    }

    void Recycle(std::unique_ptr<T> element) {
        if (!element)
            throw engine::Error("Internal error. Trying to destroy object that is already released to pool.");
        if (_actionOnRecycle) _actionOnRecycle(*element);
        _stack.push_back(std::move(element));
    }

    void Clear() {
        _stack.clear();
        _count = 0;
    }

private:
    std::vector<std::unique_ptr<T>> _stack;
    Action _actionOnGet;
    Action _actionOnRecycle;
    int _count = 0;
};

/// Hands out empty lists that keep their memory between uses.
template <class T>
class ListPool {
public:
    using List = std::vector<T>;

    static std::unique_ptr<List> Get() { return _listPool.Get(); }
    static void Recycle(std::unique_ptr<List> list) { _listPool.Recycle(std::move(list)); }

private:
    inline static Pool<List> _listPool{nullptr, [](List& list) { list.clear(); }};
};

}  // namespace Lumet::UGUI::Collections
