/*
 * Turns one movable part of a plane by the PlaneMotion above it. Recognition reads the part's type
 * and side from the node's name, SetUp takes the matching limits from a RudderAngle, and Update
 * eases the part towards a share of them. Recognition has to run before SetUp, because type and
 * side decide which limits are taken and with which sign. Brakes, upright rudders and level
 * surfaces each have their own method, and all of these end in Turn, which writes the angles to
 * the node.
 */
#include "game/battle/flight/effects/RudderAnimation.h"

#include "engine/core/Error.h"
#include "engine/maths/Maths.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/effects/PlaneRudderAngleDataMgr.h"
#include "game/common/RegexPools.h"

using namespace engine;

void RudderAnimation::Recognition() {
    const std::string& name = Object()->Name().Str();
    const auto is = [&name](const Regex& part) { return part.IsFoundIn(name); };
    // This ending settles the side for all parts but spoilers, which have their own patterns
    // below.
    IsLeft = name.ends_with("L");
    IsUp = false;
    if (is(RegexPools::SpoilerRegex)) {
        RudderType = ::RudderType::Spoiler;
        // A spoiler is a right one only if it matches the right pattern and not the left; with
        // neither, it counts as left.
        IsLeft = is(RegexPools::SpoilerLRegex) || !is(RegexPools::SpoilerRRegex);
        IsUp = !name.ends_with("X");
    } else if (is(RegexPools::WingQRegex)) {
        RudderType = ::RudderType::FrontHorizontalTrail;
    } else if (is(RegexPools::WingMRegex)) {
        RudderType = ::RudderType::Wing;
    } else if (is(RegexPools::TailHRegex)) {
        RudderType = ::RudderType::HorizontalTrail;
    } else {
        RudderType = is(RegexPools::TailVRegex) ? ::RudderType::VerticalTrail : ::RudderType::None;
    }
}

void RudderAnimation::OnCreated() {
    _motion = Object()->GetInParents<PlaneMotion>();
    _speedEffect = PlaneRudderAngleDataMgr::Inst()->speedDownEffect();
}

void RudderAnimation::SetUp(const RudderAngle& angle) {
    const auto take = [this](const StringFloatDictionary& angles) {
        const auto wing = angles.find("Wing"), tail = angles.find("Tail");
        if (wing == angles.end() || tail == angles.end())
            throw Error("RudderAngleData lacks angles for " + Object()->Name().Str());
        // Left and right turn in opposite ways to roll the plane: 24 becomes -24 on the left and
        // stays 24 on the right. The "Tail" angle has the same sign on both sides, so they pitch
        // together.
        _maxRotateAngleWing = wing->second * (IsLeft ? -1 : 1);
        _maxRotateAngleTail = tail->second;
    };
    switch (RudderType) {
        case ::RudderType::Spoiler:
            return SetUpSpoiler(angle);
        case ::RudderType::VerticalTrail:
            _maxRotateAngleTail = angle.VerticalTrail;
            return;
        case ::RudderType::HorizontalTrail:
            return take(angle.HorizontalTrail);
        case ::RudderType::Wing:
            return take(angle.Wing);
        case ::RudderType::FrontHorizontalTrail:
            take(angle.FrontHorizontalTrail);
            // Surfaces in front of the wing tilt against those at the tail for the same stick.
            _maxRotateAngleTail = -_maxRotateAngleTail;
            return;
        case ::RudderType::None:
            return;
    }
}

void RudderAnimation::SetUpSpoiler(const RudderAngle& angle) {
    // The order matters: the entry for the brake's own direction comes second and replaces the
    // general one. If neither exists, _speedDownAngle keeps its value. The signs mirror the angle,
    // so {55, 0, 0} becomes {-55, 0, 0} for a brake that opens downwards.
    for (const char* which : {"Angle", IsUp ? "Angle_Up" : "Angle_Down"})
        if (const auto found = angle.Spoiler.find(which); found != angle.Spoiler.end())
            _speedDownAngle = found->second * Vector3(IsUp ? 1 : -1, IsLeft ? 1 : -1, 1);
}

void RudderAnimation::Update() {
    if (!_motion) return;
    switch (RudderType) {
        case ::RudderType::Spoiler:
            return OpenInWind();
        case ::RudderType::VerticalTrail:
            return Steer();
        case ::RudderType::HorizontalTrail:
        case ::RudderType::Wing:
        case ::RudderType::FrontHorizontalTrail:
            return Lift();
        case ::RudderType::None:
            return;
    }
}

void RudderAnimation::OpenInWind() {
    const bool opens = _speedEffect && _motion->speedStatus == SpeedStatus::SpeedDown;
    // A brake opens a little faster than it closes, with 0.12 against 0.2 seconds.
    _angleSpoiler = Vector3::SmoothDamp(_angleSpoiler, opens ? _speedDownAngle : Vector3(),
                                        _velocitySpeedDown, opens ? 0.12f : 0.2f, Time::Delta());
    Turn(_angleSpoiler);
}

void RudderAnimation::Steer() {
    // With the stick fully right and a limit of 22, the target is -22 degrees.
    _angleTail = SmoothDampAngle(_angleTail, -_motion->stick.x * _maxRotateAngleTail, _velocityTrail, 0.5f,
                                 Time::Delta());
    Turn({0, _angleTail, 0});
}

void RudderAnimation::Lift() {
    _angleWing = SmoothDampAngle(_angleWing, _motion->stick.x * _maxRotateAngleWing, _velocityWing, 0.5f,
                                 Time::Delta());
    _angleTail = SmoothDampAngle(_angleTail, -_motion->stick.y * _maxRotateAngleTail, _velocityTrail, 0.25f,
                                 Time::Delta());
    // Roll and pitch share one axis and add up. With limits of 24 and 8 and both stick axes at 1,
    // the left side goes to -8 - 24 = -32 degrees and the right side to -8 + 24 = 16.
    Turn({_angleTail + _angleWing, 0, 0});
}

void RudderAnimation::Turn(const Vector3& angles) {
    constexpr float Seen = 0.05f;  // degrees; smaller changes can't be seen
    // The comparison is with the angles last written, not with those of the last frame, so slow
    // movement adds up until it shows: two steps of 0.03 degrees lead to one write of 0.06.
    if ((angles - _angles).SquaredLength() < Seen * Seen) return;
    _angles = angles;
    Object()->SetLocalAngles(angles);
}

void RudderAnimation::OnDisabled() {
    _velocitySpeedDown = {};
    _velocityTrail = _velocityWing = 0;
    // This has to match the angles given to the node below, or Turn could later skip a change that
    // is needed.
    _angles = {};
    Object()->SetLocalAngles({});
}
