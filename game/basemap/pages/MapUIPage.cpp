/*
 * Opens and closes the page of the world map and tells the player what has happened, one thing
 * after another. OnBringIn turns from the 3D camera to the map's canvas and starts DelayPopMsg.
 * This routine takes its news from marks in SGData, the record and the profiles: a captured base,
 * a won chest, a waiting reward, a story, and last the base that withstood the player. Each step
 * waits for the one before it. OnDismiss can stop the routine at any of these waits, so it also
 * puts away what the routine was showing.
 */
#include "game/basemap/pages/MapUIPage.h"

#include "engine/tween/Animate.h"
#include "game/activities/CommonPayActivityProfile.h"
#include "game/activities/GM_DrGhostProfile.h"
#include "game/activities/LimitedTimeActivityProfile.h"
#include "game/activities/pages/PopPage_CLGSC.h"
#include "game/activities/pages/PopPage_CPA.h"
#include "game/activities/pages/PopPage_ColSato.h"
#include "game/activities/pages/PopPage_DrGhost.h"
#include "game/activities/pages/PopPage_LtGenVictor.h"
#include "game/audio/BGMController.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/buildings/MapBuildingPosMgr.h"
#include "game/basemap/buildings/UGUIMapBuildingMgr.h"
#include "game/basemap/buildings/UGUIMapBuilding_Common.h"
#include "game/basemap/buildings/UGUIMapBuilding_Resource.h"
#include "game/basemap/view/UGUICollectionResAnimMgr.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/common/Constant.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/SGData.h"
#include "game/config/GameFuncMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/tutorial/PageAdapter.h"
#include "game/tutorial/StoryDramaMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

constexpr auto GameScope = SGData::DataScope::Game;
constexpr const char* Mask = "MapMaskPage";

/// Shows a position on the map after the player has been told of it.
void LookAt(const Text& posId) {
    if (UGUIMapController::Exist()) UGUIMapController::Inst()->FocusMissionBuilding(posId, 10);
}

}  // namespace

void MapUIPage::OnBringIn() {
    ProfilePage::OnBringIn();
    if (Han::Exist()) Han::Inst()->Active3DCamera(false);
    if (PageMgr::MapCanvas()) PageMgr::MapCanvas()->SetActive(true);
    if (BGMController::Exist()) BGMController::Inst()->DecreaseMainMenuVolume();
    StartRoutine(DelayPopMsg());
}

void MapUIPage::OnDismiss() {
    // A stopped routine no longer hides the flying chest or the mask itself, so both are put away
    // below.
    StopRoutines();
    if (wonChest) wonChest->Object()->SetActive(false);
    PageMgr::Hide(Mask);
    if (PageMgr::MapCanvas()) PageMgr::MapCanvas()->SetActive(false);
    if (Han::Exist()) Han::Inst()->Active3DCamera(true);
}

void MapUIPage::ClickBack() {
    Hide();
    Messenger::Broadcast(MessengerName::MSG_CloseMapDialogMsg, false);
    if (BGMController::Exist()) BGMController::Inst()->RecoverMainMenuVolume();
    PageMgr::ShowBasePage("MainPage");
}

// ---- what has happened

