/*
 * Opens JSON design tables and walks through their rows. ConfigTable gets the text and parses it;
 * ForEach then wraps each member or list item in a ConfigRow and hands it to the caller's
 * function, which reads columns or descends into rows inside. The table's name grows into a path
 * on the way down, so that an error can tell the exact place.
 */
#include "game/config/ConfigTable.h"

#include "engine/data/Numbers.h"
#include "game/common/DataUtil.h"
#include "game/config/ConfigDataHelper.h"

using namespace engine;

namespace {

/// An error that names table and row.
struct RowError : Error {
    using Error::Error;
};

/// Reads a row. An error in a value, such as an unknown kind of cost, tells where that stands.
void ReadOne(const ConfigRow& row, const ConfigTable::ReadRow& read) {
    try {
        read(row);
    } catch (const RowError&) {
        // An error from an inner row passes through here once for each row around it. It already
        // names the deepest place, so it goes on unchanged.
        throw;
    } catch (const std::exception& fault) {
        row.Fail("", fault.what());
    }
}

void ForEach(const Text& table, const Json& rows, const ConfigTable::ReadRow& read) {
    if (const auto* members = rows.As<Json::Object>()) {
        for (const Json::Member& row : *members) ReadOne(ConfigRow(table, row), read);
    } else if (const auto* list = rows.As<Json::List>()) {
        for (size_t i = 0; i < list->size(); ++i) {
            // Rows of a list count from 1. This member lives for one turn only and ConfigRow keeps
            // a pointer to it, so `read` must not keep the row.
            const Json::Member row{std::to_string(i + 1), (*list)[i]};
            ReadOne(ConfigRow(table, row), read);
        }
    } else {
        throw RowError("table " + table.Str() + " has no rows");
    }
}

}  // namespace

int ConfigRow::Number() const {
    const auto number = ReadNumber<int>(Name());
    if (!number) Fail("", "its name is no whole number");
    return *number;
}

std::vector<Cost> ConfigRow::ReadCosts(std::string_view column) const {
    return DataUtil::ParseCostList(Read<Text>(column), ',', ':');
}

const Json::List& ConfigRow::ListIn(std::string_view column) const {
    const auto* list = _row->value[column].As<Json::List>();
    if (!list) Fail(column, "no list");
    return *list;
}

void ConfigRow::ForEachRow(const std::function<void(const ConfigRow&)>& read) const {
    ForEach(_table + "/" + Name(), _row->value, read);
}

void ConfigRow::ForEachRow(std::string_view column, const std::function<void(const ConfigRow&)>& read) const {
    ForEach(_table + "/" + Name() + "/" + std::string(column), _row->value[column], read);
}

// Gives texts such as "table a/b, row 3, column c: missing"; an empty column leaves that piece
// out.
void ConfigRow::Fail(std::string_view column, std::string_view fault) const {
    const std::string place = column.empty() ? "" : ", column " + std::string(column);
    throw RowError("table " + _table.Str() + ", row " + Name() + place + ": " + std::string(fault));
}

void ConfigRow::ReadInto(std::string_view column, const Json& cell, const TypeInfo& type, void* value) const {
    // A null written in the file counts as missing too.
    if (cell.IsNull()) Fail(column, "missing");
    if (!FromText(type, value, cell.ToText())) Fail(column, "\"" + cell.ToText().Str() + "\" does not fit");
}

ConfigTable::ConfigTable(std::string_view name) : _name(name) {
    const Text text = ConfigDataHelper::ReadFileContent(name);
    if (text.IsNone()) throw Error("table " + _name.Str() + " is missing");
    Text fault;
    if (auto root = Json::Parse(text, &fault)) _root = std::move(*root);
    // A failed parse leaves the root unset and so ends here as well, with the parser's fault in
    // the message.
    if (!_root.Is<Json::Object>() && !_root.Is<Json::List>())
        throw Error("table " + _name.Str() + " is no JSON object: " + fault.Str());
}

void ConfigTable::ForEachRow(const ReadRow& read) const { ForEach(_name, _root, read); }

void ConfigTable::ForEachRow(std::string_view part, const ReadRow& read) const {
    ForEach(_name + "/" + std::string(part), _root[part], read);
}
