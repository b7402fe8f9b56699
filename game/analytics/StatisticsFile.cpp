#include "game/analytics/StatisticsFile.h"

#include <algorithm>
#include <array>
#include <mutex>

#include "engine/core/PerRun.h"
#include "engine/data/DateTime.h"
#include "engine/data/Texts.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "engine/threads/Workers.h"
#include "game/common/Identifys.h"

using namespace engine;

namespace GA {
namespace {

/// Without the mark at its beginning some programs don't read the names.
constexpr const char* Header = "\xEF\xBB\xBFtime,player,kind,name,parameter,value";
/// Parameters that most events have. Their columns have their names.
constexpr std::array Columns{"等级区间", "钻石区间", "金币区间", "勋章区间"};

bool HasColumn(std::string_view parameter) { return std::ranges::count(Columns, parameter) > 0; }

/// A player can give himself any name, so none may become a formula in the program that reads the table.
std::string Cell(std::string text) {
    if (!text.empty() && std::string_view("=+-@").find(text.front()) != std::string::npos)
        text.insert(0, 1, '\'');
    if (text.find_first_of(",\"\r\n") == std::string::npos) return text;
    return '"' + Replace(text, "\"", "\"\"").Str() + '"';
}

/// The rows that wait for the disk.
class Table {
public:
    explicit Table(const std::string& folder)
        : _path(folder + "/statistics.csv"), _oldPath(folder + "/statistics.old.csv") {}

    /// Whether somebody has to call Store now. Otherwise the last call takes these rows along.
    bool Add(std::string_view rows) {
        std::lock_guard lock(_mutex);
        _rows += rows;
        return _rows.size() == rows.size();
    }

    void Store() {
        std::lock_guard inOrder(_fileMutex);
        if (!_size) _size = Files::Read(_path).value_or("").size();
        if (*_size > StatisticsFile::Full) {
            Files::Rename(_path, _oldPath);
            _size = 0;
        }
        const std::string rows = (*_size == 0 ? HeaderRow() : "") + Take();
        Files::Append(_path, rows);
        *_size += rows.size();
    }

private:
    static std::string HeaderRow() {
        std::string row = Header;
        for (const char* column : Columns) row = row + ',' + column;
        return row;
    }

    std::string Take() {
        std::lock_guard lock(_mutex);
        return std::exchange(_rows, {});
    }

    std::string _path;
    std::string _oldPath;
    std::optional<size_t> _size;  // unknown before the first rows
    std::string _rows;
    std::mutex _mutex;
    std::mutex _fileMutex;
};

PerRun<std::shared_ptr<Table>> table;

}  // namespace

void StatisticsFile::Open(const std::string& folder) { *table = std::make_shared<Table>(folder); }
bool StatisticsFile::IsOpen() { return *table != nullptr; }

void StatisticsFile::Write(std::string_view kind, std::string_view name, const Json& parameters) {
    if (!IsOpen()) return;
    // Rows begin with the line break, so that one that was cut off in a power failure spoils no other.
    const std::string begin = '\n' + DateTime::FromUnix(Time::UtcMilliseconds()).ToText().Str() + ',' +
                              Identifys::PublicId().Str() + ',' + std::string(kind) + ',' +
                              Cell(std::string(name)) + ',';
    std::string end;
    for (const char* column : Columns) end = end + ',' + Cell(parameters[column].ToText());

    std::string rows;
    for (const auto& [parameter, value] : parameters.Members())
        if (!HasColumn(parameter)) rows += begin + Cell(parameter) + ',' + Cell(value.ToText()) + end;
    if (rows.empty()) rows = begin + ',' + end;
    if ((*table)->Add(rows)) Workers::Run([held = *table] { held->Store(); });
}

}  // namespace GA
