/*
 * Flies one streak from a random place ahead, growing more opaque on the way. Release copies the
 * look that the other methods read, so it has to come before the first flight. Update moves the
 * streak until moveTime is over; then BeginMove sends it off anew while isActive holds, and
 * otherwise the object switches itself off.
 */
#include "game/battle/flight/effects/SpeedLine.h"

#include <algorithm>
#include <cmath>

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"

using namespace engine;

void SpeedLine::OnCreated() { _sprite = Object()->Need<SpriteRenderer>(); }

void SpeedLine::Release(const SpeedLineParam& look) {
    _look = look;
    _alphaRadio = Random::Shared().Range(look.alphaRadioMin, look.alphaRadioMax);
    isActive = true;
    Object()->SetActive(true);
    BeginMove();
}

void SpeedLine::BeginMove() {
    const Vector2 place = BeginPlace();
    Object()->SetLocalPosition({place, Random::Shared().Range(_look.beginPosZMin, _look.beginPosZMax)});
    // Its own x axis points back to the player, its face to the middle of the view.
    Object()->SetLocalRotation(Quaternion::LookRotation(place, {-place.y, place.x, 0}));
    _currentMoveTime = 0;
    Show(0);
}

Vector2 SpeedLine::BeginPlace() const {
    constexpr float Reach = 45;
    Random& random = Random::Shared();
    Vector2 place = (random.OnSphere() * Reach * _look.gene).XY();
    // Both coordinates must be below the width to lie in the square: with 20, (5, -12) gets a new
    // x, 20 to 45 to the left or right, while (5, -25) stays.
    if (std::max(std::abs(place.x), std::abs(place.y)) < _look.width)
        place.x = random.Range(_look.beginPosXMin, _look.beginPosxMax) * (random.Chance(0.5f) ? 1 : -1);
    return place;
}

void SpeedLine::Update() {
    if (_currentMoveTime < _look.moveTime) {
        _currentMoveTime += Time::Delta();
        Show(_opacity + Time::Delta() * _look.colorGene);
        Object()->Move({_look.speed * Time::Delta(), 0, 0});
    } else if (isActive) {
        BeginMove();
    } else {
        Object()->SetActive(false);
    }
}

void SpeedLine::Show(float opacity) {
    _opacity = std::min(opacity, 1.0f);
    _sprite->color = _look.lineColor;
    // With the default look, opacity gains about 0.3 in a flight of 0.3 seconds, so an _alphaRadio
    // of 0.8 gives an alpha near 0.24 at the end.
    _sprite->color.a *= _opacity * _alphaRadio;
}
