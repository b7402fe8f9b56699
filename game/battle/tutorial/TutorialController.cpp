/*
 * Runs the first flight as a chain of lessons. EnterState opens one from its row in the table: it
 * resets the progress, shows sign and text, and starts a timer if the row has seconds.
 * CompleteState ends it, called by that timer, a tap, a closed page, steering held long enough in
 * Update, or through Complete after a manoeuvre; Next then picks the lesson to follow. These paths
 * share _lesson and _isDone. The planes are created here too, and losing one does not change the
 * lesson.
 */
#include "game/battle/tutorial/TutorialController.h"

#include <algorithm>
#include <optional>

#include "engine/input/Input.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/analytics/GameAnalysis.h"
#include "game/battle/flight/ControlInputMgr.h"
#include "game/battle/missions/FightFinishPageController.h"
#include "game/battle/missions/FightTimeMgr.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/BirthPointMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/display/LocalizeUtils.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/FadeControl.h"
#include "game/weapons/CannonRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"

using namespace engine;
using enum FightTutorialState;
using enum TutorialHint;

namespace {

constexpr const char* GuideDialog = "BattlefieldGuideDialog";
/// Where planes appear at least: above the rocks in the sea, and with room for a beginner's mistakes.
constexpr float SafeHeight = 400;

struct Lesson {
    FightTutorialState state;
    std::optional<TutorialHint> text;  // what the instructor says
    /// When there is only something to read, the next lesson follows after so many seconds, or a tap.
    float seconds = 0;
    /// The sign of HUDTutorialPage_UGUI that shows what to do.
    const char* sign = nullptr;
    const char* step = nullptr;  // its name in the statistics, when it is counted
};

// The order matters: unless Next decides otherwise, the row below is the next lesson. A state
// without a row, such as b02_ConfirmChooseControl, must not be entered.
constexpr Lesson Lessons[] = {{a00_Init, {}, 3, nullptr, "欢迎新飞行员等提示信息"},
                              {a01_Welcome, welcomeFight, 4},
                              {a02_FollowMe, letsTrain, 4},
                              {a03_IntroPlane, introPlane, 4},
                              {b01_ChooseControl, {}},
                              {c01_SelectGravityMode, acceSelected, 3, nullptr, "选择重力感应"},
                              {c02_Calibrate, calibrateStart, 5, nullptr, "完成校准"},
                              {c03_CalibrateComplete, calibrateCompleted, 5},
                              {c04_LeftTilt, leftTilt, 0, "LeftTilt", "左倾设备向左飞"},
                              {c05_RightTilt, rightTilt, 0, "RightTilt", "右倾设备向右飞"},
                              {d01_SelectControlPadMode, joystickSelected, 3, nullptr, "选择虚拟摇杆"},
                              {d02_FlyToLeft, joystickLeft, 0, "StickLeft", "左滑手柄向左飞"},
                              {d03_FlyToRight, joystickRight, 0, "StickRight", "右滑手柄向右飞"},
                              {d04_FlyUpOrDown, joystickUpOrDown, 0, "StickUp", "上滑手柄向上飞"},
                              {d05_FlyComplete, tiltCompleted, 3},
                              {e01_IntroRoll, rollIntro, 4.5f},
                              {e02_LeftRoll, leftRoll, 0, "SwipeLeft", "向左横滚机动"},
                              {e03_RightRoll, rightRoll, 0, "SwipeRight", "向右横滚机动"},
                              {e04_RollComplete, horiRollCompleted, 5},
                              {e05_FlipFlop, backflip, 0, "SwipeDown", "向下后滚翻"},
                              {e06_FlipFlopComplete, introWeaponSys, 4.5f},
                              {e07_FireMissile, fireMissile, 0, "FireMissile", "发射导弹"},
                              {e08_FireCannon, fireCannon, 0, "FireCannon", "发射机炮"},
                              {e09_FireWeaponComplete, startRealCombat, 4.5f},
                              {e10_FindEnemy, followRadar},
                              {e11_DestroyEnemyComplete, enemyKilled, 4.5f, nullptr, "击落敌机"},
                              {e12_ComeBackToHangar, returnToHangar}};

// The state must have a row, since the result of the search is used directly.
const Lesson& LessonOf(FightTutorialState state) {
    return *std::ranges::find(Lessons, state, &Lesson::state);
}

bool IsControlPad() { return ProfileMgr::LocalUserProfile().IsControlPad(); }

}  // namespace

