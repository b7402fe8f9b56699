/*
 * Shows the course of an online battle that the room decides. AwaitBattlefield waits for the
 * battlefield, starts the mission and checks whether the player still has a plane. From then on
 * Update refreshes the clock, the room's information changes the score, and the loss of the
 * player's plane can lead to the watching page.
 */
#include "game/battle/missions/BaseOnlineMissileController.h"

#include "engine/core/FindOr.h"
#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "game/battle/hud/BattlefieldMsgNotifier.h"
#include "game/battle/missions/FightFinishPageController.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/RoomClient.h"
#include "game/battle/results/PopPage_GameOverPage.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/display/LocalizeUtils.h"

using namespace engine;
using Photon::BattlefieldMgr;
using Photon::GameRoomMgr;
using Photon::RoomClient;

void BaseOnlineMissileController::OnCreated() {
    Listen(RoomClient::OnEventCall(), &BaseOnlineMissileController::OnEventCall);
    Listen(MessengerName::MSG_UnitDie, &BaseOnlineMissileController::UnitDie);
}

void BaseOnlineMissileController::UnitDie(int actorNr, int /*lifeCount*/) {
    const PlayerAgent* player = BattlefieldMgr::Inst()->Player;
    // The message names the unit by its number, and the player may not exist yet, so both are
    // checked.
    if (player && player->ActorNr == actorNr) OnPlaneLost();
}

void BaseOnlineMissileController::OnPlaneLost() {
    // A lost plane changes nothing here unless the player has become a watcher.
    if (!BattlefieldMgr::Inst()->IsInWatching()) return;
    GameRoomMgr::ClearLastPhotonRoom();
    FightFinishPageController::ShowWatchingPage()->IgnoreShots();
}

Routine BaseOnlineMissileController::AwaitBattlefield() {
    co_await Until([] { return GameRoomMgr::Inst()->FinishLoadBattlefield; });
    MissionStart();
    // Whose last plane was lost while he was away has none here that could die.
    const auto* battlefield = BattlefieldMgr::Inst();
    // The wait ends when the player has his Bridge, or when it is known that no object will be
    // created for him.
    co_await Until([=] {
        return battlefield->Player && (battlefield->Player->Bridge || !battlefield->Player->NeedCreateObj());
    });
    // No death will be announced for him, so the step that UnitDie would take is taken here.
    if (!battlefield->Player->Bridge) OnPlaneLost();
}

void BaseOnlineMissileController::MissionStart() {
    // The base sets GameMode, which ShowGameMode reads below, so it has to run first.
    BaseMissionController::MissionStart();
    ShowScore();
    ShowGameMode();
}

void BaseOnlineMissileController::ShowScore() const {
    BattlefieldMsgNotifier::Inst()->ShowFightStatus(0, ScoreIcon(), ScoreText);
}

void BaseOnlineMissileController::ShowGameMode() const {
    // An event's name replaces that of the mode, but the explanation is still the mode's.
    const ActMode event = GameRoomMgr::ActMode();
    const Text title = event != ActMode::None ? LocalizeUtils::GetActModeName(event)
                                              : LocalizeUtils::GetGameModeName(GameMode);
    BattlefieldMsgNotifier::Inst()->DelayShowGameMode(title, LocalizeUtils::GetGameModeInfo(GameMode));
}

void BaseOnlineMissileController::Update() {
    if (!GameRoomMgr::Inst()->IsInBattle()) return SetEnabled(false);
    // The interval begins at 0, so the clock shows in the first frame and then about once a
    // second. The time itself is read from the battlefield, so late frames don't add up to an
    // error. It comes in thousandths: 90500 is shown as 90.5 seconds.
    _timeUpdateInterval -= Time::Delta();
    if (_timeUpdateInterval > 0) return;
    _timeUpdateInterval = 1;
    BattlefieldMsgNotifier::Inst()->UpdateTime(static_cast<float>(BattlefieldMgr::Inst()->LeftTime()) / 1000);
}

void BaseOnlineMissileController::UpdateBattlefieldInfo(const Info& info) {
    // Stored before it is shown, because ShowScore reads the field.
    ScoreText = Compare(info, CloudMsgKey::redScore, CloudMsgKey::blueScore);
    ShowScore();
}

void BaseOnlineMissileController::OnEventCall(uint8_t eventCode, const Boxed& /*content*/, int /*sender*/) {
    if (eventCode != Photon::PlaneEventCode::EnteringOvertime) return;
    BattlefieldMsgNotifier::Inst()->ShowGameInfoUseGameModeRes(
        LanguageManager::GetValue("PVPOverTime"), LanguageManager::GetValue("PVPOverTimeInfo"), 0);
}

// With 3 for red and 1 for blue, a red player sees "3:1" and a blue one "1:3". A number that the
// room hasn't told counts as 0.
Text BaseOnlineMissileController::Compare(const Info& info, uint8_t redKey, uint8_t blueKey) {
    int own = FindOr(info, redKey, 0);
    int other = FindOr(info, blueKey, 0);
    if (GameRoomMgr::Inst()->MyCamp() == Camp::Blue) std::swap(own, other);
    return Format("{0}:{1}", own, other);
}
