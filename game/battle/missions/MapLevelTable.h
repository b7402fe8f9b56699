#pragma once

#include <algorithm>

#include "game/battle/missions/Map_BasicLevelData.h"
#include "game/config/DataMgrSingleton.h"

/// The missions of one kind, a row for each level. `Data` is a Map_BasicLevelData that reads its own columns.
template <class Manager, class Data>
class MapLevelTable : public DataMgrSingleton<Manager> {
protected:
    /// The row of a level; none when the table lacks it.
    const Data* Find(int level) const {
        const auto row = std::ranges::find(_rows, level, &Data::level);
        return row != _rows.end() ? &*row : nullptr;
    }

    void LoadFile(std::string_view name) {
        _rows.clear();
        ConfigTable(name).ForEachRow([this](const ConfigRow& row) {
            Data data;
            data.level = row.Number();
            data.ReadReward(row);
            data.Read(row);
            _rows.push_back(std::move(data));
        });
    }

private:
    std::vector<Data> _rows;
};
