/*
 * Lets the chest fall and then shake without end, while a second routine chooses the hint. The
 * profile update sets gotResponse, which makes the shaking stronger and more frequent, changes the
 * hint and allows a tap to open the chest. The content is fetched only at that tap and passed on
 * to the page with the cards. Without an answer, a tap closes the page once the waiting time is
 * over.
 */
#include "game/chests/pages/PopPage_ChestOpen.h"

#include "engine/scene/Time.h"
#include "engine/tween/Animate.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/chests/pages/PopPage_ChestInclude.h"
#include "game/common/Debugger.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/player/SnapshotProfile.h"
#include "game/player/net/ServerHelper.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

/// The seconds after which the player can leave without an answer.
constexpr int MaxWaitRequestSec = 10;

bool IsServerAsked() { return ServerHelper::Exist() && ServerHelper::Inst()->connecting; }

}  // namespace

void PopPage_ChestOpen::OnBringIn() {
    CoverHangar();
    SnapshotProfile::Inst()->FreeSnapshot(false);  // now the request can store a new snapshot
    const auto told = Param.As<Params>();
    chestId = told.chestId;
    callChestContent = told.callChestContent;
    SetHandle(told.handle);
    if (told.onShow) told.onShow();
    requestTime = Time::Now();
    gotResponse = false;
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_ChestOpen::OnUserProfileUpdate);
    Hint = "";
    chest->Show(chestId);
    StartRoutine(OpenChest());
}

Routine PopPage_ChestOpen::OpenChest() {
    co_await chest->Fall();
    UnitsAudioHelper::PlayeUIClip("ChestDown");
    Animate::Shake(stage, {6, 24, 0}, 0.4f);
    StartRoutine(ShowHint());
    // The pause in the loop's head comes before each tremble. Both ternaries read the flag anew,
    // so an answer takes effect without a restart.
    for (co_await Seconds(0.6f);; co_await Seconds(gotResponse ? 0.6f : 0.9f))
        chest->Tremble(gotResponse ? 1 : 0.45f);
}

/// Shows what a tap does.
Routine PopPage_ChestOpen::ShowHint() {
    co_await Until([this] { return gotResponse || IsOverdue(); });
    if (!gotResponse) Hint = LanguageManager::GetValue("ChestOpensLater");
    // Passes at once if the answer came in time. After a late answer it still replaces the first
    // hint.
    co_await Until([this] { return gotResponse; });
    Hint = LanguageManager::GetValue("TapToOpen");
}

bool PopPage_ChestOpen::IsOverdue() const { return Time::Now() - requestTime > MaxWaitRequestSec; }

void PopPage_ChestOpen::OnUserProfileUpdate() {
    gotResponse = true;
    // Kept, so that the pages can compare it with what the player has won.
    SnapshotProfile::Inst()->FreeSnapshot(true);
}

void PopPage_ChestOpen::OnTapChest() {
    if (!gotResponse && IsOverdue()) {
        Debugger::LogWarning("获取服务端回调超时,关闭界面!");
        return Hide();
    }
    // Even after the answer, the chest only trembles while the server helper is still connecting.
    if (!gotResponse || IsServerAsked()) return chest->Tremble(1);
    ShowContent(callChestContent ? callChestContent() : std::vector<RewardContentItem>());
}

void PopPage_ChestOpen::ShowContent(const std::vector<RewardContentItem>& content) {
    // The handler and the id are taken before Hide(). Without content no page follows, so the
    // handler is not handed over.
    const Action handle = content.empty() ? Action() : HandOver();
    const int opened = chestId;
    Hide();
    if (!content.empty()) PageMgr::ShowPopPage<PopPage_ChestInclude>(content, handle, true, opened);
}

void PopPage_ChestOpen::OnDismiss() {
    ChestPage::OnDismiss();
    SnapshotProfile::Inst()->FreeSnapshot(false);
}
