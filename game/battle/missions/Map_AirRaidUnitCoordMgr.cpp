/*
 * Turns the rows of a config table into packs of ground units and finds them by level and terrain.
 * LoadConfig rebuilds the list through ReadPack, and the getters only search it.
 * GetEtcUnitPackList hands out pointers into that list, so they hold only until the next
 * LoadConfig.
 */
#include "game/battle/missions/Map_AirRaidUnitCoordMgr.h"

#include "engine/core/FindOr.h"
#include "engine/data/Texts.h"

using namespace engine;

namespace {

template <class T>
bool Read(T& value, const Text& text) {
    return FromText(TypeOf<T>(), &value, text);
}

}  // namespace

std::vector<int> Map_AirRaidUnitCoordMgr::EtcUnitPack::GetCoordIdxList(TerrainName terrain) const {
    // A terrain that the pack doesn't mention gives an empty list.
    return FindOr(coordDic, terrain, {});
}

std::vector<const Map_AirRaidUnitCoordMgr::EtcUnitPack*> Map_AirRaidUnitCoordMgr::GetEtcUnitPackList(
    int matchLevel) const {
    std::vector<const EtcUnitPack*> packs;
    for (const EtcUnitPack& pack : _unitPackList)
        if (pack.mactchLevel == matchLevel) packs.push_back(&pack);
    return packs;
}

/// Reads a row such as "3_2": {"ut": "AAGun", "ul": 1, "p": "HL:1,2,3#HY:4"}
Map_AirRaidUnitCoordMgr::EtcUnitPack Map_AirRaidUnitCoordMgr::ReadPack(const ConfigRow& row) {
    EtcUnitPack pack;
    const auto name = Split(row.Name(), '_');
    if (name.size() != 2 || !Read(pack.mactchLevel, name[0]) || !Read(pack.packIdx, name[1]))
        row.Fail("", "its name is no level with a number");
    pack.unitType = row.Read<SpecificType>("ut");
    pack.unitLev = row.Read<int>("ul");
    for (const Text& place : Split(row.Read<Text>("p"), '#')) {
        const auto pieces = Split(place, ':');
        TerrainName terrain{};
        // The size is tested first, since pieces[1] exists only if there was a colon. In the
        // example above, HL gets 1, 2 and 3, and HY gets 4.
        if (pieces.size() != 2 || !Read(terrain, pieces[0]) || !Read(pack.coordDic[terrain], pieces[1]))
            row.Fail("p", "\"" + place.Str() + "\" is no terrain with numbers");
    }
    return pack;
}

void Map_AirRaidUnitCoordMgr::LoadConfig() {
    _unitPackList.clear();
    ConfigTable("map_airRaidCoord").ForEachRow([this](const ConfigRow& row) {
        // Rows whose value is no object are passed over without an error.
        if (row.Value().Is<Json::Object>()) _unitPackList.push_back(ReadPack(row));
    });
}
