/*
 * Flies one plane frame by frame in place of its AIControl, whose entity it goes on using for
 * aiming. TakeOver must run before the first Update, which uses the plane and pilot stored there.
 * With a target, Update first records a sight, then lets both weapons decide, and finally turns
 * and moves the plane.
 */
#include "tests/pilots/AveragePlayer.h"

#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/battle/pilots/AIControl.h"
#include "game/battle/pilots/AIPlaneAttrMgr.h"
#include "game/battle/pilots/states/TargetNullStateSingle.h"
#include "game/battle/pilots/tactics/AIUtilities.h"
#include "game/battle/units/PropertyCfg.h"

using namespace engine;

void AveragePlayer::TakeOver(AIPlaneAction* plane, int grade) {
    AIControl* control = plane->Object()->Get<AIControl>();
    control->SetEnabled(false);
    _plane = plane;
    _pilot = control->Entity();

    const AIPlaneAttr& rival = AIPlaneAttrMgr::Inst()->GetAttr(grade);
    PlaneAttrCalc owned;
    owned.SetPlane(rival.PlaneCodeList.front());
    // Integer division raises the level once in four grades: grades 1 to 3 give level 1, grade 4
    // gives 2, and grade 39 gives 10.
    owned.SetPlaneLevel(1 + grade / 4);
    const auto properties =
        PropertyCfg::ConfigPlane(owned, "M" + ToText(rival.MissileID), "C" + ToText(rival.CannonID));
    plane->UpdateUnitProperty(properties.plane);
    plane->UpdateMissileProperty(properties.missile);
    plane->UpdateCannonProperty(properties.cannon);
}

void AveragePlayer::Update() {
    SceneObject* target = TargetNullStateSingle::GetTarget(Object(), _plane->UnitManager);
    _pilot->SettargetTransform(target);
    _plane->target = target;
    // FireMissile dereferences the target, and FireCannon needs the sight that Look has just
    // added. Without a target the old sights stay, so Fly keeps turning towards the last known
    // aim.
    if (target) {
        Look();
        FireCannon();
        FireMissile();
    }
    Fly();
}

void AveragePlayer::Look() {
    // The front becomes the newest sight that is at least this old. At 10.00, with sights from
    // 9.70, 9.74 and 9.78, the first is dropped and 9.74 stays.
    constexpr double Delay = 0.25;
    _seen.push_back({Time::Now(), AIUtilities::RotationToPredicted(_pilot)});
    while (_seen.size() > 1 && _seen[1].time <= Time::Now() - Delay) _seen.pop_front();
}

void AveragePlayer::Fly() const {
    const PlaneProperty& plane = *_plane->PlaneProperty;
    if (!_seen.empty()) AIUtilities::setRotateDirection_new2(_pilot, _seen.front().aim, plane.RotateSpeed);
    Object()->Move({0, 0, plane.NowSpeed * Time::Delta()});
}

/// Fires for a second, and then watches for a second, so that the cannon never gets too hot.
void AveragePlayer::FireCannon() {
    constexpr double Burst = 1, Pause = 1;
    constexpr float Aimed = 4;
    const CannonProperty& cannon = *_plane->CannonProperty;
    const bool isAimed = AIUtilities::GetDisToTarget(_pilot) < cannon.Distance() &&
                         Quaternion::Angle(Object()->Rotation(), _seen.front().aim) < Aimed;
    // Aim matters for starting a burst, not for continuing it. The next one can start more than
    // two seconds after the last start.
    if (isAimed && Time::Now() > _burstStart + Burst + Pause) _burstStart = Time::Now();
    if (Time::Now() <= _burstStart + Burst && _cannonRhythm.IsDue(cannon.SparkInterval)) _plane->CannonFire();
}

void AveragePlayer::FireMissile() {
    constexpr float View = 30;
    const MissileProperty& missile = *_plane->MissileProperty;
    const Vector3 way = _pilot->targetTransform()->Position() - Object()->Position();
    const bool isSeen =
        way.Length() < missile.LockDistance() && Vector3::Angle(Object()->Forward(), way) < View;
    // One frame out of view or out of range loses the whole lock.
    _lockedFor = isSeen ? _lockedFor + Time::Delta() : 0;
    if (_lockedFor < missile.LockTime || Time::Now() < _lastMissile + missile.ReloadTime) return;
    _lastMissile = Time::Now();
    _lockedFor = 0;
    _plane->MissileFire();
}
