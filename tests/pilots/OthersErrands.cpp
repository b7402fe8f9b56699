/*
 * Starts battles against others and battles of map events, and sees each through to its end. Fight
 * and VisitEvent take turns through their lists with counters that outlast the call, begin a
 * battle by pressing through the pages, and hand over to Fly, which waits, notes the result and
 * waits for the way back. BeginEvent can also be used alone, but then it returns with the battle
 * just begun, and the caller has to see to its end.
 */
#include "tests/pilots/OthersErrands.h"

#include "game/basemap/buildings/UGUIMapBuildingMgr.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/boot/Level2.h"
#include "game/config/GameFuncMgr.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

/// An event of the map.
struct MapEvent {
    const char* building;
    std::string_view page;
};
using Map = UGUIMapBuildingMgr;
constexpr MapEvent Events[] = {{Map::BUILDING_POS_ColSato, "PopPage_ColSato"},
                               {Map::BUILDING_POS_LtGenVictor, "PopPage_LtGenVictor"},
                               {Map::BUILDING_POS_CommonPayActivity, "PopPage_CPA"},
                               {Map::BUILDING_POS_LimitedTimeActivity, "PopPage_CLGSC"}};

}  // namespace

void OthersErrands::Fight() {
    std::vector<const char*> ways;
    if (GameFuncMgr::IsPvp1Opened()) ways.push_back("Duel");
    if (GameFuncMgr::IsPvp2Opened()) ways.push_back("Pairs");
    if (GameFuncMgr::IsPvp4Opened()) ways.push_back("Teams");
    if (ways.empty()) return;
    // The list is built anew each time, while the counter runs on. With two ways open, a count of
    // 5 takes the second; when a third opens, the same count takes the third.
    const char* way = ways[_fights++ % ways.size()];
    _player.Press("MainPage", "Pvp");
    // The way was reported open, so a button that cannot be pressed is an error and no reason to
    // try another.
    if (!_player.Press("PopPage_ChoosePvpPage", way))
        throw Error("the pilot cannot fight others: " + std::string(way));
    Fly(way);
}

void OthersErrands::VisitEvent() {
    for (size_t tries = 0; tries < std::size(Events); ++tries) {
        // The counter also moves past events that have nothing to offer, so one call tries each
        // event at most once, and the next call goes on behind the last one tried. From 3 the
        // order is 3, 0, 1, 2.
        const std::string_view page = Events[_events++ % std::size(Events)].page;
        if (BeginEvent(page)) return Fly(page);
    }
}

bool OthersErrands::BeginEvent(std::string_view page) {
    // The page has to be one of those in Events, because the entry found is read at once.
    const char* building = std::ranges::find(Events, page, &MapEvent::page)->building;
    const SceneObject* place = PageMgr::MapCanvas()->Find("UIMapBuildingMgr/" + std::string(building));
    if (!place || !place->Find("Picture")->IsActive()) return false;
    // Being connected to a room is the sign that a battle has begun. It is asked before each tap
    // on Fight and again after it, so that he neither taps on nor looks for a plane once he is in.
    const auto fights = [] { return Photon::RoomClient::Inst()->IsConnected(); };
    _player.Visit(std::string(page), [&] {
        _player.PressOnMap(*place);
        if (_player.Press(page, "Take")) _diary.Note(Text(page) + " rewards", 1);
        // The result does not matter: whether he could join or not, the taps on Fight decide.
        _player.Press(page, "Join");
        // The page may first want to know his plane, or give him what he has won before.
        for (int taps = 0; taps < 4 && !fights() && _player.Press(page, "Fight"); ++taps)
            if (!fights()) ChoosePlane(page);
    });
    return fights();
}

/// Takes the first plane, if the event asks which one he wants to fly.
void OthersErrands::ChoosePlane(std::string_view event) {
    _player.Visit("PopPage_ChoosePlane", [&] {
        _player.Press(event, "Change");
        _player.PressItem("PopPage_ChoosePlane", "Window/Planes/List/Content", 0);
        _player.Press("PopPage_ChoosePlane", "Confirm");
    });
}

void OthersErrands::Fly(const Text& battle) {
    // Asked again and again for up to 12 minutes, also while the battle is still loading, hence
    // the look whether there is a manager before it is questioned.
    _player.WaitFor(
        "the end of " + battle.Str(), [] { return BattleManager::Exist() && BattleManager::IsGameOver(); },
        12);
    // Read before the wait for the battle to be gone. Whatever is not a win is noted as lost.
    const bool isWon = FightStatusDataMgr::Inst()->GameResult == GameResult::Win;
    _diary.Note(battle + (isWon ? " won" : " lost"), 1);
    _player.WaitFor("the way back", [] { return Level2::IsOpen() && !BattleManager::Exist(); });
    _player.Wait(3);
}
