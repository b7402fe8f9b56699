/*
 * Shows one donation request and lets the player answer it. SetUp copies the request out of the
 * chat message, and Refresh works out what the player may do now; Update repeats this at
 * intervals, since the answer changes with time. The link between them is _reason, which
 * CanDonation fills in: it decides the waiting time, whether a tap donates, and which refusal is
 * shown.
 */
#include "game/social/pages/TeamDonationRequestItem.h"

#include "engine/core/Log.h"
#include "engine/scene/Time.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/BlueprintProgress.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/social/TeamManager.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

/// None when the player has left the team.
IDonationProfile* OwnDonations() {
    const TeamMember* member = TeamManager::OwnMember();
    return member ? member->DonationProfile.Get() : nullptr;
}

}  // namespace

void TeamDonationRequestItem::SetUp(const TextMessage& message) {
    // The cast is to a reference, so a message of another type throws std::bad_cast instead of
    // giving null.
    const auto& request = dynamic_cast<const DonationRequestMessage&>(message);
    _userId = request.UserId;
    _requestTime = static_cast<int64_t>(request.RequestTime);
    _planeCode = request.PlaneCode;
    _limitNuml = request.Limit;
    IsMe = UserProfile::Inst()->IsMe(_userId);
    Alias = IsMe ? LanguageManager::GetValue("YOU") : request.SendAlias;
    IsVip = request.IsVip;
    PlaneIcon = UIDataUtils::GetBlueprintPlaneTexturePath(_planeCode);
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(_planeCode);
    DonationMsg =
        LanguageManager::GetValue("DonationRequestNow", LanguageManager::GetValue("BpType", category),
                                  LocalizeUtils::GetPlaneFullName(_planeCode));
    // Needs _limitNuml, which is why the limit is copied before.
    SetReceiveNum(request.ReceiveNum);
    Refresh();
}

void TeamDonationRequestItem::SetReceiveNum(int count) {
    _receiveNum = count;
    ProgressText = Format("{0}/{1}", count, _limitNuml);
    // A limit of 0 gives an empty bar instead of a division by zero; 3 of 10 gives 0.3.
    Progress = _limitNuml > 0 ? static_cast<float>(count) / static_cast<float>(_limitNuml) : 0;
}

void TeamDonationRequestItem::Update() {
    if (Time::Now() - _lastUpdateTime > UpdateInterval) Refresh();
}

void TeamDonationRequestItem::Refresh() {
    _lastUpdateTime = Time::Now();
    const IDonationProfile* given = OwnDonations();
    // IsMe is tested last so that CanDonation also runs for the player's own request and sets the
    // reason that a tap explains. For a player without a team the call is skipped, and _reason
    // keeps its former value.
    CanDonation = given && given->CanDonation(_userId, _requestTime, _planeCode, _reason) && !IsMe;
    BlueprintCount = LanguageManager::GetValue("YouOwn", BlueprintProgress(_planeCode).Count());
    // Reason 3 is the one that ExplainRefusal words as "DonateLater"; it alone shows a waiting
    // time. The flag also implies that `given` is not null, which the next lines rely on.
    NeedCoolDown = given && !CanDonation && !IsMe && _reason == 3;
    if (NeedCoolDown)
        DonationCoolingTime = TimeFormatter::FormatTime(static_cast<double>(given->DonationCoolingTime()));
}

void TeamDonationRequestItem::OnTapDonation() {
    Log::Info(Format("不能捐赠的原因：{0}", _reason));
    if (_reason != 0) return ExplainRefusal();
    IDonationProfile* given = OwnDonations();
    // The player's own profile has to accept the donation first. If it refuses, or he has left the
    // team, nothing is sent and the count stays.
    if (!given || !given->Donation(_planeCode, _userId, _requestTime)) return;
    Client::Request("Donation", {_planeCode, _userId, _requestTime});
    // Counted here without waiting for an answer to the request.
    SetReceiveNum(_receiveNum + 1);
    Refresh();  // the next tap may come at once
}

void TeamDonationRequestItem::ExplainRefusal() const {
    // Indexed by _reason, so the order must follow the codes of CanDonation. The empty entry
    // stands for 0, with which OnTapDonation never comes here.
    constexpr const char* Refusals[] = {"",
                                        "CanotDonateSelf",
                                        "NewerCanotDonate",
                                        "DonateLater",
                                        "CanotDonateYet",
                                        "CanotDonateToday",
                                        "DonateLimit",
                                        "HaveNoEnoughBp"};
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(_planeCode);
    const RankEtcCfgData& ranks = CfgDataCollection::GetRankEtcCfgData();
    const int limit = ranks.GetBpDonateLimit(ranks.GetRank(UserProfile::Inst()->Medal()), category);
    // Only "DonateLimit", number 6, is given the limit for the player's rank; the other texts get
    // the plane's category.
    const Text detail = _reason == 6 ? ToText(limit) : ToText(category);
    TipsMar::Create(LanguageManager::GetValue(Refusals[_reason], detail), UIDataUtils::RED_TXT_COLOR);
}

void TeamDonationRequestItem::OnTapInfo() const {
    Messenger::Broadcast(MessengerName::MSG_ShowDonationBubble, BubblePosition());
}
