/*
 * Stands between the player and his plane during the battle. Update fetches the plane, copies its
 * state into the values that the page shows, decides which controls are there and lets held
 * buttons take effect. A slower routine adds the ammunition and the crash alarm. Commands go the
 * other way: buttons and swipes must pass CanFly, CanCommand or IsMeant before they reach the
 * plane, its speed control or the aerobatics. Both ways share _planeAction, which can be null, so
 * these checks also guard its use.
 */
#include "game/battle/hud/HUDPage.h"

#include <algorithm>
#include <cmath>

#include "engine/input/Input.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Selection.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/flight/CrashForecast.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/flight/TouchJoyStick.h"
#include "game/battle/flight/aerobatics/FightOperateController.h"
#include "game/battle/flight/effects/ShakeType.h"
#include "game/battle/hud/TextManager.h"
#include "game/battle/hud/TipMsgMgr.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightFinishPageController.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/Hit.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeEx.h"
#include "game/config/EtcParam.h"
#include "game/config/UtilArgs.h"
#include "game/display/LocalizeUtils.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/gestures/ExtGestures.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

constexpr Color NormalEnergyBarColor = Color32{255, 212, 94};
constexpr Color ShortageEnergyBarColor = Color32{202, 63, 0};

/// Steps of ten can be read at a glance.
int ToTens(float value) { return static_cast<int>(std::nearbyint(value / 10)) * 10; }

/// Where the display says 0: at the sea or, in the desert, at the lakes in the deep craters.
float LowestGround() { return Photon::GameRoomMgr::Inst()->TerrainName == TerrainName::HM ? -217 : 0; }

// Diagonals count as sideways, so a roll need not be swiped exactly level. A direction not listed
// gives None, which the swipe handler drops.
AerobaticType ManoeuvreOf(SwipeDirection direction) {
    using enum SwipeDirection;
    switch (direction) {
        case Left:
        case UpperLeft:
        case LowerLeft:
            return AerobaticType::RollLeft;
        case Right:
        case UpperRight:
        case LowerRight:
            return AerobaticType::RollRight;
        case Up:
            return AerobaticType::Climbout;
        case Down:
            return AerobaticType::FlipFlop;
        default:
            return AerobaticType::None;
    }
}

// Both rolls cost the same. None would get the price of a roll too, so callers must sort it out
// before.
int EnergyOf(AerobaticType manoeuvre) {
    const UtilArgs* args = UtilArgs::Inst();
    if (manoeuvre == AerobaticType::Climbout) return args->ClimboutConsumption;
    if (manoeuvre == AerobaticType::FlipFlop) return args->FlipFlopConsumption;
    return args->HoriRollConsumption;
}

float CheapestManoeuvre() {
    using enum AerobaticType;
    // RollLeft stands for both rolls.
    return static_cast<float>(std::min({EnergyOf(Climbout), EnergyOf(FlipFlop), EnergyOf(RollLeft)}));
}

void Command(AerobaticType manoeuvre, bool isHorizontalLeft) {
    auto* commands = FightOperateController::Inst();
    switch (manoeuvre) {
        case AerobaticType::Climbout:
            return commands->Climbout(isHorizontalLeft);
        case AerobaticType::FlipFlop:
            return commands->BackRoll(true);
        case AerobaticType::RollLeft:
            return commands->HoriRollLeft();
        case AerobaticType::RollRight:
            return commands->HoriRollRight();
        case AerobaticType::None:
            return;
    }
}

}  // namespace

void HUDPage::OnCreate() {
    // This message can be what brings the page in, so it has to be heard before OnBringIn runs.
    Listen(MessengerName::MSG_ToggleHUD, &HUDPage::ToggleHUD);
    Listen(*ExtGestures::OnPresentSwipeEvt, &HUDPage::OnPresentSwipeEvt);
    Listen(*ExtGestures::OnTapEvt, &HUDPage::OnTapEvt);
}

void HUDPage::OnBringIn() {
    Listen(MessengerName::MSG_UnitDecreaseHP, &HUDPage::UnitDecreaseHP);
    HasScorePage = Photon::GameRoomMgr::Inst()->IsPVPOrCLGMode();
    StartRoutine(ShowTexts());
}

void HUDPage::OnDismiss() {
    // Lets TakeHeldButtons press held buttons again when the page is back. The speed and the
    // cannon are let go below, as the page may vanish under a finger.
    _couldFly = false;
    if (!_planeAction) return;
    ReleaseSpeed();
    _planeAction->CannonPress(false);
}

void HUDPage::ToggleHUD(bool isShown) {
    // In the first flight a lesson may wait for a control while the next plane comes.
    if (isShown || TutorialController::Exist())
        PageMgr::ShowBasePage(PageName());
    else
        PageMgr::Hide(PageName());
}

