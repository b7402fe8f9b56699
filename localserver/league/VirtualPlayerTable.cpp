/*
 * Loads the virtual players and their pilots from one config table, and picks the pilot that suits
 * a player's level.
 */
#include "localserver/league/VirtualPlayerTable.h"

#include "game/config/ConfigTable.h"

using namespace engine;

VirtualPlayerTable::Pilot VirtualPlayerTable::PilotFor(int playerLevel) const {
    // This is the first level above the player's, so the entry before it applies: with rows 1, 10
    // and 20, level 15 gets row 10. Below the first row, or without rows, a default Pilot comes
    // back.
    const auto next = _pilots.upper_bound(playerLevel);
    return next == _pilots.begin() ? Pilot() : std::prev(next)->second;
}

void VirtualPlayerTable::LoadConfig() {
    const ConfigTable table("virtualPlayer");
    std::vector<Person> people;
    table.ForEachRow("players", [&](const ConfigRow& row) {
        people.push_back({row.Read<Text>("name"), row.Read<Text>("avatar"), row.Read<int>("skill"),
                          row.Read<PlaneNature>("likes")});
    });
    std::map<int, Pilot> pilots;
    table.ForEachRow("pilots", [&](const ConfigRow& row) {
        pilots[row.Number()] = {row.Read<int>("grade"),    row.Read<int>("firstGrade"),
                                row.Read<float>("armor"),  row.Read<float>("teamArmor"),
                                row.Read<float>("damage"), row.Read<float>("firstDamage")};
    });
    // Both are replaced only after all rows are read, so an exception on the way leaves the former
    // values in place.
    _people = std::move(people);
    _pilots = std::move(pilots);
}
