/*
 * Sends the player's wishes about his team to the server and takes over what comes back. Edits,
 * new titles, joining, removing and leaving are first tested against the team as it is known here,
 * and a refused request is only logged. A description of the team then arrives in
 * UpdateTeamProfile, which renews the profile, the player's TeamId and the weekly bonus before it
 * tells listeners. The handlers for finished requests show pages and tips.
 */
#include "game/social/TeamManager.h"

#include "engine/core/Log.h"
#include "game/battle/matching/FriendlyRoom.h"
#include "game/chat/AV.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/common/DataUtil.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/player/net/ServerConfig.h"
#include "game/social/TeamPvpBonusRecordMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/ui/pages/UGUIMaskPage.h"

using namespace engine;

namespace {

int PlayerId() { return UserProfile::Inst()->id; }
bool InTeam() { return UserProfile::Inst()->InTeam(); }
TeamTitleEnum TitleOf(int playerId) { return ProfileMgr::TeamProfile().GetTeamTitle(playerId); }

/// Sends the request when the player may make it.
void Request(std::string_view method, const Json::List& values, bool isAllowed, const char* refusal) {
    // The cast gives both branches the type void, as the conditional operator needs here.
    isAllowed ? static_cast<void>(Client::Request(method, values)) : Log::Error(refusal);
}

constexpr const char* NoEditor = "you are not in a team or not commander";
constexpr const char* NoPermission = "no permission";

/// Whether newer news of the same team has overtaken this on its way. No answer takes longer than the game
/// waits for it: what differs by more was said before the server's clock was set back.
bool IsOutdated(const Json& team, int64_t updateTime, const TeamProfile& own) {
    // Both times are in milliseconds. With a timeout of 10 seconds, a description that is 2000
    // older than the profile is outdated, but one that is 60000 older counts. So does one of
    // another team, or one without a time.
    const int64_t newer = own.UpdateTime - updateTime;
    return updateTime > 0 && newer > 0 && newer < ServerConfig::TimeOut() * 1000 &&
           team["id"] == Json(own.id);
}

/// Another team may have let him in meanwhile.
void TellNotFounded() {
    // Without a team this is a plain failure. Otherwise the dialog names the team that he has now,
    // and its button opens that team's page.
    if (!InTeam()) return UGUIDialogPage::Show("Error", "CreateTeamFailed", "", {});
    UGUIDialogPage::Show("Info",
                         LanguageManager::GetValue("LetInMeanwhile", ProfileMgr::TeamProfile().TeamName), "",
                         {"Ok", &TeamManager::ShowMyTeam});
}

void ShowFoundingPage() { PageMgr::ShowPopTabPage("PopPage_Team", "Team_Create"); }

}  // namespace

TeamMember* TeamManager::OwnMember() {
    return ProfileMgr::TeamProfile().GetTeamMember(UserProfile::Inst()->id);
}

bool TeamManager::CanEditTeam() { return InTeam() && ProfileMgr::TeamProfile().CanEditTeam(PlayerId()); }
bool TeamManager::CanInvite() { return InTeam() && ProfileMgr::TeamProfile().CanInvite(PlayerId()); }
bool TeamManager::CanKickout() { return InTeam() && ProfileMgr::TeamProfile().CanKickout(PlayerId()); }

/// While the service answers, the mask keeps the player from founding a second team.
void TeamManager::CreateTeam(const Text& teamName, const Text& teamAvatar, TeamTypeEnum teamType,
                             int teamRequire, const Text& teamDesc, const Callable<void()>& onFailed) {
    UGUIMaskPage::ShowMaskPage();
    // The conversation comes first because the server gets its id with the team. The callback
    // copies all values, since the caller's texts may be gone when it runs.
    AV::CreateConversation(teamName, [=](bool isOk, const Text&, const Text& conversationId) {
        UGUIMaskPage::HideMaskPage();
        const int type = static_cast<int>(teamType);
        const Json::List team{teamName, teamAvatar, type, teamRequire, teamDesc, conversationId};
        // Tested only now, as his team can change while the service answers.
        if (isOk && !InTeam()) return static_cast<void>(Client::Request("CreateTeamWithConvId", team));
        onFailed();
        // Passed as a function, so that it looks at InTeam when it runs and picks the dialog that
        // fits then.
        UGUIDialogPage::WhenFree(&TellNotFounded);
    });
}

void TeamManager::EditTeam(const Text& teamAvatar, TeamTypeEnum teamType, int teamRequire,
                           const Text& teamDesc) {
    Request("EditTeam", {teamAvatar, static_cast<int>(teamType), teamRequire, teamDesc}, CanEditTeam(),
            NoEditor);
}

void TeamManager::UpdateTeamScale(int targetNum) {
    Request("UpdateTeamScaleWithNum", {targetNum}, CanEditTeam(), NoEditor);
}

