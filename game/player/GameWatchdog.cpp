/*
 * Keeps events as entries in SGData at game scope: the Put methods write them, and the Seek
 * methods remove and handle them, so that none is handled twice. Several events of a kind before a
 * Seek merge into one.
 */
#include "game/player/GameWatchdog.h"

#include "engine/scene/Scenes.h"
#include "game/common/Constant.h"
#include "game/common/SGData.h"
#include "game/player/net/Client.h"
#include "game/ui/pages/MarkModule.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

constexpr auto NewLevel = "GWE_PlayerUpgrade";
constexpr auto SeenLevel = "GWE_SeenLevel";
constexpr auto NewProfile = "GWE_UpdateUserProfile";

}  // namespace

void GameWatchdog::PutEvent_PlayerUpgrade(int level, int gained) {
    // The level seen last is stored only with the first event. From 5 to 6 and then to 8, it stays
    // 5, and the page reports level 8 with 3 gained.
    if (!HasEvent_PlayerUpgrade()) SGData::Put(SeenLevel, level - gained, SGData::DataScope::Game);
    SGData::Put(NewLevel, level, SGData::DataScope::Game);
}
bool GameWatchdog::HasEvent_PlayerUpgrade() { return SGData::HasKey(NewLevel, SGData::DataScope::Game); }

void GameWatchdog::SeekEvent_PlayerUpgrade() {
    // Without this check, the pops would return their defaults and open the page for level 0.
    if (!HasEvent_PlayerUpgrade()) return;
    const int level = SGData::PopInt(NewLevel, 0, SGData::DataScope::Game);
    const int gained = level - SGData::PopInt(SeenLevel, 0, SGData::DataScope::Game);
    if (UIMark::MarkModule::Exist()) UIMark::MarkModule::Inst()->LevelUp();
    PageMgr::ShowPopPage("PopPage_LevelUpPage", {{"level", level}, {"gained", gained}});
}

void GameWatchdog::PutEvent_RequestUpdateUserProfile() {
    SGData::Put(NewProfile, true, SGData::DataScope::Game);
    // The requested profile has the result of the last battle, too: Level2 needn't ask for it once more.
    SGData::Put(Constant::Mark_WaitServerResponse, {}, SGData::DataScope::Game);
    // Needs the entry written above, since the Seek method pops it and sends nothing without it.
    if (Scenes::IsLoaded("Level2_3D")) SeekEvent_RequestUpdateUserProfile();
}

bool GameWatchdog::SeekEvent_RequestUpdateUserProfile() {
    if (!SGData::PopBool(NewProfile, false, SGData::DataScope::Game)) return false;
    const auto request = Scenes::IsLoaded("Level4") ? &Client::RequestWithoutMask : &Client::Request;
    request("UpdateUserProfile", {});
    return true;
}
