#include "engine/physics/Convex.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <limits>

namespace engine {
namespace {

/// The distance at which bodies count as touching. It is above 0, so that there is always a side on which
/// they touch.
constexpr double Hair = 1e-5;

/// A corner of the difference of two bodies, which contains all ways from a point of one to a point of the
/// other. When it contains the origin, the bodies overlap.
struct Corner {
    ExactPoint way;
    ExactPoint onSecond;
};

/// Up to four such corners, with the point between them that is nearest to the origin.
class Simplex {
public:
    bool Contains(const ExactPoint& way) const {
        return std::any_of(_corners, _corners + _count, [&](const Corner& each) { return each.way == way; });
    }

    /// Keeps only the corners that the nearest point lies between. False when it is no nearer than before.
    bool Add(const Corner& corner) {
        _corners[_count++] = corner;
        double nearest = _distance;
        int best = 0;
        std::array<double, 4> bestWeights;
        // The new corner always belongs to the result.
        for (int others = 0; others < 1 << (_count - 1); ++others) {
            const int chosen = others | 1 << (_count - 1);
            std::array<double, 4> weights{};
            if (!Weigh(chosen, weights)) continue;
            const ExactPoint point = Mix(weights, &Corner::way);
            if (const double distance = dot(point, point); distance < nearest)
                nearest = distance, best = chosen, bestWeights = weights;
        }
        if (!best) return --_count, false;
        _distance = nearest;
        Keep(best, bestWeights);
        return true;
    }

    bool HoldsOrigin() const { return _count == 4; }
    ExactPoint Nearest() const { return Mix(_weights, &Corner::way); }
    ExactPoint OnSecond() const { return Mix(_weights, &Corner::onSecond); }

private:
    /// The shares of the chosen corners in the point of their line, plane or space that is nearest to the
    /// origin. False when it does not lie between them.
    bool Weigh(int chosen, std::array<double, 4>& weights) const {
        int places[4], count = 0;
        for (int i = 0; i < _count; ++i)
            if (chosen & 1 << i) places[count++] = i;
        const auto at = [&](int i) -> const ExactPoint& { return _corners[places[i]].way; };
        double shares[4] = {1};
        if (count == 2) {
            const ExactPoint side = at(1) - at(0);
            shares[0] = dot(at(1), side);
            shares[1] = -dot(at(0), side);
        } else if (count == 3) {
            const ExactPoint normal = cross(at(1) - at(0), at(2) - at(0));
            for (int i = 0; i < 3; ++i) shares[i] = dot(cross(at((i + 1) % 3), at((i + 2) % 3)), normal);
        } else if (count == 4) {
            const auto volume = [&](int a, int b, int c) { return dot(at(a), cross(at(b), at(c))); };
            const double all[] = {volume(1, 2, 3), -volume(0, 2, 3), volume(0, 1, 3), -volume(0, 1, 2)};
            const double sign = all[0] + all[1] + all[2] + all[3] < 0 ? -1 : 1;
            for (int i = 0; i < 4; ++i) shares[i] = all[i] * sign;
        }
        const double sum = shares[0] + shares[1] + shares[2] + shares[3];
        for (int i = 0; i < count; ++i) {
            if (!(shares[i] >= 0) || !(sum > 0)) return false;
            weights[places[i]] = shares[i] / sum;
        }
        return true;
    }

    void Keep(int chosen, const std::array<double, 4>& weights) {
        int kept = 0;
        for (int i = 0; i < _count; ++i) {
            if (!(chosen & 1 << i)) continue;
            _corners[kept] = _corners[i];
            _weights[kept++] = weights[i];
        }
        _count = kept;
    }

    ExactPoint Mix(const std::array<double, 4>& weights, ExactPoint Corner::* part) const {
        ExactPoint sum(0);
        for (int i = 0; i < _count; ++i) sum += _corners[i].*part * weights[i];
        return sum;
    }

    Corner _corners[4];
    std::array<double, 4> _weights{};
    int _count = 0;
    double _distance = std::numeric_limits<double>::infinity();
};

}  // namespace

Convex Convex::Box(const ExactPoint& half) {
    Convex box;
    for (const double x : {-half.x, half.x})
        for (const double y : {-half.y, half.y})
            for (const double z : {-half.z, half.z}) box.corners[box.count++] = {x, y, z};
    return box;
}

Convex Convex::Moved(const ExactPoint& way) const {
    Convex moved = *this;
    for (ExactPoint& corner : moved.corners) corner += way;
    return moved;
}

const ExactPoint& Convex::Farthest(const ExactPoint& direction) const {
    return *std::max_element(
        corners.begin(), corners.begin() + count,
        [&](const ExactPoint& a, const ExactPoint& b) { return dot(a, direction) < dot(b, direction); });
}

/// Finds the shortest way between both bodies step by step (the GJK algorithm).
Gap GapBetween(const Convex& a, const Convex& b, const ExactPoint& moveOfA) {
    Simplex simplex;
    ExactPoint nearest = a.corners[0] + moveOfA - b.corners[0];
    while (true) {
        const ExactPoint& onSecond = b.Farthest(nearest);
        const Corner corner{a.Farthest(-nearest) + moveOfA - onSecond, onSecond};
        if (simplex.Contains(corner.way) || !simplex.Add(corner)) break;
        nearest = simplex.Nearest();
        if (simplex.HoldsOrigin() || dot(nearest, nearest) < Hair * Hair / 4)
            return {0, {}, simplex.OnSecond()};
    }
    const double width = length(nearest);
    return {width, nearest / width, simplex.OnSecond()};
}

bool AreTouching(const Convex& a, const Convex& b) { return GapBetween(a, b).width <= a.radius + b.radius; }

/// The gap never closes faster than now. So each step that assumes the present speed ends at the touch or
/// before it.
std::optional<FirstTouch> FindFirstTouch(const Convex& moving, const ExactPoint& way, const Convex& still) {
    const double reach = moving.radius + still.radius + Hair;
    double part = 0;
    Gap gap = GapBetween(moving, still);
    for (int step = 0; step < 50 && gap.width > reach + Hair; ++step) {
        const double speed = -dot(gap.normal, way);
        if (speed <= 0) return std::nullopt;
        part += (gap.width - reach) / speed;
        if (part > 1) return std::nullopt;
        gap = GapBetween(moving, still, way * part);
    }
    return FirstTouch{part, gap.normal, gap.point + gap.normal * still.radius};
}

}  // namespace engine
