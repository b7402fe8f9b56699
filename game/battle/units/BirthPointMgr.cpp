/*
 * Chooses where units enter the battle, from the points and tables of the BirthPointData asset.
 * For the player, game mode and terrain form a key whose entry gives a centre, a range of radii
 * and an angle. For a computer's unit, the mode gives the distances, an anchor is picked among the
 * points far enough from the base position, and a random offset is added. Missing entries are
 * logged and replaced by a fallback, so callers always get a position.
 */
#include "game/battle/units/BirthPointMgr.h"

#include <algorithm>

#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/flight/PlayerAutoPilot.h"
#include "game/common/DataAsset.h"
#include "game/config/GameModeHelper.h"

using namespace engine;

namespace {

// The result serves directly as an index, so count must be above zero.
int Draw(size_t count) { return Random::Shared().Range(0, static_cast<int>(count)); }

// A direction of length 1 without height: angle 0 gives (1, 0, 0).
Vector3 LevelDirection() {
    const float angle = Random::Shared().Range(0.0f, 2 * Pi);
    return {std::cos(angle), 0, std::sin(angle)};
}

template <class T>
const T* Find(const OrderedMap<Text, T>& points, const Text& key) {
    const auto found = points.find(key);
    return found != points.end() ? &found->second : nullptr;
}

void LogMissing(GameMode gameMode, TerrainName terrain) {
    Log::Error(ToText(gameMode) + "   " + ToText(terrain) + " 数据错误");
}

}  // namespace

Vector3 PlayerBirthPoint::GetRandomPoint() const {
    return point + static_cast<float>(Random::Shared().Range(minR, maxR)) * LevelDirection();
}

void BirthPointMgr::LoadConfig() {
    _data = FindDataAsset<BirthPointData>("BirthPointData");
    // Keeps the list from being empty, which the default point, the random draw and the clamping
    // of indexes all rely on.
    if (_data->Points.empty()) _data->Points = {PlayerAutoPilot::CenterPoint};
}

Vector3 BirthPointMgr::GetRandomPoint() const { return _data->Points[Draw(_data->Points.size())]; }

Vector3 BirthPointMgr::GetCfgBirthPoint(int idx) const {
    // With three points, index 7 gives the last one and -1 the first.
    return _data->Points[std::clamp(idx, 0, static_cast<int>(_data->Points.size()) - 1)];
}

std::vector<Vector3> BirthPointMgr::GetRandomBirthPoints(int num) const {
    // Works on a copy, because the first point of the asset must remain the default.
    auto shuffled = _data->Points;
    for (Point& point : shuffled) std::swap(point, shuffled[Draw(shuffled.size())]);
    std::vector<Point> points;
    // With three points and num 5, the first three results use each point once and the other two
    // are drawn freely.
    for (int i = 0; i < num; ++i)
        points.push_back(shuffled[i < static_cast<int>(shuffled.size()) ? i : Draw(shuffled.size())]);
    return points;
}

std::vector<Vector3> BirthPointMgr::GetNearbyPositionList(const Point& position, float distance) const {
    // Comparing squares spares the roots and keeps the order; distance must not be negative. A
    // point exactly at the distance is left out.
    const auto squaredWay = [&](const Point& point) { return (point - position).SquaredLength(); };
    std::vector<Point> points;
    for (const Point& point : _data->Points)
        if (squaredWay(point) > distance * distance) points.push_back(point);
    std::ranges::sort(points, {}, squaredWay);
    return points;
}

Vector3 BirthPointMgr::GetNearbyPosition(const Point& position, float distance, int idx) const {
    const auto points = GetNearbyPositionList(position, distance);
    if (points.empty()) return GetDefaultPoint();
    // With a single point left, the second closest is the same as the closest. The index must not
    // be negative.
    return idx < static_cast<int>(points.size()) ? points[idx] : points.back();
}

const PlayerBirthPoint* BirthPointMgr::GetPlayerBirthPoint(const Text& key) const {
    return Find(_data->Player, key);
}

const PlayerBirthPoint* BirthPointMgr::GetPlayerBirthPoint(GameMode gameMode, TerrainName terrain) const {
    return GetPlayerBirthPoint((GameModeHelper::IsPVPMode(gameMode) ? "pvp_" : "com_") + ToText(terrain));
}

const AIBirthPoint* BirthPointMgr::GetAIBirthPoint(const Text& key) const { return Find(_data->AI, key); }

const AIBirthPoint* BirthPointMgr::GetAIBirthPoint(GameMode gameMode) const {
    // Checked first, so these modes share one entry whatever their mission facts say.
    if (GameModeHelper::IsPVPMode(gameMode)) return GetAIBirthPoint("pvp");
    const MissionFacts* mission = MissionFacts::Find(gameMode);
    return GetAIBirthPoint(mission ? mission->entrance : "com");
}

Vector3 BirthPointMgr::GetPlayerPoint(GameMode gameMode, TerrainName terrain) const {
    if (const PlayerBirthPoint* place = GetPlayerBirthPoint(gameMode, terrain))
        return place->GetRandomPoint();
    LogMissing(gameMode, terrain);
    return GetDefaultPoint();
}

Vector3 BirthPointMgr::GetPlayerAngle(GameMode gameMode, TerrainName terrain) const {
    if (const PlayerBirthPoint* place = GetPlayerBirthPoint(gameMode, terrain)) return place->angle;
    LogMissing(gameMode, terrain);
    return {};
}

Vector3 BirthPointMgr::GetAIPoint(const Point& basePosition, GameMode gameMode, int distance,
                                  int idxInWave) const {
    if (const AIBirthPoint* info = GetAIBirthPoint(gameMode))
        return GetPoint(*info, basePosition, static_cast<float>(distance), idxInWave);
    Log::Error(ToText(gameMode) + " 数据错误");
    return GetRandomPoint();
}

Vector3 BirthPointMgr::GetAIPoint(const Point& basePosition, GameMode gameMode, int idxInWave) const {
    const AIBirthPoint* info = GetAIBirthPoint(gameMode);
    // The fraction of minDis is cut off, so 800.5 becomes 800. Without an entry the 0 is never
    // used, as the call ends in its own fallback.
    return GetAIPoint(basePosition, gameMode, info ? static_cast<int>(info->minDis) : 0, idxInWave);
}

Vector3 BirthPointMgr::GetPoint(const AIBirthPoint& info, const Point& basePoint, float distance,
                                int idxInWave) const {
    // True for 3, 6, 9 and so on; the first test keeps out 0, which is also divisible by 3.
    const bool isThird = idxInWave >= 1 && idxInWave % 3 == 0;
    const Point anchor = info.useSec && isThird ? GetSecondClosetPostion(basePoint, distance)
                                                : GetClosetPostion(basePoint, distance);
    const Vector3 direction = info.randomY ? Random::Shared().OnSphere() : LevelDirection();
    // The distance holds for the anchor, not for the unit: an anchor 1100 away with an offset of
    // 300 towards the base point leaves 800.
    return anchor + static_cast<float>(Random::Shared().Range(info.minR, info.maxR)) * direction;
}
