/*
 * Picks positions and headings around the middle of the terrain's player birth point. The
 * constructor reads the ring and draws one random angle. Start places follow from that angle
 * alone, so both sides stay opposite each other, while the later places draw from the shared
 * random source at each call. Every place is built by OnRing at the height of the middle; only
 * Around moves it up or down afterwards.
 */
#include "localserver/battle/rooms/BirthPlaces.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Error.h"
#include "engine/maths/Quaternion.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/units/BirthPointMgr.h"

using namespace engine;

namespace {

Coord Towards(const Vector3& place, const Vector3& goal) {
    const Vector3 way = goal - place;
    // The yaw counts from the z axis towards x, hence atan2(x, z): a goal along +z gives 0, one
    // along +x gives 90. The difference in height is ignored, so planes start level.
    return {place, {0, std::atan2(way.x, way.z) * 180 / Pi, 0}};
}

float ToClosest(const Vector3& place, const std::vector<Vector3>& enemies) {
    // Without enemies this stays the largest float, so all candidates in Away are equally bad and
    // its first one is kept.
    float closest = std::numeric_limits<float>::max();
    for (const Vector3& enemy : enemies) closest = std::min(closest, Vector3::Distance(place, enemy));
    return closest;
}

}  // namespace

BirthPlaces::BirthPlaces(TerrainName terrain) : _angle(Random::Shared().Range(0.0f, 360.0f)) {
    const auto* ring = BirthPointMgr::Inst()->GetPlayerBirthPoint(GameMode::PHOTON_VER_1V1, terrain);
    if (!ring) throw Error("BirthPointData has no place for players over " + ToText(terrain).Str());
    _middle = ring->point;
    _minRadius = static_cast<float>(ring->minR);
    _maxRadius = static_cast<float>(ring->maxR);
}

Vector3 BirthPlaces::OnRing(float angle, float radius) const {
    return _middle + Quaternion::Euler({0, angle, 0}) * Vector3{0, 0, radius};
}

Coord BirthPlaces::AtStart(Camp camp, int number) const {
    constexpr float Gap = 8;  // distance between planes in degrees, which is about 300 metres
    // Relies on integer division to alternate the sides: numbers 1, 2, 3, 4 give +8, -8, +16, -16
    // degrees, and 0 gives none.
    const float aside = Gap * static_cast<float>((number + 1) / 2 * (number % 2 ? 1 : -1));
    return Towards(OnRing(_angle + aside + (camp == Camp::Red ? 180.0f : 0.0f), _minRadius), _middle);
}

Coord BirthPlaces::Away(const std::vector<Vector3>& enemies) const {
    constexpr float BestDistance = 2200;
    constexpr int Tries = 12;
    const auto fault = [&](const Vector3& place) {
        return std::abs(ToClosest(place, enemies) - BestDistance);
    };
    // This place is the fallback: a random one replaces it only if its distance to the closest
    // enemy is strictly nearer to BestDistance.
    Vector3 best = OnRing(_angle, _minRadius);
    for (int i = 0; i < Tries; ++i) {
        Random& random = Random::Shared();
        const Vector3 place = OnRing(random.Range(0.0f, 360.0f), random.Range(_minRadius, _maxRadius));
        if (fault(place) < fault(best)) best = place;
    }
    const auto closest = std::ranges::min_element(
        enemies, {}, [&](const Vector3& enemy) { return Vector3::Distance(best, enemy); });
    return Towards(best, closest == enemies.end() ? _middle : *closest);
}

Coord BirthPlaces::Around(float radius) const {
    constexpr float Depth = 400;
    Random& random = Random::Shared();
    // The square root spreads places evenly over the disc: a draw of 0.25 gives half the radius,
    // and that inner circle holds a quarter of the area.
    const Vector3 place = OnRing(random.Range(0.0f, 360.0f), radius * std::sqrt(random.Range(0.0f, 1.0f)));
    return {place + Vector3::Up * random.Range(-Depth, Depth), {0, random.Range(0.0f, 360.0f), 0}};
}
