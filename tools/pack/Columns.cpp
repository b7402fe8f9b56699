#include "tools/pack/Columns.h"

#include <algorithm>
#include <map>
#include <set>
#include <vector>

#include "engine/assets/TemplateText.h"
#include "engine/data/Json.h"

using namespace engine;

namespace {

struct Row {
    std::string place;  // in the file
    std::set<std::string> columns;
};

/// Numbers are no columns, but steps of something.
bool IsWord(const std::string& name) { return !name.empty() && !std::isdigit(name.front()); }

void Compare(const std::string& file, const std::vector<Row>& rows) {
    if (rows.size() < 3) return;  // of two rows, nobody knows which one is right
    std::map<std::string, size_t> counts;
    for (const Row& row : rows)
        for (const std::string& column : row.columns) ++counts[column];
    for (const Row& row : rows) {
        const auto own = std::ranges::find_if(
            row.columns, [&](const std::string& name) { return IsWord(name) && counts[name] == 1; });
        const auto lacking = std::ranges::find_if(counts, [&](const auto& column) {
            return column.second == rows.size() - 1 && !row.columns.contains(column.first);
        });
        if (own != row.columns.end() && lacking != counts.end())
            throw Error(file + ", " + row.place + ": \"" + *own + "\" stands where all other rows have \"" +
                        lacking->first + "\"");
    }
}

void CheckJson(const std::string& file, const std::string& place, const Json& value) {
    std::vector<Row> rows;
    const auto look = [&](const std::string& name, const Json& part) {
        const std::string inside = place + (place.empty() ? "" : "/") + name;
        if (part.Is<Json::Object>()) {
            Row& row = rows.emplace_back(Row{"row " + inside, {}});
            for (const auto& [column, cell] : part.Members()) row.columns.insert(column);
        }
        CheckJson(file, inside, part);
    };
    for (const auto& [name, part] : value.Members()) look(name, part);
    for (size_t i = 0; i < value.Items().size(); ++i) look(std::to_string(i + 1), value.Items()[i]);
    Compare(file, rows);
}

/// Only lists have rows: what a map has under its keys may be maps, too.
void CheckAsset(const std::string& file, const TemplateValue& value) {
    std::vector<Row> rows;
    for (const TemplateValue& part : value.values) {
        if (value.kind == TemplateValue::Kind::List && part.kind == TemplateValue::Kind::Record)
            rows.push_back({"line " + std::to_string(part.line), {part.names.begin(), part.names.end()}});
        CheckAsset(file, part);
    }
    Compare(file, rows);
}

}  // namespace

void CheckColumns(const std::string& file, std::string_view kind, std::string_view text) {
    if (kind == "json") CheckJson(file, "", Json::Parse(text).value_or(Json()));
    if (kind == "asset")
        for (const TemplateNode& node : ReadTemplateText(file, text))
            for (const TemplateSetting& setting : node.settings) CheckAsset(file, setting.value);
}