Routine MapUIPage::DelayPopMsg() {
    const Text beatenBase = SGData::GetString(Constant::Mark_CompleteMission, nullptr, GameScope);
    // Taken out at once, so only this visit to the map can offer another try. The mark of the
    // beaten base above is only read and stays.
    const Text lostBase = SGData::PopString(Constant::Mark_LostBase, nullptr, GameScope);
    co_await NextFrame();
    // Keeps the player's finger off the map while a capture is shown and the extra box is
    // received.
    PageMgr::ShowPopPage(Mask);
    if (SGData::HasKey(Constant::Mark_DefeateBoss, GameScope)) co_await AwaitCapturedBase();
    // The base has opened its chest, unless he had left the map meanwhile.
    MapBuildingRecordMgr::Inst()->TryReceiveExtraBox();
    co_await Until([] { return !MapBuildingRecordMgr::Inst()->IsReceivingExtraBox(); });
    co_await RealSeconds(0.2f);
    PageMgr::Hide(Mask);
    co_await Until(&UGUICollectionResAnimMgr::IsMissionCompleteAnimFinished);
    co_await ShowWonChest(beatenBase);
    // Asked before the wait. If the player has something open at this moment, the offer at the end
    // is dropped, even if he closes it again.
    const bool isUndecided = IsPlayerFree();
    co_await Until([this] { return IsPlayerFree(); });
    // The wait ends when the page is hidden or no longer exists. Without a reward it is skipped.
    if (const Ref<AbstractPage> reward = ShowWaitingReward())
        co_await Until([reward] { return !reward || !reward->Shown(); });
    co_await Until([] { return !PageHepler::IsInOpenChestPageProcess(); });
    // The chain stops at the first story that is told. The checks after it do not run, so their
    // marks stay and their news waits for another visit.
    CheckDialog_NewBossOpen() || CheckDialog_DefeatColSato() || CheckDialog_DefeatLtGenVictor() ||
        CheckDialog_NewColSato() || CheckDialog_NewLtGenVictor() || CheckDialog_OpenDrGhost();
    // Removed only now, because UGUIMapBuilding_Resource::IsJustTaken needs the mark to start the
    // capture. If the routine is stopped earlier, the mark is still there on the next visit.
    SGData::Pop(Constant::Mark_DefeateBoss, GameScope);
    if (isUndecided && !lostBase.IsEmpty()) co_await OfferAnotherTry(lostBase);
}

/// Waits until the map has shown how the boss's base becomes the player's.
Routine MapUIPage::AwaitCapturedBase() {
    // Leaves the captured base time to enter TweeningObjects. Otherwise DoingAppearTween could
    // still be false and the wait for it would end before the capture began.
    co_await Seconds(1);
    co_await Until(&UGUICollectionResAnimMgr::IsMissionCompleteAnimFinished);
    co_await Until([] { return !UGUIMapBuilding_Resource::DoingAppearTween(); });
    co_await Seconds(2);
}

/// Opens the base that has just withstood the player, so that another try is one tap. Once he opens something
/// himself, he has other plans.
Routine MapUIPage::OfferAnotherTry(Text lostBase) {
    co_await Until([this] { return IsPlayerFree(); });  // a story may be told
    // Becomes true either when the flight is over or when the player gets busy. The test after
    // each wait tells the two apart and gives up in the second case.
    const auto isStillOrBusy = [this] {
        return !IsPlayerFree() || !UGUIMapController::Inst()->IsMovingToFocus();
    };
    co_await Until(isStillOrBusy);
    if (!IsPlayerFree()) co_return;
    UGUIMapController::Inst()->LookAt(lostBase);  // the story may have led away from it
    co_await Until(isStillOrBusy);
    if (!IsPlayerFree()) co_return;
    // UGUIMapBuildingMgr names each object after its position.
    const SceneObject* found = UGUIMapBuildingMgr::Inst()->Object()->Find(lostBase);
    // An object of another kind, such as a captured base, lacks this component, and nothing opens.
    // OnTapBuilding is the way a finger takes too, so the dialog is the usual one.
    if (auto* base = found ? found->Get<UGUIMapBuilding_Common>() : nullptr) base->OnTapBuilding();
}

/// Whether the player is free to hear news: no page or question lies over the map, and no battle begins.
bool MapUIPage::IsPlayerFree() const {
    // Being free is a matter of the moment, so the routines ask again after each wait.
    const AbstractPage* store = CurrentShownTabPage();
    return !(store && store->Shown()) && UGUIDialogPage::CanOpen() &&
           !UGUIMapBuilding_Common::IsBattleBeginning() &&
           !(UGUIMapController::Exist() && UGUIMapController::Inst()->IgnorFinger());
}

