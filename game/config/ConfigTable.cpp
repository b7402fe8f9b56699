#include "game/config/ConfigTable.h"

#include "engine/data/Numbers.h"
#include "game/common/ConfigDataHelper.h"
#include "game/common/DataUtil.h"

using namespace engine;

int ConfigRow::Number() const {
    const auto number = ReadNumber<int>(Name());
    if (!number) Fail("", "its name is no whole number");
    return *number;
}

std::vector<Cost> ConfigRow::ReadCosts(std::string_view column) const {
    return DataUtil::ParseCostList(Read<Text>(column), ',', ':');
}

std::span<const Json> ConfigRow::ReadList(std::string_view column) const {
    const auto* list = _row->value[column].As<Json::List>();
    return list ? std::span(*list) : std::span<const Json>();
}

void ConfigRow::Fail(std::string_view column, std::string_view fault) const {
    const std::string place = column.empty() ? "" : ", column " + std::string(column);
    throw Error("table " + _table.Str() + ", row " + Name() + place + ": " + std::string(fault));
}

void ConfigRow::ReadInto(std::string_view column, const TypeInfo& type, void* value) const {
    const Json& cell = _row->value[column];
    if (cell.IsNull()) Fail(column, "missing");
    if (!FromText(type, value, cell.ToText())) Fail(column, "\"" + cell.ToText().Str() + "\" does not fit");
}

ConfigTable::ConfigTable(std::string_view name) : _name(name) {
    const Text text = ConfigDataHelper::ReadFileContent(name);
    if (text.IsNone()) throw Error("table " + _name.Str() + " is missing");
    Text fault;
    if (auto root = Json::Parse(text, &fault)) _root = std::move(*root);
    if (!_root.Is<Json::Object>()) throw Error("table " + _name.Str() + " is no JSON object: " + fault.Str());
}
