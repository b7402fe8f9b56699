/*
 * Turns wave texts from design tables into groups of pilots: ReadList hands each text of a column
 * to Parse and makes a row error of whatever Parse refuses.
 */
#include "game/config/AiWave.h"

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"

using namespace engine;

std::optional<AiWave> AiWave::Parse(std::string_view text) {
    AiWave wave;
    for (const Text& unit : Split(text, ',')) {
        const auto pieces = Split(unit, 'x');
        const auto level = ReadNumber<int>(pieces[0]);
        // A unit without an x stands for one pilot, so "5" gives level 5 and amount 1.
        const auto amount = pieces.size() > 1 ? ReadNumber<int>(pieces[1]) : 1;
        // One bad unit refuses the whole text, as "3x2x1" does with its three pieces.
        if (!level || !amount || pieces.size() > 2) return std::nullopt;
        wave.unitList.push_back({*level, *amount});
    }
    return wave;
}

std::vector<AiWave> AiWave::ReadList(const ConfigRow& row, std::string_view column) {
    std::vector<AiWave> waves;
    for (const Text& text : row.ReadList<Text>(column)) {
        const auto wave = Parse(text);
        if (!wave) row.Fail(column, "\"" + text.Str() + "\" is no wave");
        waves.push_back(*wave);
    }
    if (waves.empty()) row.Fail(column, "there is no wave");
    return waves;
}
