/*
 * Shows in a bubble how many donations the player has made out of those his rank allows, and how
 * long he has to wait. A routine started when the bubble comes in renews both texts every second.
 */
#include "game/social/pages/DonationBubble.h"

#include "engine/data/Format.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamManager.h"

using namespace engine;

void DonationBubble::OnBringIn() {
    AbstractBubble::OnBringIn();
    StartRoutine(CountDown());
}

void DonationBubble::OnRefreshInFact() {
    constexpr Vector2 Sign(48, 48);  // what is seen of the tapped button
    SetFinalPos(Param.As<Params>().position, Sign, BubbleDirection::None);
}

Routine DonationBubble::CountDown() {
    while (true) {
        // Updating comes before waiting, so the texts don't stay empty for the first second.
        UpdatePerSec();
        co_await RealSeconds(1);
    }
}

void DonationBubble::UpdatePerSec() {
    const TeamMember* member = TeamManager::OwnMember();
    // He may leave or lose his team while the bubble is open; it then hides itself, as there is no
    // donation record to read.
    if (!member) return HideOnceShown();
    const RankEtcCfgData& ranks = CfgDataCollection::GetRankEtcCfgData();
    const IDonationProfile& given = *member->DonationProfile;
    // The limit follows from his medals by way of his rank, so 3 donations with a limit of 10 give
    // "3/10".
    DonationCount = Format("{0}/{1}", given.DonationNum(),
                           ranks.GetDonateLimit(ranks.GetRank(UserProfile::Inst()->Medal())));
    CoolingTime = TimeFormatter::FormatTime(static_cast<double>(given.DonationCoolingTime()));
}