void HUDPage::UnitDecreaseHP(const RoomTable& table) {
    if (!_planeAction) return;
    const Hit hit = Hit::Read(table);
    if (hit.AttackerActorNr == _planeAction->ActorNr) TellCritHit(hit);
    if (hit.ActorNr == _planeAction->ActorNr) FeelHit(hit);
}

void HUDPage::TellCritHit(const Hit& hit) {
    // A hit that carries no multiplier counts as 1 and shows nothing, while 1.5 is shown and
    // counted as critical.
    const float multiplier = hit.X2Damage.value_or(1);
    if (multiplier <= 1) return;
    TextManager::Inst()->ShowX2damange(LanguageManager::GetValue("Damage", multiplier));
    BattleEventsCollector::Inst()->CritHit();
}

/// Shows and sounds what hits the pilot's plane.
void HUDPage::FeelHit(const Hit& hit) {
    const DamageSource source = hit.DamageSource;
    if (source == DamageSource::Cannon) {
        CannonDamageEffect->ShowBulletHole();
        Messenger::Broadcast(MessengerName::MSG_ShakeCameraBegin, ShakeType::ShootByCannon);
    }
    if (source == DamageSource::Missile)
        Messenger::Broadcast(MessengerName::MSG_ShakeCameraBegin, ShakeType::ShootByMissile);
}

/// Shows what need not be exact in every frame.
Routine HUDPage::ShowTexts() {
    // The wait is in the loop's own step, so that the continue below waits as well. Inside the
    // body it would be skipped without a plane, and the loop would never give back control.
    for (;; co_await Seconds(0.1f)) {
        // CanFly has to come first, as it makes sure that there is a plane to look at.
        IsAboutToCrash = CanFly() && CrashForecast::WillCrash(*_planeAction);
        if (IsAboutToCrash) SoundCrashAlarm();
        if (!_planeAction) continue;
        const auto amountOf = [](const auto& weapon) {
            if (TutorialController::Exist()) return LocalizeUtils::GetInfinity();
            return LocalizeUtils::DisplayWeaponAmount(weapon->WeaponName, weapon->Count);
        };
        CannonLeftAmount = amountOf(_planeAction->CannonProperty);
        MissileLeftAmount = amountOf(_planeAction->MissileProperty);
    }
}

void HUDPage::SoundCrashAlarm() {
    constexpr float Interval = 0.8f;
    // The routine calls this every 0.1 seconds while a crash threatens, and only one call in 0.8
    // seconds gets through.
    if (Time::Now() < _nextCrashAlarm) return;
    _nextCrashAlarm = Time::Now() + Interval;
    UnitsAudioHelper::PlayeUIClip("GroundAhead");
}

void HUDPage::Update() {
    const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    // The cast is unchecked, so the player's unit must carry a PlayerPlaneAction.
    if (player) _planeAction = static_cast<PlayerPlaneAction*>(player->Action.Get());
    _planeAction ? ShowPlane() : ShowNoPlane();
    IsWatching = Photon::BattlefieldMgr::Exist() && Photon::BattlefieldMgr::Inst()->IsInWatching();

    const bool isControlPad = ProfileMgr::LocalUserProfile().IsControlPad();
    // The other controls have other buttons under his thumbs.
    if (isControlPad != IsControlPad) ReleaseSpeed();
    IsControlPad = isControlPad;
    ShowControls();
    TakeHeldButtons();
}

void HUDPage::ShowControls() {
    using enum FightTutorialState;
    const bool isLesson = TutorialController::Exist();
    const bool isSteeringChosen = TutorialController::IsOpen(c01_SelectGravityMode);
    // In a lesson this button opens the calibration, which is of use only once the steering is
    // chosen, and neither with the stick nor with a keyboard.
    HasPause = !isLesson || (isSteeringChosen && !IsControlPad && !Input::HasKeyboard());
    HasStatus = !isLesson;
    HasStick = isSteeringChosen && IsControlPad;
    HasSpeedLeft = !isLesson && !IsControlPad;
    HasSpeedRight = !isLesson && IsControlPad;
    HasCannon = TutorialController::IsOpen(e08_FireCannon);
    HasMissile = TutorialController::IsOpen(e07_FireMissile);
}

