/*
 * Fills the list of chest slots and keeps it current in two ways. A profile update runs Refresh,
 * which shows every slot and the keys anew; a routine calls RefreshPerSec each second, which only
 * lets the slots update themselves. Refresh also starts PlayAnim for a chest that has just
 * arrived, and that routine raises and lowers the slot's AnimEnable.
 */
#include "game/chests/slots/PopPage_Chest.h"

#include "engine/scene/Scenes.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/chests/BattleChestProfile.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/GeneralBubble.h"
#include "game/ui/widgets/RectTransformExtend.h"

using namespace engine;

namespace {

/// The limit only tells how many one needs at most: nobody loses keys above it.
Text DescribeKeys(int owned) {
    const int limit = CfgDataCollection::GetChestCfgData().GetKeyStoreLimit();
    // With a limit of 50, 50 keys give "50/50" and 1200 give "1,200".
    return owned > limit ? Format("{0:N0}", owned) : Format("{0}/{1}", owned, limit);
}

}  // namespace

void PopPage_Chest::OnBringIn() {
    Title = LanguageManager::GetValue("Chest");
    UGUIMapController::IgnoreFinger(this);
    Refresh();
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_Chest::Refresh);
    StartRoutine(CountDown());
}

void PopPage_Chest::OnDismiss() {
    // PlayAnim lowers the flag only at its end, so a page that closes during an arrival has to do
    // it here.
    for (int i = 0; i < ChestList.Count(); ++i) ChestList.GetItem(i)->AnimEnable = false;
}

void PopPage_Chest::Refresh() {
    BattleChestProfile& chests = ProfileMgr::BattleChestProfile();
    KeyStr = DescribeKeys(chests.GetOwnKeyAmt());
    ChestList.Fill(chests.SlotCount(), [&](BattleChestModel& slot, int i) {
        slot.Show(i);
        // The state and slotId are read after Show has run for this index. TakeArrival is asked
        // only for a chest in the state Got.
        if (slot.ChestState == BattleChestModel::Got && chests.TakeArrival(slot.slotId))
            StartRoutine(PlayAnim(&slot));
    });
}

Routine PopPage_Chest::CountDown() {
    while (true) {
        // Real time, so a change of the game's time scale does not slow the countdown.
        co_await RealSeconds(1);
        RefreshPerSec();
    }
}

void PopPage_Chest::RefreshPerSec() {
    for (int i = 0; i < ChestList.Count(); ++i) ChestList.GetItem(i)->RefreshPerSec();
}

/// The arrival of a chest begins after the loading page, so that the player sees it.
Routine PopPage_Chest::PlayAnim(Ref<BattleChestModel> slot) {
    // The sound comes 0.45 s after the start, and the flag falls 4.55 s later, so that the whole
    // arrival takes 5 s.
    constexpr float Fall = 0.45f, Fame = 5;  // in seconds
    co_await Until([] { return !Scenes::IsLoaded("Level3"); });
    slot->AnimEnable = true;
    co_await Seconds(Fall);
    UnitsAudioHelper::PlayeUIClip("ChestDown");
    co_await Seconds(Fame - Fall);
    slot->AnimEnable = false;
}

void PopPage_Chest::OnTapKeyInfo() {
    // The bubble needs the element's position and size, so without the element there is none.
    if (!keyTran) return;
    PageMgr::ShowPopPage<GeneralBubble>(LanguageManager::GetValue("key"),
                                        LanguageManager::GetValue("keyIntro"),
                                        RectTransformExtend::GetWidgetWorldPoint(keyTran), keyTran->Size());
}