void TutorialController::LearnHowToFight() {
    UserProfile::TakeSnapshot();
    GameSetupParam flight(GameMode::TUTORIAL);
    flight.TerrainName = TerrainName::HY;
    flight.SetPlane(TutorialMgr::GetTutorialPlane());
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(flight);
}

// Ties each manoeuvre to the lesson that teaches it. Climbing out has none of its own and goes by
// the lesson after the backflip.
bool TutorialController::IsAerobaticOpen(AerobaticType type) {
    switch (type) {
        case AerobaticType::RollLeft:
            return IsOpen(e02_LeftRoll);
        case AerobaticType::RollRight:
            return IsOpen(e03_RightRoll);
        case AerobaticType::FlipFlop:
            return IsOpen(e05_FlipFlop);
        case AerobaticType::Climbout:
            return IsOpen(e06_FlipFlopComplete);
        case AerobaticType::None:
            return false;
    }
    return false;
}

void TutorialController::Construct() {
    using namespace MessengerName;
    Listen(MSG_PlayerDestroy, &TutorialController::OnPlayerDestroy);
    Listen(MSG_AIDestroy, &TutorialController::OnAIDestroy);
    Listen(MSG_PlayerFireMissile, &TutorialController::OnPlayerFireMissile);
    Listen(MSG_PlayerFireCannon, &TutorialController::OnPlayerFireCannon);
    Listen(MSG_StartAerobatic, &TutorialController::OnStartAerobatic);
    Listen(MSG_Surrender, &TutorialController::OnTapReturnHangar);
    // Release ends this work again.
    TutorialMgr::Inst()->StartWork(TutorialStage::LearnFight);
}

/// However the battle ends, the hangar must not believe that the flight goes on.
void TutorialController::Release() { TutorialMgr::Inst()->StopWork(); }

/// The player may leave whenever he likes: the first flight counts as soon as it begins.
void TutorialController::Start() {
    FadeControl::Inst()->ToTransparent();
    CreatePlayerPlane();
    FightTimeMgr::Inst()->Timing();
    // Must be read before the next line completes the stage, or nobody would count as a newcomer.
    _isNewbie = !TutorialMgr::Inst()->IsComplete(TutorialStage::LearnFight);
    TutorialMgr::Inst()->CompleteStage(TutorialStage::LearnFight);
    _hud = dynamic_cast<HUDPage*>(PageMgr::GetPage("HUDPage"));
    // Needed before the first lesson is entered, because EnterState uses the overlay at once.
    _overlay = PageMgr::ShowPopPage<HUDTutorialPage_UGUI>();
    EnterState(a00_Init);
}

FightTutorialState TutorialController::Next() const {
    // Newcomers go through the whole welcome, a00 to a03; others leave it right after a00.
    const bool isWelcomed = _lesson == a03_IntroPlane || (_lesson == a00_Init && !_isNewbie);
    // Whoever has a keyboard from the start has nothing to choose: the same keys steer in any case.
    if (isWelcomed && Input::HasKeyboard() && IsControlPad()) return d02_FlyToLeft;
    // With a keyboard and tilt steering, a returning player skips both the choice and the
    // calibration. A newcomer in the same position still gets to choose.
    if (isWelcomed && Input::HasKeyboard() && !_isNewbie) return c04_LeftTilt;
    if (isWelcomed) return b01_ChooseControl;
    // Asked only now, after the page has closed, so that it follows what the player has just
    // chosen.
    if (_lesson == b01_ChooseControl)
        return IsControlPad() ? d01_SelectControlPadMode : c01_SelectGravityMode;
    // The rows below are the lessons for the stick, which a player who tilts must not get. Those
    // lessons run into e01_IntroRoll by themselves.
    if (_lesson == c05_RightTilt) return e01_IntroRoll;
    return (&LessonOf(_lesson) + 1)->state;
}

void TutorialController::EnterState(FightTutorialState state) {
    const Lesson& lesson = LessonOf(state);
    // A timer left from the lesson before would otherwise end this one too early.
    CancelCall({this, &TutorialController::CompleteState});
    // Set before Say, which looks up the current lesson.
    _lesson = state;
    _isDone = false;
    _tiltSustain = 0;
    // What earlier manoeuvres have used up is restored for the new lesson.
    RenewEnergy();
    _overlay->Clear();
    // Comes before Say, whose text depends on the keyboard state and the key that Warn stores.
    if (lesson.sign) _overlay->Warn(lesson.sign);
    if (lesson.text) Say(*lesson.text);
    if (lesson.seconds > 0) CallLater({this, &TutorialController::CompleteState}, lesson.seconds);
    if (state == c02_Calibrate) GA::GameAnalysis::GA_TutorialStep("进行校准", 1);
    // This lesson has neither seconds nor a sign: it goes on when the page is closed.
    if (state == b01_ChooseControl) LeaveTo("PopPage_ControlPage");
    if (state == e10_FindEnemy) {
        CreateNPC();
        // Complete cancels this call when a lesson is done.
        CallLater({this, &TutorialController::ShowWayToEnemy}, 2, 0.5f);
    }
}

