/*
 * Shows what the player can do about a message's author, and carries out his choice. A refresh
 * copies the page's parameters into fields and sizes and places the bubble; the button handlers
 * then work from the ids kept there. Each of them hides the bubble first, then opens a profile or
 * a dialog, and a report or block is only carried out from the dialog's "Ok".
 */
#include "game/chat/pages/ChatBubble.h"

#include "engine/ui/Selection.h"
#include "game/chat/ReportManager.h"
#include "game/chat/pages/MsgItem.h"
#include "game/player/PlayerProfilePool.h"
#include "game/social/TeamInfoPool.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {
// With all buttons, and with those for the player and his team alone.
constexpr float HeightForAll = 604, HeightForTeam = 396;
constexpr const char* Frame = "PopPage_ChatInfo";
}  // namespace

void ChatBubble::OnRefreshInFact() {
    const auto told = Param.As<Params>();
    Alias = told.alias;
    ReportVisible = told.isGlobal;
    _id = told.id;
    _teamId = told.teamId;
    _rect->SetSizeDelta({_rect->Width(), told.isGlobal ? HeightForAll : HeightForTeam});
    // The player may have tapped the author's face: the words stay in sight all the same.
    const SceneObject* tapped = Selection::Current();
    // With nothing selected, or a selection outside a text message, the anchor's size falls back
    // to zero.
    const auto* message = tapped ? tapped->GetInParents<TextMsgItem>() : nullptr;
    SetFinalPos(told.position, message ? message->BubbleAnchor->Size() : Vector2::Zero,
                BubbleDirection::None);
}

void ChatBubble::ShowPlayerInfo() {
    Hide();
    PlayerProfilePool::Inst()->ShowPlayerInfo(_id, Frame);
}

void ChatBubble::ShowTeamInfo() {
    Hide();
    if (_teamId == 0) return UGUIDialogPage::Show("Info", "PlayerNotInTeamMsg", nullptr, {"Ok"});
    TeamInfoPool::Inst()->ShowTeamInfo(_teamId, Frame);
}

void ChatBubble::ShowReportConfirm() {
    Hide();
    // The id is captured by value, so the dialog keeps the author it was opened for even if a
    // later refresh changes _id.
    UGUIDialogPage::Show("Report", "ReportMsg", nullptr, {"Cancel"},
                         {"Ok", {this, [id = _id] { ReportManager::Inst()->Report(id); }}});
}

void ChatBubble::ShowBlockConfirm() {
    Hide();
    UGUIDialogPage::Show("Block", "BlockMsg", nullptr, {"Cancel"},
                         {"Ok", {this, [id = _id] { ReportManager::Inst()->Block(id); }}});
}
