/*
 * Holds the fixed table of map missions and finds rows by mode. GameModeHelper::IsMapMode goes by
 * this table, so a new row also makes its mode a map mode. The rows live as long as the program,
 * so spans and pointers to them stay valid.
 */
#include "game/config/MissionFacts.h"

#include <algorithm>

namespace {

using enum GameMode;

// Values are matched to fields by position, so the two flags at the end are easily swapped
// unnoticed.
constexpr MissionFacts Missions[] = {
    // mode, number, icon, experience, entrance, hasMarks, reportsGold
    {Map_Defence, 1, "Icon_Mission1_Defensive", "type1", "com", false, true},
    {Map_Duel, 2, "Icon_Mission2_Duel", "type1", "duel", false, true},
    {Map_Survival, 3, "Icon_Mission3_Survival", "type1", "com", false, true},
    {Map_Blitz, 4, "Icon_Mission4_Blitz", "type1", "com", false, true},
    {Map_Spy, 5, "Icon_Mission5_SPY", "type1", "com", false, false},
    {Map_Sweep, 6, "Icon_Mission6_Cleaning", "type1", "sweep", true, true},
    {Map_Pilotless, 7, "Icon_Mission7_UAV", "type1", "com", true, true},
    {Map_AirRaid, 8, "Icon_Mission8_Air_raid", "type1", "airRaid", true, true},
    {Map_Boss, 9, nullptr, "type2", "com", false, true},
};

}  // namespace

std::span<const MissionFacts> MissionFacts::All() { return Missions; }

const MissionFacts* MissionFacts::Find(GameMode mode) {
    const auto found = std::ranges::find(Missions, mode, &MissionFacts::mode);
    // Map_Blitz gives the row with number 4; DrGhost has no row and gives null.
    return found != std::end(Missions) ? found : nullptr;
}
