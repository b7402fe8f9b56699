/*
 * Runs the landing and the relaunch as two routines. Invite opens the deck and shows its mark for
 * a worn plane; the AirportTrigger there brakes the plane, broadcasts MSG_LandingSuccess, which
 * starts Serve, and destroys the deck, which ends Invite. Serve repairs the plane behind a black
 * screen, sets it on the catapult and hands it back with TakeOff after the launch.
 */
#include "game/battle/flight/DeckCrew.h"

#include "engine/maths/Maths.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/hud/ShipTargetRect.h"
#include "game/battle/hud/TargetRectMgr.h"
#include "game/battle/hud/TextManager.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/PlayerPlaneHierarchyKeeper.h"
#include "game/common/Extensions.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/assets/Loader.h"
#include "game/ui/widgets/FadeControl.h"

using namespace engine;

namespace {

/// None while the player has no living plane, and once the battle is over.
PlayerPlaneAction* LivingPlane() {
    if (!BattlefieldUnitsMgr::Exist() || BattleManager::IsGameOver()) return nullptr;
    const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    return player && player->Action->IsAlive() ? dynamic_cast<PlayerPlaneAction*>(player->Action.Get())
                                               : nullptr;
}

void Tell(const char* key) {
    if (TextManager::Exist()) TextManager::Inst()->ShowGameInfo(LanguageManager::GetValue(key));
}

}  // namespace

void DeckCrew::OnCreated() { Listen(MessengerName::MSG_LandingSuccess, &DeckCrew::OnLanded); }

void DeckCrew::Start() {
    // A server would know nothing of the repair.
    if (!Photon::GameRoomMgr::Exist() || !Photon::GameRoomMgr::IsOfflineMode()) return deck->Destroy();
    // WouldLand refuses each plane while canLanding is false, its default; this message sets it.
    Messenger::Broadcast(MessengerName::MSG_SetCanLanding, true);
    StartRoutine(Invite());
}

Routine DeckCrew::Invite() {
    const Ref<ShipTargetRect> mark = MakeMark();
    for (Ref<PlayerPlaneAction> guest; deck; co_await Seconds(0.5f)) {
        // A plane that isn't invited yet differs from the empty guest, so ShouldLand is asked
        // again each half second. Once invited, it equals guest and isn't asked again; otherwise
        // the deck would close as soon as it came within 1000. A death or a new plane starts this
        // over.
        if (PlayerPlaneAction* plane = LivingPlane(); plane != guest) {
            guest = plane && ShouldLand(*plane) ? plane : nullptr;
            if (guest) Tell("CarrierAhead");
        }
        deck->SetActive(guest != nullptr);
        if (mark) mark->SetVisiable(guest != nullptr);
    }
    if (mark) mark->SetVisiable(false);
}

ShipTargetRect* DeckCrew::MakeMark() {
    if (!TargetRectMgr::Exist()) return nullptr;
    const auto mark = Loader::UITemplateLoader("ShipTargetRect");
    auto* shown = Instantiate(mark->root, TargetRectMgr::Inst()->Object())->Get<ShipTargetRect>();
    shown->InitTarget(Object());
    return shown;
}

/// Whoever is hit just before he crosses the deck gets no invitation yet: he couldn't follow it.
bool DeckCrew::ShouldLand(const PlayerPlaneAction& plane) const {
    constexpr float Worn = 0.5f, WayToLand = 1000;
    return plane.GetHpProgress() <= Worn &&
           Vector3::Distance(plane.Object()->Position(), Object()->Position()) > WayToLand;
}

Routine DeckCrew::Serve() {
    constexpr float LaunchTime = 2;
    const Ref<PlayerPlaneAction> plane = LivingPlane();
    // During each wait the plane may die or be replaced, or the battle may end, so each step asks
    // again.
    const auto isThere = [&plane] { return plane && plane == LivingPlane(); };
    Tell("CarrierRepair");
    co_await Seconds(1);
    if (isThere() && FadeControl::Exist()) FadeControl::Inst()->FadeOutThenFadeIn(false);
    co_await Seconds(0.5f);  // now the screen is black
    if (isThere()) Prepare(plane);
    co_await Seconds(1.5f);
    for (float time = 0; isThere() && time < LaunchTime; time += Time::Delta()) {
        Launch(plane, time / LaunchTime);
        co_await NextFrame();
    }
    if (isThere()) plane->ExeOrder()->TakeOff();
}

void DeckCrew::Prepare(PlayerPlaneAction* plane) const {
    plane->UpdateHp(plane->PlaneProperty->OriginalHP);
    plane->RenewEnergy();
    const ExecuteOrder* order = plane->ExeOrder();
    // Flight and roll-out can leave these inner nodes tilted; without the reset the plane would
    // stand askew on the catapult.
    for (SceneObject* node :
         {order->cameraOffsetTF.Get(), order->FightRotate(), order->Keeper->Fighter.Get()})
        Extensions::LocalIdentity(node);
    // The root is held above the deck by WheelHeight, as in AirportTrigger::RollOut, so that the
    // wheels touch it.
    plane->Object()->SetPosition(catapult->Position() + order->Keeper->WheelHeight() * Vector3::Up);
    plane->Object()->SetRotation(catapult->Rotation());
}

void DeckCrew::Launch(const PlayerPlaneAction* plane, float done) {
    constexpr float Climb = 12, LeavesDeck = 0.7f;
    SceneObject* root = plane->Object();
    // The nose stays level for 70 percent of the time and then rises: at 0.85 the pitch is -6
    // degrees, at the end nearly -12, where minus is up.
    const float nose = -Climb * Clamp01((done - LeavesDeck) / (1 - LeavesDeck));
    root->SetAngles({nose, root->Angles().y, 0});
    // The speed grows evenly: with GetSpeed at 100, the run covers about 100 units in its two
    // seconds.
    const float speed = done * plane->GetSpeed();
    plane->ExeOrder()->SpeedOnDeck = speed;
    root->Move({0, 0, speed * Time::Delta()});
}
