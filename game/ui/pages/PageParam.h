#pragma once

#include <map>

#include "engine/reflect/ClassInfo.h"

/// What a page is told when it is shown, by name: `{{"plane", code}, {"count", 2}}`. Each page declares what
/// it can be told as the fields of its struct `Params`.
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
    /// All values as the fields of a struct; those that are not there stay as a new struct has them. Numbers
    /// and names of enumerators take the form that a field needs. An error when a value does not fit.
    template <class Params>
    Params As() const {
        Params params{};
        Fill(*engine::ClassInfo::Of(typeid(Params)), &params);
        return params;
    }
    template <class Params>
    static PageParam From(const Params& params) {
        return From(*engine::ClassInfo::Of(typeid(Params)), &params);
    }

    const auto& Values() const { return _values; }
    /// An absent text, a reference to none and an empty action count as nothing.
    bool ContainsKey(std::string_view key) const;

    /// Putting nothing removes the value.
    void Add(std::string_view key, engine::Boxed value);
    /// Takes over all values of another.
    void Merge(const PageParam& other);
    void Clear() { _values.clear(); }

private:
    void Fill(const engine::ClassInfo& type, void* params) const;
    static PageParam From(const engine::ClassInfo& type, const void* params);

    std::map<std::string, engine::Boxed, std::less<>> _values;
};
