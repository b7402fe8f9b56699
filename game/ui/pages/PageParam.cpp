#include "game/ui/pages/PageParam.h"

#include "engine/reflect/TextConversion.h"

using namespace engine;

namespace {

bool IsNothing(const Boxed& value) {
    const TypeInfo* type = value.Type();
    if (!type) return true;
    if (type->reference) return !value.Or(Ref<Shared>());
    if (type->callable) return type->callable->isEmpty(value.Data());
    return value.Is<Text>() && value.As<Text>().IsNone();
}

}  // namespace

PageParam::PageParam(std::initializer_list<std::pair<std::string_view, Boxed>> values) {
    for (const auto& [key, value] : values) _values.insert_or_assign(std::string(key), value);
}

const Boxed& PageParam::operator[](std::string_view key) const {
    static const Boxed none{};
    const auto found = _values.find(key);
    return found == _values.end() ? none : found->second;
}

bool PageParam::ContainsKey(std::string_view key) const { return !IsNothing((*this)[key]); }

Text PageParam::TextOf(std::string_view key, const Text& otherwise) const {
    const Boxed& value = (*this)[key];
    return IsNothing(value) ? otherwise : ToText(*value.Type(), value.Data());
}

void PageParam::Add(std::string_view key, Boxed value) {
    if (!IsNothing(value))
        _values.insert_or_assign(std::string(key), std::move(value));
    else if (const auto found = _values.find(key); found != _values.end())
        _values.erase(found);
}

void PageParam::Merge(const PageParam& other) {
    for (const auto& [key, value] : other._values) Add(key, value);
}
