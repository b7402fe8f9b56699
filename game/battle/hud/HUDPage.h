#pragma once

#include "game/battle/hud/BulletHoleControl.h"
#include "game/battle/hud/OutEnergyAnimation.h"
#include "game/battle/net/RoomTable.h"
#include "game/ui/binding/Property.h"
#include "game/ui/gestures/PresentSwipeGesture.h"
#include "game/ui/pages/AbstractPage.h"

class PlayerPlaneAction;
class SpeedControl;
class TouchJoyStick;
struct Hit;

/// The page over the battle: it shows what the pilot has to know at a glance, and has the buttons with which
/// he flies and fires.
class HUDPage : public AbstractPage {
public:
    // What the page's elements show. Shares go from 0 to 1.
    UIBinding::FloatProperty HPProgress;
    UIBinding::FloatProperty EnergyProgress;
    UIBinding::ColorProperty EnergyBarColor;
    UIBinding::IntProperty Speed;
    UIBinding::IntProperty Height;
    UIBinding::BoolProperty IsAboutToCrash;  // into land or sea, unless he steers away
    UIBinding::FloatProperty CannonHeatBarVal;
    UIBinding::BoolProperty IsMissileReady;
    UIBinding::Property<engine::Text> CannonLeftAmount;
    UIBinding::Property<engine::Text> MissileLeftAmount;
    UIBinding::BoolProperty IsWatching;    // the player is out while his side fights on
    UIBinding::BoolProperty IsControlPad;  // the player steers with the stick, and does not tilt the device
    // Whether these buttons are held down by a tap.
    UIBinding::BoolProperty InSpeedUp;
    UIBinding::BoolProperty InSpeedDown;
    UIBinding::BoolProperty HasScorePage;  // whether there are other players to compare oneself with
    // Which controls there are. The first flight shows each one when its lesson comes.
    UIBinding::BoolProperty HasPause;
    UIBinding::BoolProperty HasStatus;
    UIBinding::BoolProperty HasStick;
    UIBinding::BoolProperty HasSpeedLeft;   // for players who tilt the device
    UIBinding::BoolProperty HasSpeedRight;  // for those with the stick
    UIBinding::BoolProperty HasCannon;
    UIBinding::BoolProperty HasMissile;

    engine::Ref<::TouchJoyStick> TouchJoyStick;
    engine::Ref<::OutEnergyAnimation> OutEnergyAnimation;
    engine::Ref<BulletHoleControl> CannonDamageEffect;
    engine::Ref<engine::SceneObject> CannonBtn;
    engine::Ref<engine::SceneObject> SpeedUpBtn;
    engine::Ref<engine::SceneObject> SpeedDownBtn;
    /// Thumbs and keys may hold these while there is no plane to fly.
    std::vector<engine::Ref<engine::SceneObject>> HeldButtons;

    // These buttons act as long as they are held.
    void SpeedUpPress();
    void SpeedUpRelease();
    void SpeedDownPress();
    void SpeedDownRelease();
    void CannonPress();
    void CannonRelease();
    // These buttons are tapped.
    void ClickSpeedUp();
    void ClickSpeedDown();
    void ClickMissileFire();
    void ClickPause();
    void ClickFightStatus();

    void Update() override;
    /// Pauses the battle when the player is called away.
    void OnApplicationPause(bool paused) override;

protected:
    void OnCreate() override;
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void Pause();
    engine::Routine PauseOnceLoaded();
    void ToggleHUD(bool isShown);
    void UnitDecreaseHP(const RoomTable& table);
    void TellCritHit(const Hit& hit);
    void FeelHit(const Hit& hit);
    engine::Routine ShowTexts();
    void SoundCrashAlarm();
    void ShowControls();
    void ShowPlane();
    void ShowNoPlane();

    /// Whether there is a plane, and the first entrance has begun.
    bool CanCommand() const;
    bool CanFly() const;
    /// What the player holds when he can fly again acts at once.
    void TakeHeldButtons();
    SpeedControl& Speeds() const;
    void ReleaseSpeed();
    void EndTaps();

    void OnPresentSwipeEvt(PresentSwipeGesture* gesture);
    void OnTapEvt(engine::TapGesture* gesture);
    bool IsMeant(const PresentSwipeGesture& gesture) const;
    void WarnEnergyNotEnough();

    engine::Ref<PlayerPlaneAction> _planeAction;
    double _nextCrashAlarm = 0;
    bool _couldFly = false;  // in the last frame
};
