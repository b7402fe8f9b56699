/*
 * Checks requests for chests, takes the payment and lets ChestContent give the content. A handler
 * that works with slots changes its own copy of the BattleChestProfile, so nothing about the slots
 * is kept until it calls player->Set. An Error thrown before that leaves the stored slots as they
 * were.
 */
#include "localserver/chests/ChestRequests.h"

#include "game/chests/BattleChestProfile.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "localserver/basemap/WorldMap.h"
#include "localserver/chests/ChestContent.h"

using namespace engine;

namespace {

// A slot that the player doesn't have and one without a chest are the same error. The reference
// leads into chests, so changes through it are kept only when the caller sets that profile.
BattleChest& RequireChest(BattleChestProfile& chests, const Text& slotId) {
    BattleChest* chest = chests.GetBattleChest(slotId);
    if (!chest || chest->chestState == BattleChestState::Empty) throw Error("no chest in " + slotId.Str());
    return *chest;
}

void PayKeys(BattleChestProfile& chests, int count) {
    // Checked first, so that the number of keys can't fall below zero.
    if (count > chests.GetOwnKeyAmt()) throw Error(std::to_string(count) + " keys are needed");
    chests.AddKeys(-count);
}

}  // namespace

void ChestRequests::UnlockBattleChest(const Text& slotId) {
    auto chests = player->Get<BattleChestProfile>();
    BattleChest& chest = RequireChest(chests, slotId);
    // Only a chest that hasn't been started can be unlocked, and only while no other one is
    // counting down.
    if (chest.chestState != BattleChestState::Got || chests.IsAnyOneCountingDown(Seconds()))
        throw Error(slotId.Str() + " can't be unlocked now");
    chest.chestState = BattleChestState::Timing;
    chest.startTime = Seconds();
    player->Set(chests);
}

void ChestRequests::OpenBattleChest(const Text& slotId, bool useKey) {
    auto chests = player->Get<BattleChestProfile>();
    // Takes the chest out and leaves a slot that has just its id. The price and the content below
    // must come from this copy, since the slot no longer knows them. If the keys don't suffice,
    // PayKeys throws before Set, and the player keeps his chest.
    const BattleChest chest = std::exchange(RequireChest(chests, slotId), {slotId});
    if (useKey)
        PayKeys(chests, CfgDataCollection::GetChestCfgData().GetNeedKeyAmt(
                            static_cast<int>(chest.Time2Finish(Seconds()))));
    else
        player->Pay({CostType::diamond, chest.GetAdvancePrice(player->IsVipAt(Seconds()), Seconds())});
    // Comes before the content is given, because setting this older copy later would overwrite
    // what a reward might change in the same profile.
    player->Set(chests);
    ChestContent(*player, chest.chestId, chest.league, "fight").Give();
}

void ChestRequests::PurchaseBattleChestSlot(const Text& slotId) {
    const MiscCfgData& prices = CfgDataCollection::GetMiscCfgData();
    const auto& [first, second] = BattleChestProfile::EXTRA_SLOTS;
    auto chests = player->Get<BattleChestProfile>();
    // The extra slots are sold in order. Without the first, only that one is for sale, at
    // Slot5Price; after it, only the second, at Slot6Price. Who has both passes the next check
    // with the second slot and is stopped by the one after it.
    const bool isFirst = !chests.GetBattleChest(first);
    if (slotId != (isFirst ? first : second)) throw Error(slotId.Str() + " is not for sale");
    if (chests.GetBattleChest(slotId)) throw Error("the player has " + slotId.Str() + " already");
    player->Pay({CostType::diamond, isFirst ? prices.Slot5Price : prices.Slot6Price});
    chests.AddSlot(slotId);
    player->Set(chests);
}

void ChestRequests::ReceiveMapExtraBox(const Text& posId) {
    // The league comes with the box and can differ from the player's present one, which
    // PurchaseSupplyIapChest uses.
    const auto [chestId, league] = WorldMap(*this).TakeBox(posId);
    ChestContent(*player, chestId, league, "fight").Give();
}

void ChestRequests::PurchaseSupplyIapChest(int chestId) {
    const ChestBasicCfgInfo* chest = CfgDataCollection::GetChestCfgData().GetChestBasicCfgInfo(chestId);
    // An existing id is not enough: chests with other tags can't be bought here.
    if (!chest || chest->tag != "iap") throw Error(Format("chest {0} is not for sale", chestId));
    player->Pay(chest->Price());
    ChestContent(*player, chestId, player->League(), "iap").Give();
}
