/*
 * InitTarget dresses the frame for one unit: its shape, name, worth and bar of health. After that
 * UpdateTargetRect moves it over the unit and refreshes the bar, until the unit is dead. Covers
 * and IsBehindStatus only tell whether a name is in the way; they read the positions that Follow
 * has set, so they belong after the update. Locking, Locked and UnLock drive the lock mark inside
 * the frame that ChooseFrame picked.
 */
#include "game/battle/hud/TargetRect.h"

#include "engine/render/Camera.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/hud/UnitIcon.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/ScoreWorth.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/common/LanguageManager.h"
#include "game/common/assets/Loader.h"
#include "game/config/GameModeHelper.h"
#include "game/ui/widgets/ScreenHelper.h"

using namespace engine;

namespace {
constexpr Vector2 OutOfSight{0, -200000};
constexpr Vector2 BloodBarPosDefault{0, -55};
constexpr Vector2 BloodBarPosBoss{0, -73};
constexpr float Hesitation = 20;  // hidden names need more room, so that they don't flicker
}  // namespace

void TargetRect::InitTarget(UnitManager* unit) {
    _unitManager = unit;
    // No clamped progress equals -1, so the first SetBlood always draws the bar, even if the frame
    // served another unit before.
    _blood = -1;
    ChooseFrame();
    SetAlias();
    ShowWorth();
    TriangleTarget->SetActive(BattleManager::IsFlagTarget(unit));
    const bool isPlainPlane =
        unit->UnitType == UnitType::AIPlane && unit->SpecificType == SpecificType::Planes;
    // Plain AI planes show their health only in CLG_SC; all other units show it in every mode.
    BloodBarBKG->Object()->SetActive(!isPlainPlane ||
                                     Photon::GameRoomMgr::Inst()->GameMode == GameMode::CLG_SC);
    NetworkState->Watch(Photon::BattlefieldMgr::Exist()
                            ? Photon::BattlefieldMgr::Inst()->GetPlayerAgent(unit->ActorNr)
                            : nullptr);
    // Has to follow ChooseFrame, which finds the lock mark to be hidden.
    UnLock();
}

void TargetRect::ChooseFrame() {
    const SpecificType type = _unitManager->SpecificType;
    const bool isBoss = type == SpecificType::BossPlanes;
    const bool isFriend = _unitManager->Camp == BattlefieldUnitsMgr::Inst()->PlayerCamp();
    // The ground is asked first, so a friendly battery gets RectBattery, and a friendly boss gets
    // RectFriend.
    SceneObject* shown = StandsOnGround(type) ? RectBattery
                         : isFriend           ? RectFriend
                         : isBoss             ? RectBoss
                                              : RectNormal;
    for (const auto& frame : {RectNormal, RectBoss, RectBattery, RectFriend})
        frame->SetActive(frame == shown);
    // At sunset clouds are orange, too: of that there is only a hint in the white.
    AliasText->SetColor(isFriend ? Color::Lerp(Color::White, BloodColors.back(), 0.4f)
                                 : Color::Lerp(Color::White, OpponentColor, 0.12f));
    RankIconObj->SetActive(shown == RectBoss);
    // Goes by the kind, not by the frame: a friendly boss has the lower bar as well, but no rank
    // icon.
    BloodBarBKG->Frame()->SetAnchoredPosition(isBoss ? BloodBarPosBoss : BloodBarPosDefault);
    // Friends have no lock mark. The null makes Locking, Locked and UnLock do nothing.
    _lockRectMove = shown == RectFriend ? nullptr : shown->GetInChildren<LockRectMove>(true);
}

void TargetRect::SetAlias() {
    const GameMode mode = Photon::GameRoomMgr::Inst()->GameMode;
    // Relies on the order of the enum: kinds listed after BossPlanes get no name.
    if (_unitManager->SpecificType > SpecificType::BossPlanes) {
        AliasText->SetText("");
    } else if (GameModeHelper::IsCLGMode(mode) && _unitManager->IsWingman()) {
        AliasText->SetText(LanguageManager::GetValue("Wingman"));
    } else if (mode == GameMode::TUTORIAL) {
        AliasText->SetText(LanguageManager::GetValue("EnemyPlane"));
    } else {
        AliasText->SetText(_unitManager->Action->UnitAlias);
    }
}

