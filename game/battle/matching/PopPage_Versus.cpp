/*
 * Leads the player from the search to the start of the battle. OnBringIn prepares the places,
 * fills them from the room and listens for changes, which run RefreshPage again. Update watches
 * the room's GameStarted; once that is true, CountDown plays and then allows the battlefield to
 * load. Until then, a lost connection or the departure of the others leads to a dialog. Its
 * handlers ask IsSearching once more when their turn comes, since the battle may have begun or the
 * page may have gone in the meantime.
 */
#include "game/battle/matching/PopPage_Versus.h"

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Scenes.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonClient.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/boot/Level3.h"
#include "game/common/Extensions.h"
#include "game/common/Identifys.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/GameModeHelper.h"
#include "game/hangar/hall/Han.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/weapons/WeaponProperty.h"

using namespace engine;
using namespace Photon;

namespace {

constexpr int EmblemFrames = 8;
constexpr float EmblemFrame = 0.08333325f;  // seconds

/// The player's own data, as the room will get it.
Ref<PlayerGameData> Myself() {
    const RoomPlayer& player = *RoomClient::Inst()->LocalPlayer();
    // A property that isn't set gives an empty text, or 0 for numbers, so the place can be filled
    // before all of them are known.
    const auto text = [&](const char* key) {
        return Extensions::TryGet(player.CustomProperties, key, Text(""));
    };
    const auto number = [&](const char* key) { return Extensions::TryGet(player.CustomProperties, key, 0); };
    const auto weapon = [&](const char* key) { return WeaponProperty::CodeToId(text(key)); };
    const auto me = Make<PlayerGameData>();
    me->ActorNr = player.ActorNr;
    me->UserId = Identifys::PublicId(player.UserId);
    me->Medal = number(PlayerPropertyKey::Medal);
    me->Level = number(PlayerPropertyKey::Level);
    me->Avatar = text(PlayerPropertyKey::Avatar);
    me->NickName = text(PlayerPropertyKey::NickName);
    me->Plane = text(PlayerPropertyKey::Plane);
    me->CannonCode = weapon(PlayerPropertyKey::Cannon);
    me->MissileCode = weapon(PlayerPropertyKey::Missile);
    return me;
}

// Finds the place of the player with this number, or null. An empty place has the number 0, so a
// search for 0 gives the first free one. Places before first are passed over.
UGUIVersusItem* PlaceOf(int actorNr, const UIBinding::Collection<UGUIVersusItem>& side, int first = 0) {
    for (int i = first; i < side.Count(); ++i)
        if (side.GetItem(i)->ActorNr() == actorNr) return side.GetItem(i);
    return nullptr;
}

}  // namespace

void PopPage_Versus::OnBringIn() {
    GameRoomMgr& room = *GameRoomMgr::Inst();
    UGUIMapController::IgnoreFinger(this);
    if (Han::Exist()) Han::Inst()->Active3DCamera(false);
    // A value left from the battle before would let the next battlefield load before the countdown
    // has ended.
    room.CanLoadBattlefield = false;
    _gameStarted = false;
    VersusIcon = "VS_1";
    MatchBeginText = "";
    const GameMode asked = Param.As<Params>().GameMode,
                   mode = asked == GameMode::Null ? room.GameMode : asked;
    Is4V4 = mode == GameMode::PHOTON_VER_4V4;
    Title = LanguageManager::GetValue(ToText(mode));
    // Half of the players stand on each side, so 4 players give 2 places. The minimum of 1 matters
    // for modes with a single player, where the half is 0: RefreshPage takes the first friend's
    // place without asking whether it exists. The places must therefore be made before it runs.
    PreparePlaces(std::max(GameModeHelper::GetPlayerNumber(mode) / 2, 1));
    RefreshPage();
    HearConnection(true);
    Listen(MessengerName::MSG_PlayerGameStateChanged, &PopPage_Versus::RefreshPage);
    Listen(MessengerName::MSG_PlayerLeaveGameBeforStart, &PopPage_Versus::PlayerLeaveGameBeforStart);
    // The search may have failed before this page listened.
    if (RoomClient::Inst()->ConnectionState() == ConnectionState::Disconnected)
        OnOnDisconnectedFromPhotonEvent();
}

void PopPage_Versus::OnDismiss() {
    if (Han::Exist()) Han::Inst()->Active3DCamera(true);
    HearConnection(false);
    Param.Clear();
}

void PopPage_Versus::OnDestroyed() {
    // The events belong to PhotonPlugin and not to the page, so the handler is also taken off
    // here, in case the page is destroyed without being dismissed.
    HearConnection(false);
    AbstractPage::OnDestroyed();
}

void PopPage_Versus::Update() {
    Cancelable = !GameRoomMgr::Inst()->GameStarted;
    // The exchange gives the old value and sets the flag at once, so the countdown starts in the
    // first frame after the start and not again in those that follow.
    if (!Cancelable && !std::exchange(_gameStarted, true)) StartRoutine(CountDown());
}

void PopPage_Versus::PreparePlaces(int playersPerSide) {
    PlaneSize = (playersPerSide == 1 ? 1.25f : 1) * Vector3::One;
    const bool isRematch = GameRoomMgr::Inst()->IsRematch;
    Friend.Fill(playersPerSide, [&](auto& place, int) { place.Setup(nullptr, true, isRematch); });
    Enemy.Fill(playersPerSide, [&](auto& place, int) { place.Setup(nullptr, false, isRematch); });
}

