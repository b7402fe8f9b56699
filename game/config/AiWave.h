#pragma once

#include <optional>

#include "game/config/ConfigTable.h"

/// A number of computer pilots of the same grade. Grades 1 to 40 are ordinary pilots: those of grade 12 fit
/// missions of level 12, and ten grades more make one the player's equal there. Others have grades of their
/// own: 101 to 130 are the map's bosses by their levels, from 201 on ColSato and from 301 on LtGenVictor by
/// their stages, from 401 on DrGhost as he comes back, and 501 to 530 the rivals in duels by their levels.
struct AiWaveUnit {
    int level = 0;
    int amount = 1;
};

/// A group of computer pilots that comes together.
struct AiWave {
    std::vector<AiWaveUnit> unitList;

    /// Reads a text: "3x2,5" means two pilots of grade 3 and one of grade 5. None for a text in another form.
    static std::optional<AiWave> Parse(std::string_view text);
    /// Reads the waves of a mission. A mission has at least one.
    static std::vector<AiWave> ReadList(const ConfigRow& row, std::string_view column);
};