void TutorialController::CompleteState() {
    // Calibration passes here twice. The first call sets _isDone and opens the page; closing the
    // page calls again, finds it set, and goes on to the next lesson.
    if (_lesson == c02_Calibrate && !std::exchange(_isDone, true)) return LeaveTo("PopPage_CalibratePage");
    // Still the lesson that ends, as EnterState has not yet changed it. Steps are counted for
    // newcomers only.
    if (_isNewbie && LessonOf(_lesson).step) GA::GameAnalysis::GA_TutorialStep(LessonOf(_lesson).step, 1);
    EnterState(Next());
}

void TutorialController::Complete(FightTutorialState lesson, float seconds) {
    // Reports for another lesson are ignored, and so are repeated ones: a second roll during the
    // wait does not start the wait anew. EnterState resets _isDone.
    if (_lesson != lesson || std::exchange(_isDone, true)) return;
    CancelCall({this, &TutorialController::ShowWayToEnemy});
    _overlay->Clear();
    CallLater({this, &TutorialController::CompleteState}, seconds);
}

/// The instructor is silent while a page covers him. However the page closes, the lesson is done.
void TutorialController::LeaveTo(const char* page) {
    // The text returns when the next lesson has something to say.
    PageMgr::Hide(GuideDialog);
    PageMgr::ShowPopPage(page)->Callback_OnFinishDismiss.Add({this, &TutorialController::CompleteState});
}

/// Where a sign shows how to do it, players with a keyboard hear of the key.
void TutorialController::Say(TutorialHint text) {
    using Action = Callable<void()>;
    const Lesson& lesson = LessonOf(_lesson);
    const bool isLast = _lesson == e12_ComeBackToHangar;
    // True only when the lesson has a sign, since only then has Warn set the key for this lesson.
    const bool isOfKey = lesson.sign && _overlay->HasKeyboard;
    PageMgr::ShowPopPage(
        GuideDialog,
        {{"msgTxt", isOfKey ? LanguageManager::GetValue("tKey_" + ToText(text), _overlay->Key.Value)
                            : LocalizeUtils::GetTutorialHint(text)},
         {"tapBgHandle", lesson.seconds > 0 ? Action(this, &TutorialController::CompleteState) : Action()},
         {"tapRightBtnHandle", isLast ? Action(this, &TutorialController::OnTapReturnHangar) : Action()},
         {"rightBtnTxt", LanguageManager::GetValue("HANGAR")}});
}

// ---- what the lessons ask for

void TutorialController::Update() {
    // Once a lesson is done its sign is gone, and there is nothing to renew.
    const bool isShown = !_isDone && LessonOf(_lesson).sign;
    // A keyboard that comes or goes changes both sign and text, so the lesson starts over and its
    // progress is lost. Finding the enemy has no sign, so this cannot create a second enemy.
    if (isShown && _overlay->HasKeyboard != Input::HasKeyboard()) EnterState(_lesson);
    const float reach = IsControlPad() ? 0.2f : 0.05f;  // of a stick, or some 3 degrees
    const float needed = IsControlPad() ? 3 : 2;
    // The time must be without a break: with the stick, 2.5 seconds and a short slip start again
    // from 0. While a crash threatens, the sum neither grows nor is lost.
    if (Steering() < reach)
        _tiltSustain = 0;
    else if (!_hud->IsAboutToCrash)  // nobody is praised on his way into the sea
        _tiltSustain += Time::Delta();
    // Entering the next lesson sets the sum to 0, so the line below then shows an empty bar.
    if (_tiltSustain > needed) CompleteState();
    _overlay->Progress = _tiltSustain / needed;
}

float TutorialController::Steering() const {
    // The result is positive when the player steers the way the lesson asks for, and negative the
    // other way, which counts as not steering. An x of -0.5 gives 0.5 when left is asked for, and
    // -0.5 when right is.
    const Vector2& steering = ControlInputMgr::Inst()->Output;
    switch (_lesson) {
        case c04_LeftTilt:
        case d02_FlyToLeft:
            return -steering.x;
        case c05_RightTilt:
        case d03_FlyToRight:
            return steering.x;
        case d04_FlyUpOrDown:
            // With keys only a negative y counts, since the sign names one key; without them both
            // directions do.
            return _overlay->HasKeyboard ? -steering.y : std::abs(steering.y);
        default:
            // Below any reach, so lessons that do not ask for steering never end through Update.
            return 0;
    }
}