void HUDPage::ShowPlane() {
    const PlayerPlaneAction& plane = *_planeAction;
    const bool isAlive = plane.IsAlive();
    // The entry animation moves the plane itself, so the normal speed is shown meanwhile.
    // Afterwards SpeedOnDeck, if set, goes before the plane's own speed.
    const float speed = EnterAnimMgr::IsPlayingNow()
                            ? plane.PlaneProperty->NormalSpeed
                            : plane.ExeOrder()->SpeedOnDeck.value_or(plane.GetSpeed());
    Speed = isAlive ? ToTens(speed * EtcParam::Inst()->planeSpeedDisplayScale) : 0;
    // On the HM terrain a plane at y = 83 is 300 above the lowest ground and shows 100; elsewhere
    // it shows 100 at y = 300.
    Height = isAlive ? ToTens((plane.Keeper->Model->Position().y - LowestGround()) / 3) : 0;
    HPProgress = plane.GetHpProgress();
    EnergyProgress = plane.GetEnergyProgress();
    // The bar changes its colour when the energy is too low for even the cheapest manoeuvre.
    const bool canDoOne = plane.IsEnoughEnergyForSpecialMove(CheapestManoeuvre());
    EnergyBarColor = canDoOne ? NormalEnergyBarColor : ShortageEnergyBarColor;
    CannonHeatBarVal = isAlive ? plane.GetCannonProgress() : 0;
    // A dead plane counts as ready here, but ClickMissileFire still refuses to fire, through
    // CanFly.
    IsMissileReady = !isAlive || plane.IsMissileReady();

    if (!isAlive) InSpeedDown = false;
    if (!isAlive || !plane.IsSpeedUp()) InSpeedUp = false;  // the boost also ends when the energy is used up
}

/// In the first flight the page stays while the next plane comes.
void HUDPage::ShowNoPlane() {
    Speed = Height = 0;
    HPProgress = EnergyProgress = CannonHeatBarVal = 0;
}

// Weaker than CanFly: once the entry animation has been played, this also holds for a dead plane
// and during a later animation. Releases ask only this, so that letting go of a button still works
// when pressing it would not.
bool HUDPage::CanCommand() const {
    return _planeAction && EnterAnimMgr::Exist() && EnterAnimMgr::Inst()->WasPlayedOnce;
}

bool HUDPage::CanFly() const {
    return CanCommand() && _planeAction->IsAlive() && !EnterAnimMgr::IsPlayingNow();
}

void HUDPage::TakeHeldButtons() {
    const bool canFly = CanFly();
    // Goes on only in the frame in which flying becomes possible. Presses made earlier were
    // refused by CanFly, so buttons still held are pressed again now. The exchange stores the new
    // state in any case, which keeps this from repeating in the next frame.
    if (std::exchange(_couldFly, canFly) || !canFly) return;
    for (const auto& button : HeldButtons) Pointers::PressAgain(button);
}

// Follows the plane without a check, so callers must know that there is one.
SpeedControl& HUDPage::Speeds() const { return *_planeAction->ExeOrder()->speedControl; }

// Resets the speed control and the two flags together, or a button would look switched on with
// nothing behind it.
void HUDPage::ReleaseSpeed() {
    if (!_planeAction) return;
    Speeds().SpeedUpAction(false);
    Speeds().SpeedDownAction(false);
    InSpeedUp = InSpeedDown = false;
}

/// Beside the stick, what a tap has switched on ends when a key is held.
void HUDPage::EndTaps() {
    if (InSpeedUp || InSpeedDown) ReleaseSpeed();
}

void HUDPage::SpeedUpPress() {
    if (!CanFly() || _planeAction->GetEnergyProgress() <= 0.01f) return;
    // Must come before the new press, since ReleaseSpeed would cancel that as well.
    EndTaps();
    Speeds().SpeedUpAction(true);
}
void HUDPage::SpeedUpRelease() {
    // While something else still holds the button, this release does not end the boost.
    if (CanCommand() && !Pointers::IsHeld(SpeedUpBtn)) Speeds().SpeedUpAction(false);
}
void HUDPage::SpeedDownPress() {
    if (!CanFly()) return;
    EndTaps();
    Speeds().SpeedDownAction(true);
}
void HUDPage::SpeedDownRelease() {
    if (CanCommand() && !Pointers::IsHeld(SpeedDownBtn)) Speeds().SpeedDownAction(false);
}

// Each click switches the boost on or off. Switching on takes more than a tenth of the energy,
// switching off takes none. Braking ends in either case, even when the boost is then refused.
void HUDPage::ClickSpeedUp() {
    if (!CanFly()) return;
    Speeds().SpeedDownAction(false);
    InSpeedDown = false;
    if (!InSpeedUp && _planeAction->GetEnergyProgress() <= 0.1f) return;
    InSpeedUp = !InSpeedUp;
    Speeds().SpeedUpAction(InSpeedUp);
}

// Mirrors ClickSpeedUp, but braking has no energy limit.
void HUDPage::ClickSpeedDown() {
    if (!CanFly()) return;
    Speeds().SpeedUpAction(false);
    InSpeedUp = false;
    InSpeedDown = !InSpeedDown;
    Speeds().SpeedDownAction(InSpeedDown);
}

