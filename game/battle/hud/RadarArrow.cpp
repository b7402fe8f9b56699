/*
 * SetUpRadarArrow fixes colours and icon for a unit, then FollowUnit is called again and again to
 * turn the arrow, note the distance and slide it to its radius. Covers compares two arrows by what
 * FollowUnit has stored, so it has to run after all arrows are updated. SetCovered keeps the
 * outcome, which the next call of Covers reads, and fades the arrow.
 */
#include "game/battle/hud/RadarArrow.h"

#include <cmath>

#include "engine/render/Camera.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/hud/UnitIcon.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/common/assets/Loader.h"

using namespace engine;

namespace {

constexpr Color FriendColor(0.24f, 0.73f, 0.38f, 0.61f);
constexpr Color EnemyColor(0.94f, 0.29f, 0.24f, 0.61f);

/// The sprite of a unit's kind; none for units that need no icon.
Text IconOf(const UnitManager& unit) {
    // Bosses come first, so they keep their icon in every mode. In CLG_SC every other unit gets a
    // pilot's icon, elsewhere only flagged targets have one.
    if (unit.SpecificType == SpecificType::BossPlanes) return "Icon_Target_Boss";
    if (Photon::GameRoomMgr::Inst()->GameMode == GameMode::CLG_SC) return PilotIcon(unit.IsWingman());
    return BattleManager::IsFlagTarget(&unit) ? UnitIcon(unit.SpecificType) : nullptr;
}

/// How far from the middle an arrow stands: further out for what is behind the camera.
float RadiusAt(float depth) {
    constexpr float Near = 500;
    // Four steps by depth along the view: 700 gives 253, 200 gives 303, -100 gives 354 and -900
    // gives 422. Zero counts as behind.
    if (depth > 0) return depth < Near ? 303 : 253;
    return depth > -Near ? 354 : 422;
}

}  // namespace

void RadarArrow::SetUpRadarArrow(UnitManager* unit) {
    _unit = unit;
    SetVisible(false);
    // Without a battlefield no unit counts as a player's. Covers never lets such an arrow go.
    _isPlayer =
        Photon::BattlefieldMgr::Exist() && Photon::BattlefieldMgr::Inst()->GetPlayerAgent(unit->ActorNr);
    const bool isFriend = unit->Camp == BattlefieldUnitsMgr::Inst()->PlayerCamp();
    const Color& color = isFriend ? FriendColor : EnemyColor;
    Fill->SetColor(color);
    // The same hue at 60 percent brightness, made opaque.
    ArrowSprite->SetColor(Color::Lerp(Color::Black, color, 0.6f).WithAlpha(1));
    SetIcon(isFriend ? Text() : IconOf(*unit));
}

void RadarArrow::SetIcon(const Text& icon) {
    IconBox->SetActive(!icon.IsEmpty());
    IconSprite->SetSprite(icon.IsEmpty() ? nullptr : Loader::SpriteLoader(icon));
}

bool RadarArrow::FollowUnit() {
    if (!_unit || !_unit->Action->IsAlive()) return false;
    const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    const Camera* camera = CameraManager::BattleCamera();
    const Vector3 seen = camera->WorldToViewport(_unit->Keeper->Model->Position());
    // The picture spans 0 to 1, so the arrow appears within the outer hundredth: at 0.995 the unit
    // already counts as out of sight. Behind the camera z is not positive.
    const bool isInSight = seen.z > 0 && std::abs(seen.x - 0.5f) <= 0.49f && std::abs(seen.y - 0.5f) <= 0.49f;
    const bool isShown = player && player->Action->IsAlive() && !isInSight;
    if (!isShown) {
        SetVisible(false);
        // The unit still lives, so the arrow is only hidden and can come back; false is kept for
        // dead or lost units.
        return true;
    }
    Point(player->Keeper->Root, _unit->Keeper->Model);
    OnUpdate();
    _distance = Vector3::Distance(player->Keeper->Root->Position(), _unit->Keeper->Model->Position());
    SlideTo(RadiusAt(seen.z) * DistanceModule);
    return true;
}

void RadarArrow::SlideTo(float radius) {
    constexpr float SlideTime = 0.38f;
    Rectangle* place = ArrowSprite->Frame();
    const float now = place->AnchoredPosition().y;
    // Moves along the arrow's own axis only. The velocity is a member because SmoothDamp carries
    // it from frame to frame.
    place->SetAnchoredPosition({0, SmoothDamp(now, radius, _radiusVelocity, SlideTime, Time::Delta())});
}

bool RadarArrow::Covers(const RadarArrow& other) const {
    constexpr float Near = 60, Hesitation = 15;  // hidden ones need more room, so that they don't flicker
    // Only an arrow that is itself seen may cover another, or a heap could vanish altogether. An
    // arrow never covers itself, since its distance isn't less than its own.
    if (!IsVisible() || _isCovered || !other.IsVisible() || other._isPlayer) return false;
    const bool looksTheSame =
        Fill->Color() == other.Fill->Color() && IconSprite->Sprite() == other.IconSprite->Sprite();
    // A shown arrow goes when closer than 60, but a hidden one returns only at 75 or more.
    const float room = other._isCovered ? Near + Hesitation : Near;
    return looksTheSame && _distance < other._distance && (Place() - other.Place()).Length() < room;
}

void RadarArrow::SetCovered(bool isCovered) {
    constexpr float FadeSpeed = 5;
    _isCovered = isCovered;
    // Each call moves the opacity one step, so a full fade takes 0.2 seconds and needs a call per
    // frame.
    Group->SetOpacity(MoveTowards(Group->Opacity(), isCovered ? 0 : 1, FadeSpeed * Time::Delta()));
}

/// In the middle of the arrow, seen from that of the ring.
Vector3 RadarArrow::Place() const {
    return Object()->LocalRotation() * ArrowSprite->Object()->LocalPosition();
}
