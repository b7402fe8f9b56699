#pragma once

#include <map>

#include "engine/reflect/ClassInfo.h"

/// The values with which a page is shown, by name: `{{"plane", code}, {"count", 2}}`. Each page declares the
/// names as the fields of its struct `Params`.
class PageParam {
public:
    PageParam() = default;
    PageParam(std::initializer_list<std::pair<std::string_view, engine::Boxed>> values);

    /// The value, none when there is none.
    const engine::Boxed& operator[](std::string_view key) const;
    /// The value as this type, or `otherwise` when there is none. A value of another type is an error.
    template <class T>
    T TryGet(std::string_view key, T otherwise = {}) const {
        const engine::Boxed& value = (*this)[key];
        return value.IsNone() ? std::move(otherwise) : value.As<T>();
    }
    /// All values as the fields of a struct; missing ones have the struct's defaults. Numbers and names of
    /// enumerators are converted to the field's type. A value that does not fit is an error.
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
    /// Whether there is a value. An absent text, a reference to none and an empty action don't count.
    bool ContainsKey(std::string_view key) const;

    /// Sets a value. An empty one removes it.
    void Add(std::string_view key, engine::Boxed value);
    /// Adds all values of another PageParam.
    void Merge(const PageParam& other);
    void Clear() { _values.clear(); }

private:
    void Fill(const engine::ClassInfo& type, void* params) const;
    static PageParam From(const engine::ClassInfo& type, const void* params);

    std::map<std::string, engine::Boxed, std::less<>> _values;
};
