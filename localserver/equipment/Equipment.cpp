/*
 * Moves pieces of equipment between the player's store and his planes, and keeps the times for
 * which installed pieces are strengthened. Install takes a piece from the store and sends one of
 * the same type back through Uninstall. The times lie in a member of their own, under a key made
 * of plane and piece, so they must be removed when the piece leaves the plane. Lists are changed
 * as copies and then set again.
 */
#include "localserver/equipment/Equipment.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/equipment/EquipRecordMgr.h"
#include "localserver/Now.h"

using namespace engine;

namespace {

constexpr const char *StorageKey = "SpareEquipment", *PlanesKey = "Equipment", *TimingKey = "Timing";

EquipmentType TypeOf(const Text& piece) {
    return EquipmentRecordIndexDetail::DissectToDetail(piece).equipType;
}

std::vector<Text> Pieces(const Json& list) {
    std::vector<Text> pieces;
    for (const Json& piece : list.Items()) pieces.push_back(piece.ToText());
    return pieces;
}

/// The list without this piece; an error when it is not there.
Json Without(const Json& pieces, const Text& piece) {
    Json::List rest = pieces.Items();
    // Equal pieces are equal texts, so of several only the first is taken out.
    const auto found = std::ranges::find(rest, Json(piece));
    if (found == rest.end()) throw Error("the player has no equipment " + piece.Str());
    rest.erase(found);
    return rest;
}

}  // namespace

std::vector<Text> Equipment::Stored(const Player& player) { return Pieces(player[StorageKey]); }

// Counts only the store, not what is on planes. With a limit of 50 and 48 stored, 2 more fit and 3
// don't.
bool Equipment::HasRoomFor(const Player& player, int pieces) {
    const int stored = static_cast<int>(player[StorageKey].Size());
    return stored + pieces <= CfgDataCollection::GetMiscCfgData().EquipRepMaxVolume;
}

void Equipment::Store(Player& player, const Text& piece) { player.Append(StorageKey, piece); }

std::vector<Text> Equipment::In(const Player& player, const Text& planeCode) {
    return Pieces(player[PlanesKey][planeCode]);
}

bool Equipment::IsStrengthened(const Player& player, const Text& planeCode, const Text& piece) {
    const Json& timing = player[TimingKey][EquipRecordMgr::GetStrengthenTimingKey(planeCode, piece)];
    // Start plus duration is the end. Without an entry both are 0, so the piece counts as not
    // strengthened.
    return DataUtil::TryGetDouble(timing, "s", 0) + DataUtil::TryGetDouble(timing, "t", 0) > Now();
}

void Equipment::Remove(Player& player, const Text& piece) {
    player.Set(StorageKey, Without(player[StorageKey], piece));
}

void Equipment::Install(Player& player, const Text& planeCode, const Text& piece) {
    // Comes first, because it throws when the piece is not in the store, and then the plane is
    // still unchanged.
    Remove(player, piece);
    // A plane holds one piece of each type. In returns a copy, so Uninstall can change the plane's
    // list during the loop.
    for (const Text& other : In(player, planeCode))
        if (TypeOf(other) == TypeOf(piece)) Uninstall(player, planeCode, other);
    // Read only after the loop: an earlier copy would put the uninstalled piece back on the plane.
    Json pieces = player[PlanesKey][planeCode];
    pieces.Append(piece);
    player.Set(PlanesKey, planeCode, std::move(pieces));
}

void Equipment::Uninstall(Player& player, const Text& planeCode, const Text& piece) {
    // Throws when the piece is not on this plane, before Store could add one that the player
    // doesn't have.
    player.Set(PlanesKey, planeCode, Without(player[PlanesKey][planeCode], piece));
    Store(player, piece);
    Json timings = player[TimingKey];
    // What is left of the strengthening is lost with the removal. The timings are written only if
    // there was an entry.
    if (timings.Remove(EquipRecordMgr::GetStrengthenTimingKey(planeCode, piece)))
        player.Set(TimingKey, std::move(timings));
}

void Equipment::Strengthen(Player& player, const Text& planeCode, const Text& piece, double start,
                           int seconds) {
    // Called just for its error when the piece is not on the plane; the shortened list is not
    // used.
    Without(player[PlanesKey][planeCode], piece);
    player.Set(TimingKey, EquipRecordMgr::GetStrengthenTimingKey(planeCode, piece),
               Json::Object{{"s", start}, {"t", seconds}});
}

void Equipment::Correct(Player& player, const ClockChange& clock) {
    Json timings = player[TimingKey];
    for (const auto& [name, strengthened] : player[TimingKey].Members()) {
        Json timing = strengthened;
        // Only the start moves with the clock, as "t" is a duration.
        clock.Correct(timing, "s");
        timings.Set(name, std::move(timing));
    }
    player.Set(TimingKey, std::move(timings));
}
