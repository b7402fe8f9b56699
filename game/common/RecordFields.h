#pragma once

#include "engine/reflect/TextConversion.h"
#include "game/common/ClockChange.h"
#include "game/common/ValueConversion.h"

class RecordFields;

/// A plain value that lists what it holds, with the names that a player's profile has for it. This one list
/// reads it and writes it:
///
///     void BattleChest::Fields(RecordFields& record) { record("lg", league)("q", chestId); }
template <class T>
concept HasFields = requires(T& value, RecordFields& record) { value.Fields(record); };

/// The record in the JSON, or in a JSON text. What is missing there is as in `record`; so is what can't be
/// read, and that is logged.
template <HasFields T>
T ReadRecord(const engine::Json& json, T record = {});
/// The same JSON again.
template <HasFields T>
engine::Json WriteRecord(T record);
/// The same record after the server's clock was set right.
template <HasFields T>
engine::Json CorrectRecord(const engine::Json& json, const ClockChange& clock);

/// Meets all that a record holds: numbers, texts, flags (0 or 1), enums (their numbers), other records, lists
/// and maps of these, and any other JSON.
class RecordFields {
public:
    template <class T>
    RecordFields& operator()(std::string_view name, T& value) {
        if (_from)
            Try(name, [&] { Read((*_from)[name], value); });
        else
            _written.Set(name, Write(value));
        return *this;
    }
    /// A value that may be missing is written only when it is there.
    template <class T>
    RecordFields& operator()(std::string_view name, std::optional<T>& value) {
        if (_from && !(*_from)[name].IsNull()) value.emplace();
        return value ? (*this)(name, *value) : *this;
    }
    /// When something happened, in seconds on the server's clock.
    template <class T>
    RecordFields& Moment(std::string_view name, T& value) {
        (*this)(name, value);
        if (_clock) _clock->Correct(value);
        return *this;
    }
    /// One in a record that is kept as JSON.
    RecordFields& Moment(engine::Json& record, std::string_view name) {
        if (_clock) _clock->Correct(record, name);
        return *this;
    }
    /// Writes a flag as true or false.
    RecordFields& Flag(std::string_view name, bool& value) {
        if (_from) return (*this)(name, value);
        _written.Set(name, value);
        return *this;
    }
    /// Writes an enum by its name.
    template <class T>
    RecordFields& Named(std::string_view name, T& value) {
        if (_from) return (*this)(name, value);
        engine::Text written = engine::ToText(value);
        return (*this)(name, written);
    }
    template <class T>
    RecordFields& Named(std::string_view name, std::optional<T>& value) {
        if (_from) return (*this)(name, value);
        return value ? Named(name, *value) : *this;
    }

private:
    template <HasFields T>
    friend T ReadRecord(const engine::Json& json, T record);
    template <HasFields T>
    friend engine::Json WriteRecord(T record);
    template <HasFields T>
    friend engine::Json CorrectRecord(const engine::Json& json, const ClockChange& clock);

    /// An error ends only this value.
    static void Try(std::string_view name, const std::function<void()>& read);
    static engine::Json Unpack(const engine::Json& json);
    template <class T>
    void Read(const engine::Json& json, T& value) const;
    template <class T>
    static engine::Json Write(T& value);

    const engine::Json* _from = nullptr;  // none while writing
    const ClockChange* _clock = nullptr;  // none unless the record is corrected
    engine::Json _written = engine::Json::Object();
};

template <class T>
void RecordFields::Read(const engine::Json& json, T& value) const {
    constexpr engine::TypeKind Kind = engine::TypeOf<T>().kind;
    if (json.IsNull()) return;
    if constexpr (std::is_same_v<T, engine::Json>) {
        value = Unpack(json);
    } else if constexpr (HasFields<T>) {
        const engine::Json parts = Unpack(json);
        RecordFields fields;
        fields._from = &parts;
        fields._clock = _clock;
        value.Fields(fields);
    } else if constexpr (Kind == engine::TypeKind::Map) {
        using Key = std::remove_cvref_t<decltype(value.begin()->first)>;
        value.clear();
        const engine::Json parts = Unpack(json);
        for (const auto& [name, part] : parts.Members())
            Try(name, [&] {
                typename T::mapped_type read{};
                Read(part, read);
                value[RequireValue<Key>(name)] = std::move(read);
            });
    } else if constexpr (Kind == engine::TypeKind::List) {
        value.clear();
        const engine::Json parts = Unpack(json);
        for (const engine::Json& part : parts.Items()) Read(part, value.emplace_back());
    } else {
        RequireValue(json, engine::TypeOf<T>(), &value);
    }
}

template <class T>
engine::Json RecordFields::Write(T& value) {
    constexpr engine::TypeKind Kind = engine::TypeOf<T>().kind;
    if constexpr (HasFields<T>) {
        RecordFields fields;
        value.Fields(fields);
        return fields._written;
    } else if constexpr (Kind == engine::TypeKind::Map) {
        engine::Json all = engine::Json::Object();
        for (auto& [name, part] : value) all.Set(engine::ToText(name), Write(part));
        return all;
    } else if constexpr (Kind == engine::TypeKind::List) {
        engine::Json all = engine::Json::List();
        for (auto& part : value) all.Append(Write(part));
        return all;
    } else if constexpr (Kind == engine::TypeKind::Enum || Kind == engine::TypeKind::Bool) {
        return static_cast<int>(value);
    } else {
        return value;
    }
}

template <HasFields T>
T ReadRecord(const engine::Json& json, T record) {
    RecordFields().Read(json, record);
    return record;
}

template <HasFields T>
engine::Json WriteRecord(T record) {
    return RecordFields::Write(record);
}

template <HasFields T>
engine::Json CorrectRecord(const engine::Json& json, const ClockChange& clock) {
    RecordFields fields;
    fields._clock = &clock;
    T record{};
    fields.Read(json, record);
    return WriteRecord(std::move(record));
}
