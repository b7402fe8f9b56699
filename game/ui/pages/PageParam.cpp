#include "game/ui/pages/PageParam.h"

using engine::Boxed;

PageParam::PageParam(std::initializer_list<std::pair<std::string_view, Boxed>> values) {
    for (const auto& [key, value] : values) _values.insert_or_assign(std::string(key), value);
}

const Boxed& PageParam::operator[](std::string_view key) const {
    static const Boxed none{};
    const auto found = _values.find(key);
    return found == _values.end() ? none : found->second;
}

void PageParam::Add(std::string_view key, Boxed value) {
    const bool isNone = value.IsNone() || (value.Is<engine::Text>() && value.As<engine::Text>().IsNone());
    if (!isNone)
        _values.insert_or_assign(std::string(key), std::move(value));
    else if (const auto found = _values.find(key); found != _values.end())
        _values.erase(found);
}

void PageParam::Merge(const PageParam& other) {
    for (const auto& [key, value] : other._values) Add(key, value);
}
