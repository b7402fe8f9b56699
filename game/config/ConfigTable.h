#pragma once

#include <functional>

#include "engine/core/Error.h"
#include "engine/data/Json.h"
#include "engine/reflect/TextConversion.h"
#include "game/common/Cost.h"

/// A row of a design table. A missing value, or one that does not fit, is an error that names table, row and
/// column.
class ConfigRow {
public:
    ConfigRow(engine::Text table, const engine::Json::Member& row) : _table(std::move(table)), _row(&row) {}

    const std::string& Name() const { return _row->name; }
    /// The row's name as a number, such as a level or a rank.
    int Number() const;
    /// The row's name as an enum.
    template <class T>
    T NameAs() const {
        T value{};
        if (!engine::FromText(engine::TypeOf<T>(), &value, Name())) Fail("", "its name does not fit");
        return value;
    }
    const engine::Json& Value() const { return _row->value; }

    /// Reads a number, text, flag, or an enum by its name. Numbers may also be written as texts; 7.5 is no
    /// int.
    template <class T>
    T Read(std::string_view column) const {
        T value{};
        ReadInto(column, _row->value[column], engine::TypeOf<T>(), &value);
        return value;
    }
    template <class T>
    T Read(std::string_view column, T otherwise) const {
        return _row->value.Contains(column) ? Read<T>(column) : otherwise;
    }
    /// Reads costs such as "gold:100,diamond:5". Unreadable ones are logged and left out.
    std::vector<Cost> ReadCosts(std::string_view column) const;
    template <class T>
    std::vector<T> ReadList(std::string_view column) const {
        std::vector<T> values;
        for (const engine::Json& cell : ListIn(column))
            ReadInto(column, cell, engine::TypeOf<T>(), &values.emplace_back());
        return values;
    }

    /// Calls `read` with each row inside this one.
    void ForEachRow(const std::function<void(const ConfigRow&)>& read) const;
    /// The same for the rows in a column.
    void ForEachRow(std::string_view column, const std::function<void(const ConfigRow&)>& read) const;

    [[noreturn]] void Fail(std::string_view column, std::string_view fault) const;

private:
    const engine::Json::List& ListIn(std::string_view column) const;
    void ReadInto(std::string_view column, const engine::Json& cell, const engine::TypeInfo& type,
                  void* value) const;

    engine::Text _table;
    const engine::Json::Member* _row;
};

/// A design table of assets/encrypted/configfile as JSON: an object with a member for each row, or a list of
/// rows, which are named by their numbers.
class ConfigTable {
public:
    /// Opens the table. A missing file, or one that is neither an object nor a list, is an error.
    explicit ConfigTable(std::string_view name);

    const engine::Json& Root() const { return _root; }

    using ReadRow = std::function<void(const ConfigRow&)>;
    /// Calls `read` with each row, in the order of the file.
    void ForEachRow(const ReadRow& read) const;
    /// Calls `read` with each row in one part of a file that has several.
    void ForEachRow(std::string_view part, const ReadRow& read) const;

private:
    engine::Text _name;
    engine::Json _root;
};
