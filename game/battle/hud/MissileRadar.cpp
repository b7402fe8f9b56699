/*
 * Keeps a list of the missiles in flight and decides in each frame which of them threaten the
 * player. Messages add and remove missiles. Update first takes back the arrows of those that no
 * longer come at him, then sees that each incoming one has an arrow, and sounds the alarm. Arrows
 * that are taken back are hidden and kept for the next missile. Hits and lost targets find their
 * missile by attacker and fire id together.
 */
#include "game/battle/hud/MissileRadar.h"

#include <algorithm>

#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/Hit.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/common/Extensions.h"
#include "game/common/Messenger.h"
#include "game/common/assets/Loader.h"

using namespace engine;

void MissileRadar::Construct() {
    Listen(MessengerName::MSG_MissileFired, &MissileRadar::RegisterMissile);
    Listen(MessengerName::MSG_MissileGone, &MissileRadar::UnRegisterMissile);
    Listen(MessengerName::MSG_UnitDecreaseHP, &MissileRadar::OnHit);
    constexpr int PreInitSize = 5;
    for (int i = 0; i < PreInitSize; ++i) _availableMissileArrows.emplace_back(TakeArrow());
}

// The caller owns the arrow's use from here on: it is no longer among the available ones, or not
// yet if it is new, and gets there when Update takes it back.
ArrowBehaviour* MissileRadar::TakeArrow() {
    if (_availableMissileArrows.empty()) {
        SceneObject* made = Instantiate(Loader::UITemplateLoader("MissileArrowRadar")->root, Object());
        made->Need<ArrowBehaviour>()->SetVisible(false);
        return made->Need<ArrowBehaviour>();
    }
    const Ref<ArrowBehaviour> free = _availableMissileArrows.back();
    _availableMissileArrows.pop_back();
    return free;
}

MissileTrace* MissileRadar::Find(int attackerActorNr, int fireId) const {
    const auto found = std::ranges::find_if(_traces, [&](const auto& missile) {
        return missile->AttackerActorNr == attackerActorNr && missile->FireId == fireId;
    });
    return found != _traces.end() ? found->Get() : nullptr;
}

void MissileRadar::SetMissileTargetNull(const RoomTable& lost) {
    if (MissileTrace* missile = Find(Extensions::Get<int>(lost, CloudMsgKey::attackerActorNr),
                                     Extensions::Get<int>(lost, CloudMsgKey::fireId)))
        missile->SetTaregtNullFromRemote();
}

/// Each device flies its own copy of a missile, and the first one that hits decides. The others explode at
/// that moment, so that nobody is hurt by a missile that he still sees coming, or by none.
void MissileRadar::OnHit(const RoomTable& table) {
    const Hit hit = Hit::Read(table);
    if (hit.DamageSource != DamageSource::Missile) return;
    MissileTrace* missile = Find(hit.AttackerActorNr, hit.FireId.value_or(0));
    if (!missile) return;
    if (const UnitManager* unit = BattlefieldUnitsMgr::Inst()->GetUnitManager(hit.ActorNr))
        missile->ExplodeOn(*unit);
    else
        missile->Destroy();  // its victim explodes itself
}

void MissileRadar::Update() {
    if (BattleManager::IsGameOver()) return;
    const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    if (!player || !player->Action->IsAlive()) {
        // The arrows are only hidden and stay paired with their missiles. The sweep below sorts
        // them out once the player is alive again.
        for (const auto& shown : _missileArrows) shown.arrow->SetVisible(false);
        return;
    }
    // Comes before the loop over the missiles, so that an arrow given back can serve a new missile
    // in the same frame. IsIncoming is asked first, so an arrow is not updated for a missile that
    // has turned to another target.
    std::erase_if(_missileArrows, [&](const MissileArrow& shown) {
        if (IsIncoming(*shown.missile, *player) && shown.arrow->OnUpdate()) return false;
        shown.arrow->SetVisible(false);
        _availableMissileArrows.push_back(shown.arrow);
        return true;
    });
    for (const auto& missile : _traces)
        if (IsIncoming(*missile, *player)) PointAt(missile, *player);
}

// A missile with a target threatens that target alone, however near it passes to others. Without
// one, those of the player's own camp are left out, and the rest count when they are nearer than
// 3000 and head less than 60 degrees away from him.
bool MissileRadar::IsIncoming(const MissileTrace& missile, const UnitManager& player) {
    constexpr float WarningDistance = 3000, WaringAngle = 60;
    if (missile.TargetUnitManager) return missile.TargetUnitManager == &player;
    if (missile.Attacker.Last()->Camp == player.Camp) return false;
    const Vector3 way = player.Keeper->Model->Position() - missile.Object()->Position();
    return way.Length() < WarningDistance && Vector3::Angle(missile.Object()->Forward(), way) < WaringAngle;
}

void MissileRadar::PointAt(MissileTrace* missile, const UnitManager& player) {
    const auto pointsAtIt = [missile](const MissileArrow& shown) { return shown.missile == missile; };
    // A missile keeps the arrow it has; in later frames only the alarm is left to do.
    if (std::ranges::none_of(_missileArrows, pointsAtIt)) {
        _missileArrows.push_back({missile, TakeArrow()});
        _missileArrows.back().arrow->SetMissileArrow(player, missile->Object());
    }
    MissileWaring((player.Keeper->Model->Position() - missile->Object()->Position()).SquaredLength());
}

void MissileRadar::MissileWaring(float sqrDistance) {
    // All incoming missiles share this one alarm. The first that asks after the interval has run
    // out sets the next interval by its own distance.
    if (Time::Now() - _lastAlertTime <= _lastAlertIntevalTime) return;
    _lastAlertTime = Time::Now();
    // A missile 1000 away gives 1000000 * 0.0000008 = 0.8 seconds. Nearer than about 387 it stays
    // at 0.12, and beyond about 1118 at 1.
    _lastAlertIntevalTime = Clamp(sqrDistance * 0.0000008f, 0.12f, 1.0f);
    UnitsAudioHelper::PlayeUIClip("MissileIncomming");
    MissileWarning->ShowWarning(_lastAlertIntevalTime);
}
