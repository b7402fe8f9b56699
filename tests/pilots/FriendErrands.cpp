/*
 * Carries out the errands by pressing the buttons of the game's own pages, as a player would. The
 * team errands open the social page, act there and go home. The battle errands differ only in how
 * they get into a battle: all of them end in SeeBattle, which waits for the result, tries a
 * rematch if one is wanted, and brings him back to the hangar. What they tell is read from the
 * game's shared managers, so a result must be taken while its battle still exists.
 */
#include "tests/pilots/FriendErrands.h"

#include "engine/reflect/TextConversion.h"
#include "engine/scene/Scenes.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ReputationProfile.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/pilots/OthersErrands.h"

using namespace engine;

namespace {

bool IsInBattle() { return BattleManager::Exist(); }
// False while a battle goes on, and also once it is gone. A rematch that has begun therefore shows
// as no longer over.
bool IsOver() { return IsInBattle() && BattleManager::IsGameOver(); }

constexpr int Patience = 20;  // seconds

/// Whether he neither fights nor waits for a battle. He may have a page open in the hangar.
bool IsFree() {
    // A loaded hangar alone does not tell enough: all the signs must agree, and a room connection
    // that is still open counts as not free.
    const bool isOnTheWay = Scenes::IsLoaded("Level1") || Scenes::IsLoaded("Level3");
    return Scenes::IsLoaded("Level2_3D") && !isOnTheWay && !IsInBattle() &&
           !PageMgr::IsPageActice("PopPage_Versus") &&
           Photon::RoomClient::Inst()->ConnectionState() == Photon::ConnectionState::Disconnected;
}

}  // namespace

// ---- the team

void FriendErrands::FoundTeam(Text name) {
    OpenTeam();
    _player.Press("Social_NoTeam", "Create");
    _player.Write("Team_Create", "Rules/Name", name);
    _player.Press("Team_Create", "Found");
    // The press only sends the wish. He goes on when his own profile shows the team, however late
    // the answer comes.
    _player.WaitFor("his team", [] { return UserProfile::Inst()->InTeam(); });
    GoHome();
}

void FriendErrands::JoinTeam(Text name) {
    OpenTeam();
    _player.Press("Social_NoTeam", "Search");
    _player.Write("Team_Search", "Question/Text", name);
    _player.Press("Team_Search", "Search");
    // Takes the first team found, so the name must put the right one at the top.
    _player.PressItem("Team_Search", "Teams/Content", 0);
    _player.Press("Team_OtherTeamInfo", "Join");
    _player.WaitFor("his friends' team", [] { return UserProfile::Inst()->InTeam(); });
    GoHome();
}

void FriendErrands::Say(Text text) {
    OpenTeam();
    _player.Write("Social_Team", "Write/Text", text);
    _player.PressKey("Return");
    _player.Wait(1);
    GoHome();
}

void FriendErrands::AskForBlueprints() {
    OpenTeam();
    _player.Press("Social_Team", "Blueprints");
    _player.PressItem("PopPage_DonateRequest", "Window/Planes/List/Content/Allowed", 0);
    _player.Press("PopPage_DonateRequest", "Request");
    GoHome();
}

void FriendErrands::GiveBlueprints() {
    OpenTeam();
    _player.Press("Social_Team", "Give");
    GoHome();
}

void FriendErrands::BuyTeamGift() {
    _player.GoTo("PopPage_Store", "MainPage", "Store");
    _player.Press("PopPage_Store", "GiftBag");
    _player.PressItem("Store_GiftBag", "List/Content/Sections/Team/Cards", 0);
    _player.Wait(3);  // until it is delivered
    _player.Leave("PopPage_Store", "Back");
}

void FriendErrands::TakeTeamGift() {
    OpenTeam();
    _player.Press("Social_Team", "Take");
    GoHome();
}

void FriendErrands::OpenTeam() { _player.GoTo("SocialPage", "MainPage", "Social"); }

void FriendErrands::GoHome() {
    // The windows for requests and friendly battles are opened from the social page, so they are
    // closed before it.
    for (const char* page :
         {"PopPage_Team", "PopPage_DonateRequest", "PopPage_FriendlyBattle", "PopPage_ChoosePvpPage"})
        _player.Leave(page, "Close");
    _player.Leave("SocialPage", "Back");
    _player.Leave("MapUIPage", "Back");
}

// ---- battles

Json FriendErrands::Fight(Text way, bool wantsRematch) {
    _player.GoTo("PopPage_ChoosePvpPage", "MainPage", "Pvp");
    _player.Press("PopPage_ChoosePvpPage", way.Str());
    return SeeBattle(wantsRematch);
}

Json FriendErrands::Invite(Text way, bool wantsRematch) {
    OpenTeam();
    _player.Press("Social_Team", "Battle");
    _player.Press("PopPage_FriendlyBattle", way.Str());
    return SeeBattle(wantsRematch);
}

Json FriendErrands::AcceptInvitation(bool wantsRematch) {
    OpenTeam();
    // The invitation may come after he has opened the page, so he tries about once a second, up to
    // 20 times. If none comes, SeeBattle finds him free and tells an empty list.
    for (int waited = 0; waited < Patience && !_player.Press("Social_Team", "Join"); ++waited)
        _player.Wait(1);
    return SeeBattle(wantsRematch);
}