/// Only the challenge for points has some.
void TargetRect::ShowWorth() {
    const bool isWorthPoints = Photon::GameRoomMgr::Inst()->GameMode == GameMode::CLG_SC &&
                               _unitManager->Camp != BattlefieldUnitsMgr::Inst()->PlayerCamp();
    ScoreObj->SetActive(isWorthPoints);
    if (!isWorthPoints) return;
    const bool isWingman = _unitManager->IsWingman();
    ScoreSprite->SetSprite(Loader::SpriteLoader(PilotIcon(isWingman)));
    ScoreText->SetText(std::to_string(ScoreWorth::Of(!isWingman).All()));
}

bool TargetRect::UpdateTargetRect() {
    if (!_unitManager || !_unitManager->Action->IsAlive()) return false;
    Follow();
    return true;
}

void TargetRect::Follow() {
    const Camera* camera = CameraManager::BattleCamera();
    const Vector3 place = camera ? camera->WorldToScreen(_unitManager->Keeper->Model->Position()) : Vector3();
    // Behind the camera a projection would be mirrored onto the screen. The bar isn't refreshed
    // meanwhile, but catches up once the unit is in view again.
    if (place.z <= 0) return Hide();
    Rectangle::Of(*this).SetAnchoredPosition(ScreenHelper::Inst()->ScreenToUISpace(place.XY()));
    SetBlood(_unitManager->Action->GetHpProgress());
}

bool TargetRect::Covers(const TargetRect& other) const {
    constexpr float Gap = 8;
    // A name that is hidden or empty can't be covered.
    if (!other.AliasText->Enabled() || other.AliasText->Text().IsEmpty()) return false;
    const Vector2 way = Rectangle::Of(*this).AnchoredPosition() - Rectangle::Of(other).AnchoredPosition();
    // Depends on whether this frame's own name is shown: 8 if it is, 28 if it is hidden.
    const float room = AliasText->Enabled() ? Gap : Gap + Hesitation;
    const float widths = AliasText->PreferredWidth() + other.AliasText->PreferredWidth();
    // Names overlap when they are close both ways. With widths of 100 and 60 they need 80 plus the
    // room between their middles: 88 while this name is shown, 108 to bring it back.
    return std::abs(way.x) < widths / 2 + room && std::abs(way.y) < AliasText->Frame()->Size().y + room;
}

bool TargetRect::IsBehindStatus() const {
    constexpr float Aside = 190, Below = 260;  // from the middle of the screen's upper edge
    constexpr float OutOfPicture = 60;         // above that edge nothing of the frame is seen any more
    const float room = AliasText->Enabled() ? 0 : Hesitation;
    const Vector2 place = Rectangle::Of(*this).AnchoredPosition();
    // Positions count from the screen's middle, so this is zero at the upper edge and negative
    // below it. With a height of 1080, a frame at y 400 gets -140, which is within the 260 below
    // the edge.
    const float height = place.y - ScreenHelper::Inst()->UISize.y / 2;
    return std::abs(place.x) < Aside + room && height > -Below - room && height < OutOfPicture;
}

void TargetRect::Hide() { Rectangle::Of(*this).SetAnchoredPosition(OutOfSight); }

void TargetRect::SetBlood(float progress) {
    progress = Clamp01(progress);
    // Spares setting the anchor and colour again while the health stays the same.
    if (progress == _blood) return;
    _blood = progress;
    BloodBar->Frame()->SetAnchorMax({progress, 1});
    // Opponents keep one colour, while friends go through BloodColors as their health changes.
    if (_unitManager->Camp != BattlefieldUnitsMgr::Inst()->PlayerCamp())
        return BloodBar->SetColor(OpponentColor);
    // Finds the two neighbouring colours and blends them. With three colours, progress 0.75 gives
    // place 1.5: halfway between the second and the third.
    const float place = progress * static_cast<float>(BloodColors.size() - 1);
    const auto below = static_cast<size_t>(place);
    // At full health below is already the last index, and the limit keeps above from running past
    // the end.
    const size_t above = std::min(below + 1, BloodColors.size() - 1);
    BloodBar->SetColor(
        Color::Lerp(BloodColors[below], BloodColors[above], place - static_cast<float>(below)));
}

void TargetRect::Locking(float distance, float time) {
    if (!_lockRectMove) return;
    _lockRectMove->Object()->SetActive(true);
    _lockRectMove->StartMove(distance, time);
}

void TargetRect::Locked() {
    if (!_lockRectMove) return;
    // Shows the mark even if Locking hasn't been called before.
    _lockRectMove->Object()->SetActive(true);
    UnitsAudioHelper::PlayeUIClip("MissileLocked");
}

void TargetRect::UnLock() {
    if (_lockRectMove) _lockRectMove->Object()->SetActive(false);
}
