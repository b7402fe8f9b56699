/*
 * Clicks through the hangar's pages as a player would: first the chests, then the page with tasks
 * and achievements. The loops end when Press finds no button any more. Steps that bring something
 * run inside Earn, which books the difference in belongings under their source.
 */
#include "tests/pilots/DailyErrands.h"

#include "game/chests/BattleChestProfile.h"
#include "game/chests/ChestWorkflows.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"

using namespace engine;

void DailyErrands::Run() {
    OpenChests();
    TakeRewards();
}

void DailyErrands::OpenChests() {
    _player.Press("MainPage", "Chests");
    const auto open = [this] {
        while (_player.Press("PopPage_Chest", "Open")) {
            SeeContent();
            _diary.Note("chests", 1);
        }
    };
    // BuySlot stays outside, or the diamonds it spends would be subtracted from what battles have
    // brought.
    _diary.Earn("battles", open);
    UnlockChest();
    BuySlot();
    _player.Leave("PopPage_Chest", "Close");
}

/// Unlocks the next chest, unless another one is being unlocked.
void DailyErrands::UnlockChest() {
    if (!_player.Press("PopPage_Chest", "Now")) return;
    _player.Press("PopPage_UnlockChest", "Start");
    _player.Leave("PopPage_UnlockChest", "Close");
}

void DailyErrands::BuySlot() {
    const MiscCfgData& prices = CfgDataCollection::GetMiscCfgData();
    // Once the first extra slot has a chest record, the next one for sale is the sixth, at its own
    // price.
    const bool hasFifth = ProfileMgr::BattleChestProfile().GetBattleChest(BattleChestProfile::EXTRA_SLOTS[0]);
    const int price = hasFifth ? prices.Slot6Price : prices.Slot5Price;
    // The diamonds are compared first, so a price that is too high never opens the payment page.
    if (UserProfile::Inst()->Diamond() < price || !_player.Press("PopPage_Chest", "ForSale")) return;
    _player.Press("PayConfirmPage", "Right");
    _diary.Note(Format("bought room for a chest for {0} diamonds", price));
}

/// Takes rewards. The full chest comes first, since the page gives nothing else before that.
void DailyErrands::TakeRewards() {
    if (!_player.Press("MainPage", "Tasks")) return;
    // Each success starts the search again at the chests of the day, because || stops at the first
    // button that gives something.
    const auto take = [this] {
        while (Take("Open", "chests of the day") || Take("Receive", "tasks") || Take("Ready", "gifts"));
    };
    _diary.Earn("daily tasks", take);
    _diary.Earn("achievements", [this] { TakeStars(); });
    _player.Leave("PopPage_DailyTask", "Close");
}

/// Takes what achievements bring.
void DailyErrands::TakeStars() {
    if (!Newcomer::HasBadge("PopPage_DailyTask", "Achievements")) return;
    _player.Press("PopPage_DailyTask", "Achievements");
    while (_player.Press("DailyTask_Achievement", "Receive")) _diary.Note("stars", 1);
}

bool DailyErrands::Take(const char* button, const char* what) {
    if (!_player.Press("DailyTask_TaskCollection", button)) return false;
    SeeContent();
    _diary.Note(what, 1);
    return true;
}

void DailyErrands::SeeContent() {
    _player.WaitFor("the end of the chest", [] { return !ChestWorkflows::IsInOpenChestPageProcess(); });
}
