/*
 * Converts between a mission's code and its mode and level, using the mission numbers in
 * MissionFacts.
 */
#include "game/basemap/MissionCode.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "game/common/DataUtil.h"
#include "game/config/MissionFacts.h"

using namespace engine;

MissionCode MissionCode::Parse(const Text& code) {
    const auto numbers = DataUtil::ParseIntList(code, '_');
    if (numbers.size() >= 2)
        for (const MissionFacts& mission : MissionFacts::All())
            if (mission.number == numbers[0]) return {mission.mode, numbers[1]};
    // Reached with fewer than two numbers or an unknown first one; numbers after the second are
    // ignored.
    throw Error(Format("\"{0}\" is no mission of the map", code));
}

Text MissionCode::ToText() const { return Format("{0}_{1}", MissionFacts::Find(mode)->number, level); }