/// Lets the chest of the last victory come out of the fallen base and fly to its button.
Routine MapUIPage::ShowWonChest(Text beatenBase) {
    // Popped before the checks, so a chest whose base has no place on the map is not brought up
    // again. Zero stands for no chest.
    const int chest = SGData::PopInt(Constant::Mark_WonChest, 0, GameScope);
    Vector3 place;
    if (chest <= 0 || !MapBuildingPosMgr::Inst()->TryGetPos(beatenBase, place)) co_return;
    WonChestIcon = UIDataUtils::GetChestIcon(chest);
    WonChestName = LocalizeUtils::GetFightChestName(chest);
    SceneObject* flying = wonChest->Object();
    // The base's place belongs to the map, but the chest flies among the pages, so the place has
    // to be converted first.
    const Vector3 from = UGUIMapController::Inst()->PlaceOnPages(place);
    flying->SetPosition(from);
    flying->SetLocalScale(Vector3::Zero);
    flying->SetActive(true);
    Animate::Scale(flying, Vector3::One, 0.4f)->SetEase(Ease::OutBack);
    // Growing takes 0.4 s of this, which leaves 0.9 s to look at the chest before it flies off.
    co_await Seconds(1.3f);
    constexpr float FlightTime = 0.5f;
    // Corners 0 and 2 lie opposite each other, so half their sum is the middle of the button. With
    // (100, 40) and (180, 100) the chest flies to (140, 70).
    const auto corners = chestsButton->WorldCorners();
    Tween::Between(
        this, from, (corners[0] + corners[2]) / 2, [=](const Vector3& now) { flying->SetPosition(now); },
        FlightTime)
        ->SetEase(Ease::InQuad);
    Animate::Scale(flying, Vector3::One * 0.3f, FlightTime)->SetEase(Ease::InQuad);
    // Flight, shrinking and this wait share one duration, so the chest vanishes as it arrives.
    // Then the button swells and shrinks back, 0.15 s each way.
    co_await Seconds(FlightTime);
    flying->SetActive(false);
    Animate::Scale(chestsButton->Object(), Vector3::One * 1.3f, 0.15f)->SetLoops(2, LoopMode::BackAndForth);
}

/// Opens the page of an event with rewards that wait.
AbstractPage* MapUIPage::ShowWaitingReward() {
    // The order of the checks decides which event comes first when several have rewards waiting.
    // Only one page opens; the others get their turn on a later visit.
    if (ProfileMgr::GM_ColSatoProfile().NeedRemindReceive()) return PageMgr::ShowPopPage<PopPage_ColSato>();
    if (ProfileMgr::GM_LtGenVictorProfile().NeedRemindReceive())
        return PageMgr::ShowPopPage<PopPage_LtGenVictor>();
    const GameMode challenge = ProfileMgr::LimitedTimeActivityProfile().NeedRemindReceive();
    // These two profiles answer with the mode that has a reward, which the page needs as its
    // parameter. Null and None mean that nothing waits.
    if (challenge != GameMode::Null) return PageMgr::ShowPopPage<PopPage_CLGSC>(challenge);
    const ActMode cup = ProfileMgr::CommonPayActivityProfile().GetNeedReceiveActMode();
    if (cup != ActMode::None) return PageMgr::ShowPopPage<PopPage_CPA>(cup);
    if (ProfileMgr::GM_DrGhostProfile().NeedRemindReceive()) return PageMgr::ShowPopPage<PopPage_DrGhost>();
    return nullptr;
}

bool MapUIPage::CheckDialog_NewBossOpen() {
    MapBuildingRecordMgr& map = *MapBuildingRecordMgr::Inst();
    // Reads the position and clears it in one step, so a newly opened boss is announced once.
    const Text posId = std::exchange(map.NewOpenedBoss, "");
    const auto* boss = dynamic_cast<const MapBuilding_Boss*>(map.GetMapBuilding(posId));
    // The lambda holds its own copy of posId, since it runs when the story finishes and this
    // method has returned by then.
    return boss && Tell(StoryDramaMgr::Inst()->GetOpenBossDialogText(boss->matchLevel),
                        UIDataUtils::GetBossFigure(posId), [=] { LookAt(posId); });
}

