#pragma once

#include "engine/ui/Image.h"

enum class RadarPathType { Curve, Straight };

/// Arrows that fly in on a unit while the player's missile locks on to it, and flash when it has.
class LockRectMove : public engine::Component {
public:
    std::vector<engine::Ref<engine::Image>> ArrowObjs;  // they stand evenly round the middle
    RadarPathType PathType = RadarPathType::Curve;
    int PointCnt = 8;  // points of a curved path
    float MaxStraightLen = 300;
    float MinStraightLen = 100;

    /// Lets the arrows fly in for so many seconds. The farther the target, the shorter their way.
    void StartMove(float distance, float time);

private:
    void CalcPoints(float distance);
    void GenerateCurvePathPoints(float radius);
    engine::Routine Fly(float time);
    void SetPosByTime(float part);
    void SetColor(const engine::Color& color);
    void SetScale(float scale);

    /// The path of the first arrow; the others fly on the same one, turned round the middle.
    std::vector<engine::Vector2> _path;
    engine::Vector2 _fixedPos;  // where the first arrow comes to rest
};