void TutorialController::OnStartAerobatic(AerobaticType type, bool) {
    // Needs no check of the current lesson, because Complete ignores a manoeuvre out of its turn.
    if (type == AerobaticType::RollLeft) Complete(e02_LeftRoll, 4);
    if (type == AerobaticType::RollRight) Complete(e03_RightRoll, 4);
    if (type == AerobaticType::FlipFlop) Complete(e05_FlipFlop, 4);
}

// ---- the planes

void TutorialController::CreatePlayerPlane() {
    const auto* places = BirthPointMgr::Inst();
    const TerrainName terrain = Photon::GameRoomMgr::Inst()->TerrainName;
    Vector3 place = places->GetPlayerPoint(GameMode::TUTORIAL, terrain);
    // A point at 150 is raised to 400, while one at 900 stays.
    place.y = std::max(place.y, SafeHeight);
    Game::CloudContainer().CreatePlayerPlane(TutorialMgr::GetTutorialPlane(),
                                             CannonRecordMgr::Inst()->GetActiveWeaponTrim(),
                                             MissileRecordMgr::Inst()->GetActiveWeaponTrim(), place,
                                             places->GetPlayerAngle(GameMode::TUTORIAL, terrain), 1);
}

/// The enemy comes at the player's height, so that it is enough to turn.
void TutorialController::CreateNPC() {
    const Vector3 player = BattlefieldUnitsMgr::Inst()->PlayerPosition();
    UnitPos enemy(SpecificType::Planes, TutorialMgr::GetNPCLevel());
    enemy.position = BirthPointMgr::Inst()->GetAIPoint(player, GameMode::TUTORIAL, 1);
    enemy.position.y = std::max(player.y, SafeHeight);
    // Computed after the height is final, so that the enemy points straight at the player.
    enemy.angle = Quaternion::LookRotation(player - enemy.position).EulerAngles();
    Game::CloudContainer().CreateUnit(enemy);
}

/// Shows where to turn, and to fire once the enemy is ahead.
void TutorialController::ShowWayToEnemy() {
    constexpr float Ahead = 15;  // degrees
    const auto& enemies = BattlefieldUnitsMgr::Inst()->GetOtherUnits();
    const SceneObject* plane = BattlefieldUnitsMgr::Inst()->Player();
    // Without an enemy or a plane of one's own there is no direction to show.
    if (enemies.empty() || !plane) return _overlay->Clear();
    const Vector3 way = enemies.front()->Object()->Position() - plane->Position();
    // Seen from the plane: z is ahead and x to the right, however it is turned.
    const Vector3 seen = plane->Rotation().Inverse() * way;
    // Taking both values keeps apart what is ahead and what is behind: x 10 and z -100 give about
    // 174 degrees, where their quotient alone would give -6. With x -100 and z 100 it is -45, so
    // the sign points left.
    const float aside = std::atan2(seen.x, seen.z) * ToDegrees;
    if (std::abs(aside) < Ahead)
        _overlay->Warn("FireCannon");
    else if (IsControlPad())
        _overlay->Warn(aside < 0 ? "StickLeft" : "StickRight");
    else
        _overlay->Warn(aside < 0 ? "LeftTilt" : "RightTilt");
}

void TutorialController::RenewEnergy() {
    // Without a player unit there is nothing to renew. The cast below relies on the player's
    // action being a PlayerPlaneAction.
    const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    if (player) static_cast<PlayerPlaneAction*>(player->Action.Get())->RenewEnergy();
}

// The new plane starts at the birth point again, while the lesson goes on where it was.
void TutorialController::OnPlayerDestroy() { CallLater({this, &TutorialController::CreatePlayerPlane}, 1); }

void TutorialController::OnTapReturnHangar() {
    // Reached from the dialog's button and also on surrender. Only a newcomer who has come to the
    // last lesson is counted, with both steps at once, before the flight is left.
    if (_isNewbie && _lesson == e12_ComeBackToHangar)
        for (const char* step : {"点击返回机库", "回到机库"}) GA::GameAnalysis::GA_TutorialStep(step, 1);
    FightFinishPageController::ReturnToHangar();
}
