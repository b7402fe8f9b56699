#include "tests/pilots/FriendErrands.h"

#include "engine/input/Input.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/boot/Level2.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ReputationProfile.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/social/TeamProfile.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

// ---- the team

void FriendErrands::FoundTeam(Text name) {
    OpenTeam();
    _player.Press("Social_NoTeam", "Create");
    Write("Team_Create", "Rules/Name", name);
    _player.Press("Team_Create", "Found");
    _player.WaitFor("his team", [] { return UserProfile::Inst()->InTeam(); });
    GoHome();
}

void FriendErrands::JoinTeam(Text name) {
    OpenTeam();
    _player.Press("Social_NoTeam", "Search");
    Write("Team_Search", "Question/Text", name);
    _player.Press("Team_Search", "Search");
    _player.PressItem("Team_Search", "Teams/Content", 0);
    _player.Press("Team_OtherTeamInfo", "Join");
    _player.WaitFor("his friends' team", [] { return UserProfile::Inst()->InTeam(); });
    GoHome();
}

void FriendErrands::Say(Text text) {
    OpenTeam();
    Write("Social_Team", "Write/Text", text);
    Input::Feed({.kind = InputKind::KeyDown, .text = "Return"});
    _player.Wait(0.1f);
    Input::Feed({.kind = InputKind::KeyUp, .text = "Return"});
    _player.Wait(1);
    GoHome();
}

void FriendErrands::OpenTeam() { _player.GoTo("SocialPage", "MainPage", "Social"); }

void FriendErrands::Write(std::string_view page, std::string_view field, const Text& text) {
    const AbstractPage* shown = PageMgr::GetPage(page, nullptr, false);
    if (!shown) throw Error("he can't write, and sees" + Newcomer::ShownPages());
    _player.Press(*shown->Object()->Find(field));
    Input::Feed({.kind = InputKind::Text, .text = text});
    _player.Wait(0.1f);
}

/// Leaves all pages over the hangar.
void FriendErrands::GoHome() {
    for (const char* page : {"PopPage_Team", "PopPage_FriendlyBattle", "PopPage_ChoosePvpPage"})
        _player.Leave(page, "Close");
    _player.Leave("SocialPage", "Back");
}

// ---- battles

Json FriendErrands::Fight(Text way) {
    _player.GoTo("PopPage_ChoosePvpPage", "MainPage", "Pvp");
    _player.GoTo("PopPage_Versus", "PopPage_ChoosePvpPage", way.Str());
    return SeeBattle();
}

Json FriendErrands::SeeBattle() {
    constexpr float Longest = 12;  // minutes
    _player.WaitFor(
        "the end of the battle", [] { return BattleManager::Exist() && BattleManager::IsGameOver(); },
        Longest);
    const auto& result = *FightStatusDataMgr::Inst();
    Json seen = Json::Object{{"isWon", result.GameResult == GameResult::Win},
                             {"own", result.TeammateScore},
                             {"others", result.OpponentScore}};
    _player.WaitFor("the way back", [] { return Level2::IsOpen() && !BattleManager::Exist(); });
    _player.ReadNews();
    return seen;
}

// ---- what he has

Json FriendErrands::Tell() {
    Client::Request("UpdateUserProfile");
    _player.Wait(3);
    const UserProfile& player = *UserProfile::Inst();
    const TeamProfile& team = ProfileMgr::TeamProfile();
    Json members;
    if (player.InTeam())
        for (const auto& [id, member] : team.TeamMembers)
            members.Set(std::to_string(id),
                        Json::List{member->UserAlias, static_cast<int>(member->TeamTitle), member->VSPoint});
    return Json::Object{{"medals", player.Medal()},
                        {"gold", player.Gold()},
                        {"diamonds", player.Diamond()},
                        {"team", player.TeamId},
                        {"members", members}};
}
