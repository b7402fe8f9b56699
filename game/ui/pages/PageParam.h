#pragma once

#include <map>

#include "engine/reflect/Boxed.h"

/// What a page is told when it is shown: `PageMgr::ShowPopPage("PopPage_Plane", {{"plane", code}, {"count",
/// 2}})`.
class PageParam {
public:
    PageParam() = default;
    PageParam(std::initializer_list<std::pair<std::string_view, engine::Boxed>> values);

    /// The value, none when there is none.
    const engine::Boxed& operator[](std::string_view key) const;
    /// The value as this type. One of another type is an error.
    template <class T>
    T TryGet(std::string_view key, T otherwise = {}) const {
        const engine::Boxed& value = (*this)[key];
        return value.IsNone() ? std::move(otherwise) : value.As<T>();
    }
    /// Whatever the value is, as people read it.
    engine::Text TextOf(std::string_view key, const engine::Text& otherwise = "") const;
    /// An absent text, a reference to none and an empty action count as nothing.
    bool ContainsKey(std::string_view key) const;

    /// Nothing takes the value away.
    void Add(std::string_view key, engine::Boxed value);
    /// Takes over all values of another.
    void Merge(const PageParam& other);
    void Clear() { _values.clear(); }

private:
    std::map<std::string, engine::Boxed, std::less<>> _values;
};
