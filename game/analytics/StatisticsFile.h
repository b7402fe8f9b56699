#pragma once

#include <string>
#include <string_view>

#include "engine/data/Json.h"

namespace GA {

/// Keeps what GameAnalysis reports, in place of an outside service: "statistics.csv" in the game's folder, a
/// table that any program for tables reads. Another thread writes each row at once, so that a game that is
/// killed loses next to none. When the file is full it replaces "statistics.old.csv", and the next one
/// begins. `tools/analysis.py` shows what they tell.
class StatisticsFile {
public:
    static constexpr size_t Full = 4 << 20;

    /// Keeps the statistics in this folder from now on. Only programs that somebody plays do that, not those
    /// that draw pictures, films or test.
    static void Open(const std::string& folder);
    static bool IsOpen();

    /// Adds a row for each parameter, or a single one when there are none. Those that have a column of their
    /// own stand in each of these rows.
    static void Write(std::string_view kind, std::string_view name, const engine::Json& parameters = {});
};

}  // namespace GA
