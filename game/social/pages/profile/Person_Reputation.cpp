/*
 * Shows the player's reputation and keeps it up to date while the page's routine runs. Nothing
 * listens for messages here: CountDown calls Refresh each second, and that reads the whole state
 * again.
 */
#include "game/social/pages/profile/Person_Reputation.h"

#include "game/common/LanguageManager.h"
#include "game/common/TimeFormatter.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ReputationProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PopPage_LongInfo.h"

using namespace engine;

void Person_Reputation::OnBringIn() { StartRoutine(CountDown()); }

Routine Person_Reputation::CountDown() {
    while (true) {
        // Refreshing before the wait fills the page at once instead of a second after it opens.
        Refresh();
        co_await RealSeconds(1);
    }
}

void Person_Reputation::Refresh() {
    const ReputationProfile& reputation = ProfileMgr::ReputationProfile();
    Score = reputation.ReputationValue;
    Tip = reputation.CanBattle() ? LanguageManager::GetValue("ReputationMsg1", reputation.ReputationValue)
                                 : LanguageManager::GetValue("ReputationMsg2");
    const int seconds = reputation.RefreshReputationValue();
    const Text rest = TimeFormatter::FormatTime(seconds);
    // With 0 seconds or fewer left the text is empty, so the countdown disappears by itself on the
    // next round.
    Countdown = seconds > 0 ? LanguageManager::GetValue("ReputationDeliverMsg", rest) : "";
}

void Person_Reputation::OnTapInfo() {
    PageMgr::ShowPopPage<PopPage_LongInfo>(LanguageManager::GetValue("ReputationScore"),
                                           LanguageManager::GetValue("ReputationScoreTip"));
}