Json FriendErrands::FightEvent(Text page) {
    _player.GoTo("MapUIPage", "MainPage", "Map");
    _player.Wait(3);
    // BeginEvent needs a diary, but its notes are not part of what this errand tells.
    Diary nobodyReads;
    _player.Visit(page.Str(), [&] {
        OthersErrands(_player, nobodyReads).BeginEvent(page.Str());
        // Nobody else comes when his friend can't.
        for (int waited = 0; waited < Patience && !IsInBattle(); ++waited) _player.Wait(1);
        _player.Press(page.Str(), "Cancel");
    });
    return SeeBattle(false);
}

Json FriendErrands::SeeBattle(bool wantsRematch) {
    // A list from the start, so that "battles" is an empty list and not null when no battle came
    // about.
    Json seen = Json::List{};
    AwaitEnd();
    if (IsOver()) seen.Append(SeeResult());
    if (wantsRematch && IsOver()) {
        _player.Visit("PopPage_GameOverVersus", [this] { AskForRematch(); });
        // Must be asked before the next wait. If the first result still stands here, no rematch
        // came, and a second look would tell the same battle twice.
        const bool isAgain = !IsOver();
        AwaitEnd();
        if (isAgain && IsOver()) seen.Append(SeeResult());
    }
    // After a result he is still in the battle's scene, so the news and the pages have to wait
    // until the hangar is back.
    _player.WaitFor("the way home", &IsFree);
    _player.ReadNews();
    GoHome();
    return Json::Object{{"battles", seen}};
}

/// Waits until he sees a result, or is in the hangar again without one.
void FriendErrands::AwaitEnd() {
    constexpr float Longest = 12;  // minutes
    // Either state ends the wait, so callers must ask IsOver afterwards to know which it was.
    _player.WaitFor("the end of a battle", [] { return IsOver() || IsFree(); }, Longest);
}

/// The button may come late, and is grey when the others have left.
void FriendErrands::AskForRematch() {
    const auto hasAsked = [] { return PageMgr::IsPageActice("PopPage_Versus"); };
    for (int waited = 0; waited < Patience && IsOver() && !hasAsked(); ++waited) {
        _player.Press("PopPage_GameOverVersus", "Ask");
        _player.Wait(1);
    }
    // Without the page, either the button never worked or the rematch has already begun. SeeBattle
    // tells the two apart by IsOver.
    if (!hasAsked()) return;
    // Only members of the team can take the places of friends who have left, and there may be none.
    const auto& room = *Photon::GameRoomMgr::Inst();
    // Asked at minute 7, he gives up once 7.5 has passed, but only in a friendly battle that still
    // lacks somebody.
    const double latest = _player.Minutes() + 0.5;
    const auto lacksFriends = [&] {
        return room.IsFriendlyBattle && !room.IsEveryoneHere() && _player.Minutes() > latest;
    };
    _player.WaitFor("the rematch", [&] { return !IsOver() || lacksFriends(); });
    // Asked again because the wait also ends when the rematch begins, and then there is nothing to
    // leave.
    if (lacksFriends()) _player.Press("PopPage_Versus", "Back");
}

Json FriendErrands::SeeResult() {
    const auto& result = *FightStatusDataMgr::Inst();
    const auto& room = *Photon::GameRoomMgr::Inst();
    // Marks both name and kind, so that two battles in one room stay apart: "Duel" becomes "Duel
    // again".
    const Text again = room.IsRematch ? " again" : "";
    Json people, plane;
    for (const PlayerGameData* player : room.PlayerGameDatas()) {
        people.Append(player->NickName);
        if (player->IsMyself()) plane = player->Plane;
    }
    // Whatever is not a win, a draw included, is told as not won. The plane stays null if he is
    // not among the players.
    return Json::Object{{"name", room.RoomName + again},
                        {"kind", ToText(room.GameMode) + again},
                        {"isWon", result.GameResult == GameResult::Win},
                        {"own", result.TeammateScore},
                        {"others", result.OpponentScore},
                        {"people", people},
                        {"plane", plane}};
}

// ---- what he has

Json FriendErrands::Tell() {
    _player.CheckGoods();
    const UserProfile& player = *UserProfile::Inst();
    const TeamProfile& team = ProfileMgr::TeamProfile();
    Json members = Json::Object{}, gifts = Json::List{};
    Json::List talk;
    for (const auto& [id, member] : team.TeamMembers)
        members.Set(std::to_string(id), Json::List{member->UserAlias, static_cast<int>(member->TeamTitle),
                                                   member->VSPoint, member->Level});
    for (const TeamGift& gift : team.GetTeamGifts()) gifts.Append(Json::List{gift.id, gift.LeftCount});
    // Compares the exact type, so messages of derived classes are left out.
    for (const TextMessage* message : AVChatMessageHandler::Inst()->DisplayTeamTextMessages)
        if (const TextMessage& said = *message; typeid(said) == typeid(TextMessage))
            talk.push_back(said.TextContent);
    constexpr size_t Newest = 10;  // whoever has just logged in doesn't see much more
    // Of 14 messages the first 4 go and the last 10 stay.
    if (talk.size() > Newest) talk.erase(talk.begin(), talk.end() - Newest);
    return Json::Object{
        {"own", Json::Object{{"id", player.id},
                             {"medals", player.Medal()},
                             {"reputation", ProfileMgr::ReputationProfile().ReputationValue}}},
        {"team",
         Json::Object{{"id", player.TeamId}, {"members", members}, {"talk", talk}, {"gifts", gifts}}}};
}