/// Players who have a place keep it, others take the first free one.
void PopPage_Versus::RefreshPage() {
    const GameRoomMgr& room = *GameRoomMgr::Inst();
    const UGUIVersusItem& me = *Friend.GetItem(0);
    // Read before the places are set up again, since Setup overwrites it. The reference to the
    // place itself shows the new state after the loop.
    const bool wasReady = me.Readying;
    const auto players = room.PlayerGameDatas();
    // As long as the room has no data of players, the player sees himself from what his own client
    // knows.
    if (players.empty()) Friend.GetItem(0)->Setup(Myself(), true, room.IsRematch);
    for (PlayerGameData* player : players) {
        const bool isFriend = player->IsPlayerTeamate();
        const auto& side = isFriend ? Friend : Enemy;
        // The first place on the own side belongs to the player himself. In a battle of pairs, a
        // teammate who is listed before him still gets the second place.
        const int first = isFriend ? 1 : 0;
        UGUIVersusItem* place =
            player->IsMyself() ? Friend.GetItem(0) : PlaceOf(player->ActorNr, side, first);
        if (!place) place = PlaceOf(0, side, first);
        // Without a place of his own or a free one, a player isn't shown.
        if (place) place->Setup(player, isFriend, room.IsRematch);
    }
    if (wasReady && !me.Readying) UGUIDialogPage::WhenFree({this, &PopPage_Versus::AskForOthers});
}

/// The room has forgotten that he is ready for a rematch, since nobody else is left.
void PopPage_Versus::AskForOthers() {
    if (!IsSearching()) return;
    UGUIDialogPage::Show("OthersLeft", "OthersLeftMsg", nullptr, {"Back", {this, &PopPage_Versus::ClickBack}},
                         {"PvpFight", {this, &PopPage_Versus::AwaitOthers}},
                         {.closeVisible = false, .cancelable = false});
}

void PopPage_Versus::AwaitOthers() {
    // The room may have been lost while the dialog was open; then nothing is sent.
    if (RoomClient::Inst()->IsInRoom()) PhotonClient::RaiseEvent(PlaneEventCode::Rematch, {});
}

void PopPage_Versus::PlayerLeaveGameBeforStart(int actorNr) {
    const bool isRematch = GameRoomMgr::Inst()->IsRematch;
    // The message tells the number but not the side, so both are searched.
    if (UGUIVersusItem* place = PlaceOf(actorNr, Enemy)) place->Setup(nullptr, false, isRematch);
    if (UGUIVersusItem* place = PlaceOf(actorNr, Friend)) place->Setup(nullptr, true, isRematch);
}

// Takes about 4.2 real seconds: 8 emblem frames of 0.083 seconds, three numbers of 1 second each,
// and 0.5 seconds for the start text. The battlefield may load after that.
Routine PopPage_Versus::CountDown() {
    MatchBeginText = "";
    for (int frame = 1; frame <= EmblemFrames; ++frame) {
        VersusIcon = Format("VS_{0}", frame);
        co_await RealSeconds(EmblemFrame);
    }
    for (int left = 3; left > 0; --left) {
        VSText->Restart();
        MatchBeginText = ToText(left);
        co_await RealSeconds(1);
    }
    MatchBeginText = LanguageManager::GetValue("Start");
    co_await RealSeconds(0.5f);
    GameRoomMgr::Inst()->CanLoadBattlefield = true;
}

void PopPage_Versus::HearConnection(bool hears) {
    // Both events share one handler, so being put out of the room is told in the same way as a
    // lost connection.
    const Callable<void()> onLost(this, &PopPage_Versus::OnOnDisconnectedFromPhotonEvent);
    for (auto* losses : {&*PhotonPlugin::OnDisconnectedFromPhotonEvent, &*PhotonPlugin::OnLeftRoomEvent})
        hears ? losses->Add(onLost) : losses->Remove(onLost);
}

void PopPage_Versus::OnOnDisconnectedFromPhotonEvent() {
    UGUIDialogPage::WhenFree({this, &PopPage_Versus::TellLoss});
}

void PopPage_Versus::TellLoss() {
    if (!IsSearching()) return;
    UGUIDialogPage::Show("ConnectFailed", "ConnectFailedMsg", nullptr,
                         {"Back", {this, &PopPage_Versus::ClickBack}},
                         {.closeVisible = false, .cancelable = false});
}

/// Once the battle has begun, the room keeps his place: the countdown goes on, and DisconnectProcessor brings
/// him back.
bool PopPage_Versus::IsSearching() const {
    return Shown() && !IsLeaving() && !GameRoomMgr::Inst()->GameStarted;
}

void PopPage_Versus::ClickBack() {
    // This must come first, or the disconnect below would be reported to the player as a failure.
    HearConnection(false);
    RoomClient::Inst()->Disconnect();
    GameRoomMgr::Inst()->Reset();
    // With no Han to go back to, scenes are loaded instead of a page being shown.
    if (!Han::Exist()) {
        Level3::SetNextLevel("Level2_3D");
        Scenes::Load("Level3");
        return;
    }
    const GameSetupParam* last = PhotonHelper::TemporaryGameSetupParam();
    // The main page follows a PVP mode outside events. The same mode in an event, another mode, or
    // no remembered parameters lead to the map.
    const bool isFromHangar =
        last && GameModeHelper::IsPVPMode(last->GameMode) && last->ActMode == ActMode::None;
    PageMgr::ShowBasePage(isFromHangar ? "MainPage" : "MapUIPage");
}