void TeamManager::ChangeTitle(int receiverId, TeamTitleEnum teamTitle) {
    // Tested apart from the titles below, so the log tells a player who can't edit at all from a
    // title that he may not give.
    if (!CanEditTeam()) return Log::Error(NoEditor);
    Request("ChangeTeamMemberTitle", {receiverId, static_cast<int>(teamTitle)},
            TeamRights::MayGive(TitleOf(PlayerId()), TitleOf(receiverId), teamTitle), NoPermission);
}

void TeamManager::CreatFriendlyBattle(GameMode gameMode) { FriendlyRoom::Inst()->Invite(gameMode); }

void TeamManager::CancelTeamBattle(const Text& roomName) {
    if (!InTeam()) return;
    // The sent message also goes to the player's own handler, so his game processes the
    // cancellation too.
    AVChatMessageHandler::Inst()->ProcessMessage(AV::SendMessage(
        Make<CmdTextMessage>(roomName, CMD::CANCEL_TEAMBATTLE), true, ProfileMgr::TeamProfile().TeamConvId));
}

void TeamManager::RequestJoinTeam(int teamId, const Text& requestMsg) {
    Request("RequestJoinTeam", {teamId, requestMsg}, !InTeam(), "you are in a team");
}

void TeamManager::HandleRequestJoinTeam(bool agree, int requestJoinId, const Text& requestJoinAlias) {
    // Answering such a request takes the same right as inviting.
    Request("HandleRequestJoinTeam", {agree ? 1 : 0, requestJoinId, requestJoinAlias}, CanInvite(),
            NoPermission);
}

void TeamManager::KickoutPlayer(int receiverId) {
    // CanKickout isn't enough here, because the other member's title counts too.
    const bool isAllowed = InTeam() && TeamRights::MayKickout(TitleOf(PlayerId()), TitleOf(receiverId));
    Request("KickoutTeamPlayer", {receiverId}, isAllowed, NoPermission);
}

void TeamManager::LeftTeam() { Request("LeftTeam", {}, InTeam(), "you are not in a team"); }

void TeamManager::UpdateTeamProfile(const Json& team, int64_t updateTime) {
    TeamProfile& own = ProfileMgr::TeamProfile();
    // Leaves before anything is touched, so a bad or late description changes nothing and no
    // listener is told.
    if (!team.Is<Json::Object>() || IsOutdated(team, updateTime, own)) return;
    own.LoadProfile(team, updateTime);
    // Must follow LoadProfile, since it looks for the player among the new members.
    const int teamId = own.IsInTeam(PlayerId()) ? own.id : TEAMID_NULL;
    // Stores the new id and yields the old one. From team 7 to 9 or to none, the team's chat is
    // cleared; from none to 7, or when 7 stays, it is kept.
    const int former = std::exchange(UserProfile::Inst()->TeamId, teamId);
    if (former != TEAMID_NULL && former != teamId) AVChatMessageHandler::Inst()->ClearTeamMsg();
    TeamPvpBonusRecordMgr::Inst()->LoadPvpBonusFieldInTeamTable(team["PvpBonus"].ToText());
    // Comes last, so that listeners find profile, TeamId and bonus in agreement.
    Messenger::Broadcast(MessengerName::MSG_TeamProfileUpdate);
}

void TeamManager::UpdateTeam(const Text& content, int64_t updateTime) {
    UpdateTeamProfile(DataUtil::ParseRecord(content), updateTime);
}

void TeamManager::ShowMyTeam() {
    if (InTeam())
        PageMgr::ShowPopTabPage("PopPage_Team", "Team_MyTeamInfo", {{"TeamId", UserProfile::Inst()->TeamId}});
}

void TeamManager::UpdateTeamScaleSuccess() {
    // The number is read from the profile, so the enlarged team must have been loaded before.
    TipsMar::Create(LanguageManager::GetValue("TeamExpanded", ProfileMgr::TeamProfile().TeamCount),
                    UIDataUtils::GREEN_TXT_COLOR);
    ShowMyTeam();
}

void TeamManager::LeftTeamSuccess() { ShowFoundingPage(); }

void TeamManager::DismissTeamSuccess() {
    // No description is read here, so members and TeamId are both reset by hand; otherwise one of
    // them would still place him in the old team.
    ProfileMgr::TeamProfile().TeamMembers.clear();
    UserProfile::Inst()->TeamId = TEAMID_NULL;
    ShowFoundingPage();
}

void TeamManager::ReceiveTeamGiftSuccess(const Json& gift) {
    if (gift.Contains("TeamGiftNum"))
        TipsMar::Create(LanguageManager::GetValue("ReceiveTeamGiftSuccess", gift["TeamGiftNum"].ToText()));
}

void TeamManager::ReceiveTeamGiftFailed(const Json& gift) {
    const Text state = gift["State"].ToText();
    // State 2 shows the text ReceiveTeamGiftFailed_2. Other states show nothing.
    if (state == "1" || state == "2") TipsMar::Create("ReceiveTeamGiftFailed_" + state);
}
