/*
 * Lists the team's gifts, refills the list whenever the team profile changes, and ticks each row
 * once a second.
 */
#include "game/social/pages/PopPage_TeamGiftDetail.h"

#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/player/ProfileMgr.h"
#include "game/social/TeamProfile.h"

using namespace engine;

void PopPage_TeamGiftDetail::OnCreate() { Title = LanguageManager::GetValue("TeamGiftTitle"); }

void PopPage_TeamGiftDetail::OnBringIn() {
    UpdateGiftList();
    Listen(MessengerName::MSG_TeamProfileUpdate, &PopPage_TeamGiftDetail::UpdateGiftList);
    StartRoutine(CountDown());
}

void PopPage_TeamGiftDetail::UpdateGiftList() {
    GiftList.Fill(ProfileMgr::TeamProfile().GetTeamGifts(), &GiftModel::SetUp);
}

Routine PopPage_TeamGiftDetail::CountDown() {
    while (true) {
        // The wait comes first because SetUp has already brought the new rows up to date.
        co_await Seconds(1);
        // The count is read anew on each pass, as a refill may have changed it.
        for (int i = 0; i < GiftList.Count(); ++i) GiftList.GetItem(i)->UpdatePerSec();
    }
}
