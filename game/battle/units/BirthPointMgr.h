#pragma once

#include "game/battle/units/BirthPointData.h"
#include "game/config/DataMgrSingleton.h"
#include "game/config/GameMode.h"
#include "game/config/TerrainName.h"

/// Knows where units enter the battle.
class BirthPointMgr : public DataMgrSingleton<BirthPointMgr> {
public:
    using Point = engine::Vector3;

    // Points of the battlefield
    Point GetDefaultPoint() const { return _data->Points.front(); }
    Point GetRandomPoint() const;
    // For scripts, like the next one: the point of this index; the first or the last one for an index beyond
    // the ends.
    Point GetCfgBirthPoint(int idx) const;
    /// Some points by chance. Each comes once, before any comes again.
    std::vector<Point> GetRandomBirthPoints(int num) const;

    /// The points that are farther away than the distance, the closest first.
    std::vector<Point> GetNearbyPositionList(const Point& position, float distance) const;
    /// One of these points; the last one when there are fewer, and the default one when there is none.
    Point GetNearbyPosition(const Point& position, float distance, int idx) const;
    Point GetClosetPostion(const Point& position, float distance) const {
        return GetNearbyPosition(position, distance, 0);
    }
    Point GetSecondClosetPostion(const Point& position, float distance) const {
        return GetNearbyPosition(position, distance, 1);
    }

    // None when the table lacks it.
    const PlayerBirthPoint* GetPlayerBirthPoint(const engine::Text& key) const;
    const PlayerBirthPoint* GetPlayerBirthPoint(GameMode gameMode, TerrainName terrain) const;
    const AIBirthPoint* GetAIBirthPoint(const engine::Text& key) const;
    const AIBirthPoint* GetAIBirthPoint(GameMode gameMode) const;

    // The player
    Point GetPlayerPoint(GameMode gameMode, TerrainName terrain) const;
    /// The direction in which he flies, in degrees.
    engine::Vector3 GetPlayerAngle(GameMode gameMode, TerrainName terrain) const;

    // A unit of a wave, which comes for the one at the base point
    Point GetAIPoint(const Point& basePosition, GameMode gameMode, int distance, int idxInWave) const;
    Point GetAIPoint(const Point& basePosition, GameMode gameMode, int idxInWave) const;
    Point GetPoint(const AIBirthPoint& info, const Point& basePoint, float distance, int idxInWave) const;
    Point GetPoint(const AIBirthPoint& info, const Point& basePoint, int idxInWave) const {
        return GetPoint(info, basePoint, info.minDis, idxInWave);
    }

protected:
    void LoadConfig() override;

private:
    engine::Ref<BirthPointData> _data;
};
