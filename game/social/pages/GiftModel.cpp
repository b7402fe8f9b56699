/*
 * Turns one team gift into the bound values that a page shows, and keeps them true as time passes.
 * SetUp copies the gift and works out the texts and flags, then runs UpdatePerSec once so that the
 * countdown is right at once. Later calls of UpdatePerSec work on that copy alone.
 */
#include "game/social/pages/GiftModel.h"

#include <algorithm>

#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/social/TeamProfile.h"
#include "game/ui/pages/PageMgr.h"

void GiftModel::SetUp(const TeamGift& gift) {
    const UserProfile& player = *UserProfile::Inst();
    const TeamMember* tycoon = ProfileMgr::TeamProfile().GetTeamMember(gift.TycoonId);
    _gift = gift;
    Quantity = gift.Quantity;
    LeftCountStr = LanguageManager::GetValue("GiftLeft", gift.LeftCount);
    YouAreTycoon = player.IsMe(gift.TycoonId);
    TycoonName = gift.TycoonAilas;
    IsVip = gift.IsVip;
    // A buyer who is not found in the team gets 0 here, so the UpdatePerSec below takes the VIP
    // mark away again.
    vipEndTime = tycoon ? tycoon->Vip : 0;
    const bool hasReceived = std::ranges::count(gift.ReceiveInfo, player.id) > 0;
    // Having received comes first: who took the last one sees Received, not NoneLeft.
    State = hasReceived ? Received : gift.LeftCount < 1 ? NoneLeft : Waiting;
    CanReceive = !YouAreTycoon && State == Waiting;
    Visible = true;
    UpdatePerSec();
}

void GiftModel::UpdatePerSec() {
    if (!Visible) return;
    const double now = TimeManager::Inst()->ServerTimestamp();
    const double left = _gift.EndTime() - now;
    LeftTime = TimeFormatter::FormatTime(left);
    if (static_cast<double>(vipEndTime) < now) IsVip = false;
    // Nothing here shows the gift again; that takes another SetUp.
    if (left <= 0) Visible = false;
}

void GiftModel::OnTapReceive() const { Client::Request("ReceiveTeamGift", {_gift.id}); }
void GiftModel::OnTapInfo() const { PageMgr::ShowPopPage("PopPage_TeamGiftDetail"); }