void HUDPage::CannonPress() {
    if (!CanFly()) return;
    // A full heat bar adds the reload sound, yet the press is passed on to the plane all the same.
    if (_planeAction->GetCannonProgress() >= 1) UnitsAudioHelper::PlayeUIClip("Cannon_reload");
    _planeAction->CannonPress(true);
}
void HUDPage::CannonRelease() {
    if (CanCommand() && !Pointers::IsHeld(CannonBtn)) _planeAction->CannonPress(false);
}

void HUDPage::ClickMissileFire() {
    if (!CanFly()) return;
    if (_planeAction->IsMissileReady())
        _planeAction->MissileFire();
    else
        UnitsAudioHelper::PlayeUIClip("Missile_reload");
}

/// In the first flight the button is for a player who holds his device differently now.
void HUDPage::ClickPause() {
    if (!TutorialController::Exist()) return Pause();
    // While the lesson is at c02_Calibrate, the button does nothing.
    if (TutorialController::CurFTState() != FightTutorialState::c02_Calibrate)
        PageMgr::ShowPopPage("PopPage_CalibratePage");
}

/// Who only watches has nothing to pause, but may leave.
void HUDPage::Pause() {
    // Checked here and not at the button, because OnApplicationPause comes this way too. A game
    // that is already paused gets no second page.
    if (BattleManager::IsGameOver() || TimeEx::IsPaused()) return;
    if (IsWatching) return void(FightFinishPageController::ShowWatchingPage());
    PageMgr::ShowPopPage("PopPage_PausePage");
}

void HUDPage::ClickFightStatus() { PageMgr::ShowPopPage("PopPage_ScorePage"); }

void HUDPage::OnApplicationPause(bool paused) {
    // Coming back to the app changes nothing here, so a pause page opened on leaving stays.
    if (!paused) return;
    Scenes::IsLoaded("Level3") ? void(StartRoutine(PauseOnceLoaded())) : Pause();
}

/// The loading goes on with the game's time: a pause would stop it, under a page that covers the pause. So
/// would the first pages of the battle, which come with the plane.
Routine HUDPage::PauseOnceLoaded() {
    // Who watches may have no plane, so either one ends the wait. Pause then checks again whether
    // the game is over or already paused.
    co_await Until([this] { return !Scenes::IsLoaded("Level3") && (_planeAction || IsWatching); });
    Pause();
}

void HUDPage::OnPresentSwipeEvt(PresentSwipeGesture* gesture) {
    const AerobaticType manoeuvre = ManoeuvreOf(gesture->Direction);
    // None has to be dropped before EnergyOf would price it as a roll. IsMeant also makes sure of
    // the living plane that the lines below use without a check.
    if (manoeuvre == AerobaticType::None || !IsMeant(*gesture) ||
        !FightOperateController::IsAerobaticOpenInTutorial(manoeuvre))
        return;
    if (_planeAction->CanDoSpecialMove(EnergyOf(manoeuvre)))
        Command(manoeuvre, gesture->SubHorizDirection == SwipeDirection::Left);
    else
        WarnEnergyNotEnough();
}

/// Whether the swipe is a command for the plane, which can follow it now. The mouse fires instead.
bool HUDPage::IsMeant(const PresentSwipeGesture& gesture) const {
    if (gesture.OwnFinger() == InputEvent::Mouse) return false;
    if (BattleManager::IsGameOver() || TimeEx::IsPaused() || EnterAnimMgr::IsPlayingNow()) return false;
    if (!_planeAction || !_planeAction->IsAlive()) return false;
    if (_planeAction->IsAerobatic() || !_planeAction->ExeOrder()->IsPlayerFlying) return false;
    // A swipe that starts on an element of the page belongs to that element.
    if (HitTester::Find(gesture.InitPosition)) return false;
    // With the control pad, swipes from the stick's area are steering and not commands.
    return !IsControlPad || !TouchJoyStick->RestrictRect.Contains(gesture.InitPosition);
}

/// A tap lets a player leave who only watches. The second one of a double tap was meant for the page before.
void HUDPage::OnTapEvt(TapGesture* gesture) {
    if (IsWatching && !BattleManager::IsGameOver() && Shown() && !Selection::Current() &&
        !Input::IsTappingFast())
        FightFinishPageController::ShowWatchingPage();
}

void HUDPage::WarnEnergyNotEnough() {
    // The running animation serves as a lock: repeated swipes without energy bring no second
    // message or sound until it ends.
    if (OutEnergyAnimation->IsPlaying()) return;
    TipMsgMgr::PopTxtMsg(LanguageManager::GetValue("OutOfEnergy"), {.sustain = 2, .fadeout = 2});
    UnitsAudioHelper::PlayeUIClip("SpecialMoveBlock");
    OutEnergyAnimation->Play();
}