bool MapUIPage::CheckDialog_DefeatColSato() {
    // Zero, the default, means that there was no such victory. Popping the mark keeps the story
    // from being told again on the next visit.
    const int stage = SGData::PopInt(Constant::Mark_DefeateColSato, 0, GameScope);
    return stage > 0 && Tell(StoryDramaMgr::Inst()->GetDrama_KillColSato(stage), FigureTextureEnum::ColSato);
}

bool MapUIPage::CheckDialog_DefeatLtGenVictor() {
    const int stage = SGData::PopInt(Constant::Mark_DefeateLtGenVictor, 0, GameScope);
    return stage > 0 &&
           Tell(StoryDramaMgr::Inst()->GetDrama_KillLtGenVictor(stage), FigureTextureEnum::LtGenVictor);
}

bool MapUIPage::CheckDialog_NewColSato() {
    // An empty text means that there is no new period to tell of. Otherwise it names the period
    // that is marked stale when the story finishes.
    const Text period = LocalUserProfile::Inst()->IsOpenNewPeriod_ColSato();
    return !period.IsEmpty() &&
           TellOfEvent("PopPage_ColSato", "NewPeriod_ColSato", FigureTextureEnum::ColSato,
                       UGUIMapBuildingMgr::BUILDING_POS_ColSato,
                       [=] { LocalUserProfile::Inst()->MarkPeriodStale_ColSato(period); });
}

bool MapUIPage::CheckDialog_NewLtGenVictor() {
    const Text period = LocalUserProfile::Inst()->IsOpenNewPeriod_LtGenVictor();
    return !period.IsEmpty() &&
           TellOfEvent("PopPage_LtGenVictor", "NewPeriod_LtGenVictor", FigureTextureEnum::LtGenVictor,
                       UGUIMapBuildingMgr::BUILDING_POS_LtGenVictor,
                       [=] { LocalUserProfile::Inst()->MarkPeriodStale_LtGenVictor(period); });
}

bool MapUIPage::CheckDialog_OpenDrGhost() {
    return !LocalUserProfile::Inst()->IsOpenDrGhost() && GameFuncMgr::IsUnlockDrGhost() &&
           TellOfEvent("PopPage_DrGhost", "Open_DrGhost", FigureTextureEnum::Infinite,
                       UGUIMapBuildingMgr::BUILDING_POS_DrGhost,
                       [] { LocalUserProfile::Inst()->SetIsOpenDrGhost(true); });
}

/// Tells of a new event once the player can take part, and then shows its place on the map.
bool MapUIPage::TellOfEvent(const char* page, const char* drama, FigureTextureEnum speaker, const char* posId,
                            const std::function<void()>& markSeen) {
    // If the page does not exist or the drama has no lines, nothing is marked and the next visit
    // asks again. The lambda copies markSeen, although it is a reference here, because it runs
    // after this call has ended.
    return PageMgr::Exists(page) && Tell(StoryDramaMgr::Inst()->GetDialogTextList(drama), speaker, [=] {
               // Marked when the story finishes, not when it begins. Until then the event still
               // counts as new.
               markSeen();
               LookAt(posId);
           });
}

bool MapUIPage::Tell(const std::vector<DialogText>& lines, FigureTextureEnum speaker, const Action& finish) {
    // False lets the chain in DelayPopMsg go on to the next piece of news instead of stopping at a
    // story without words.
    if (lines.empty()) return false;
    PageAdapter::ShowStoryDialog({{"dialogText", lines},
                                  {"leftFigure", FigureTextureEnum::Teammate_Female},
                                  {"rightFigure", speaker},
                                  {"alpha", 0.8f}},
                                 finish);
    return true;
}
