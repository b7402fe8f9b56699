/*
 * Builds samples of the pages before a battle: the choice of a mode, and the meeting of the
 * players. For the latter a room is created, players from a fixed table are put into it one by
 * one, and then the page is opened for the mode. The number of players decides whether the room is
 * full and everybody has agreed to start. Some samples then set texts or icons on the page that
 * was returned.
 */
#include "tests/pictures/MatchingPages.h"

#include "game/battle/matching/PopPage_Versus.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/common/Identifys.h"
#include "game/config/GameModeHelper.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/pictures/PlanePages.h"

using namespace engine;
using Photon::GameRoomMgr;

namespace {

struct Pilot {
    const char* name;
    const char* avatar;
    const char* plane;
    int medals;
    int weapon;
};
// The first entry is the player himself. A sample takes its players from the front, so it can have
// at most as many as there are entries here, which is eight.
constexpr Pilot Pilots[] = {{"Rookie", "1", "C02", 420, 2},
                            {"Nightjar", "4", "B03", 455, 3},
                            {"Oma Krause", "5", "C03", 398, 1},
                            {"xX_Falcon_Xx", "3", "B01", 512, 4},
                            {"Stormchaser Bjoern", "6", "C04", 77, 5},
                            {"Li", "8", "A01", 1640, 6},
                            {"PapaBravo", "7", "C05", 350, 2},
                            {"Wolkenkratzer", "2", "S01", 12050, 7}};

// Players are numbered from 0, actors from 1. Even numbers are blue and odd ones red, so 8 players
// make 4 against 4, while 3 players make 2 blue and 1 red.
Ref<PlayerGameData> Describe(int number, bool isReady) {
    const Pilot& pilot = Pilots[number];
    const auto player = Make<PlayerGameData>();
    player->ActorNr = number + 1;
    // Only number 0 gets the id of this device's player; the others use their names as ids, which
    // therefore have to differ.
    player->UserId = number == 0 ? Identifys::PublicId() : Text(pilot.name);
    player->Camp = number % 2 == 0 ? Camp::Blue : Camp::Red;
    player->NickName = pilot.name;
    player->Avatar = pilot.avatar;
    player->Plane = pilot.plane;
    player->Medal = pilot.medals;
    player->CannonCode = player->MissileCode = pilot.weapon;
    player->IsAgreeStart = isReady;
    return player;
}

PopPage_Versus* ShowVersus(GameMode mode, int players) {
    const auto room = Photon::RoomClient::Inst();
    room->Connect("127.0.0.1", 0);
    room->CreateRoom("sample", {}, {});
    // Readiness is the same for all players in the room: they agree only when their number is
    // exactly what the mode asks for.
    const bool isFull = players == GameModeHelper::GetPlayerNumber(mode);
    for (int i = 0; i < players; ++i) GameRoomMgr::Inst()->UpdatePlayerGameState(Describe(i, isFull));
    return PageMgr::ShowBasePage<PopPage_Versus>(mode);
}

void ShowModes(int level) {
    UserProfile::Inst()->id = 77;
    UserProfile::Inst()->SetLevel(level);
    // The plane is loaded as owned before it is made the current one.
    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01"])");
    PlaneRecordMgr::Inst()->SetCurrentPlane("C01");
    PageMgr::ShowPopPage("PopPage_ChoosePvpPage");
}

}  // namespace

std::vector<Sample> MatchingPages() {
    return {
        {"PopPage_ChoosePvpPage", [] { ShowModes(7); }},
        {"PopPage_ChoosePvpPage-all", [] { ShowModes(20); }},
        OverRichHangar("PopPage_ChoosePvpPage-rich", "S202",
                       [] { PageMgr::ShowPopPage("PopPage_ChoosePvpPage"); }),
        {"PopPage_Versus-searching", [] { ShowVersus(GameMode::PHOTON_VER_1V1, 1); }},
        {"PopPage_Versus", [] { ShowVersus(GameMode::PHOTON_VER_1V1, 2)->VersusIcon = "VS_8"; }},
        {"PopPage_Versus-pairs", [] { ShowVersus(GameMode::PHOTON_VER_2V2, 3); }},
        {"PopPage_Versus-teams",
         [] {
             PopPage_Versus* page = ShowVersus(GameMode::PHOTON_VER_4V4, 8);
             page->VersusIcon = "VS_8";
             page->MatchBeginText = "3";
         }},
    };
}
