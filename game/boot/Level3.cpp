/*
 * Covers the change between hangar and battle, in both directions, with a loading bar. Start does
 * what both ways share, then the name of the next level chooses the routine. One loads the battle
 * and moves the bar itself until the terrain is there; the other leaves the room and loads the
 * hangar. Both load the next scene beside this one, so the bar stays up meanwhile.
 */
#include "game/boot/Level3.h"

#include "engine/assets/Bundle.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/audio/BGMController.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/boot/AppSettings.h"
#include "game/common/TempData.h"
#include "game/common/TimeEx.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/net/ServerDialog.h"
#include "game/tutorial/TutorialMgr.h"

using namespace engine;

void Level3::Start() {
    const bool isToBattle = NextLevel() == "Level4";
    isToBattle ? AppSettings::LockRotateScreen() : AppSettings::AutoRotateScreen();
    ProfileMgr::LocalUserProfile().Save();  // while nothing moves: the disk may take its time
    TimeEx::ResumeTime();
    ServerDialog::SetOnTheWay(true);
    BGMController::Inst()->FadeOut();
    // Stops the bar's own movement, since FillUntil moves it by hand on the way to a battle.
    LoadingPage->StopLoadProgress();
    LoadingPage->LoadingTip = TempData::Inst()->Pop("LoadingTip").Or(Text(""));
    Bundle::ReleaseUnused();  // makes room for the next scene
    if (isToBattle) {
        StartRoutine(DoLoadBattlefield());
    } else if (NextLevel() == "Level2_3D") {
        Photon::RoomClient::Inst()->Disconnect();
        Photon::GameRoomMgr::Inst()->Reset();
        StartRoutine(DoFromBattlefieldToHangar());
    }
}

/// Loads the battle's own scene, which loads the terrain.
Routine Level3::DoLoadBattlefield() {
    auto* room = Photon::GameRoomMgr::Inst();
    ExitGuideIfNotLearnFight();
    // Stays false until the bar is full and the battle's music has been started, so it must be
    // cleared before the loading begins.
    room->LoadingScnenDisplyEnd = false;
    co_await FillUntil([this] { return LoadingPage->LoadingProgress >= 0.2f; });
    const auto battle = Scenes::Load("Level4", LoadMode::Additive);
    co_await FillUntil([battle] { return battle->IsDone(); });
    LoadingPage->LoadingProgress = LoadingPage->LoadingProgress + 0.2f;
    // The terrain's name is also its scene's name. The two must match, or this wait never ends.
    co_await FillUntil([terrain = ToText(room->TerrainName)] { return Scenes::IsLoaded(terrain); });
    // The bar skips steps that are too small to be seen, so it may never reach its very end.
    co_await FillUntil([this] { return LoadingPage->LoadingProgress > 0.999f; });
    BGMController::Inst()->PlayInGameMusic();
    room->LoadingScnenDisplyEnd = true;
}

// Asks before each step, so a condition that already holds costs no frame. The bar gains 1 per
// second and stops at 1: from 0 it reaches 0.2 after four frames of 0.05 seconds. If the wait
// lasts longer, it stays full.
Routine Level3::FillUntil(std::function<bool()> isDone) {
    while (!isDone()) {
        LoadingPage->LoadingProgress = std::min(LoadingPage->LoadingProgress + Time::Delta(), 1.0f);
        co_await NextFrame();
    }
}

Routine Level3::DoFromBattlefieldToHangar() {
    LoadingPage->SetLoadingProgress(0, 0.5f, 2.5f);
    // The two pauses let the bar move for 0.9 seconds before the hangar starts to load.
    co_await Seconds(0.5f);
    LoadingPage->SetLoadingProgress(-1, 0.8f, 1);
    co_await Seconds(0.4f);
    BGMController::Inst()->PlayMainMenuMusic();
    Scenes::Load("Level2_3D", LoadMode::Additive);
}

void Level3::ExitGuideIfNotLearnFight() {
    const bool isTutorial = Photon::GameRoomMgr::Inst()->GameMode == GameMode::TUTORIAL;
    // A running guide goes on only into the tutorial's own battle; before a battle of another mode
    // it is stopped.
    if (TutorialMgr::Inst()->IsWork() && !isTutorial) TutorialMgr::Inst()->StopWork();
}
