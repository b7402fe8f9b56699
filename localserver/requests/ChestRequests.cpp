/*
 * Takes battle chests from their slots through countdown to opening, and gives out those from the
 * map and the store. Unlocking and opening read the player's record into a profile, change the
 * chest in it and write the whole profile back. The other methods work on the player's values
 * directly. Checks come before payment, and payment before the content is given.
 */
#include "localserver/requests/ChestRequests.h"

#include <cmath>

#include "game/chests/BattleChestProfile.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "localserver/ChestContent.h"

using namespace engine;

namespace {

constexpr const char* Record = "BattleChest";

BattleChestProfile Read(const Player& player) {
    BattleChestProfile chests;
    chests.LoadProfile(player[Record].Write());
    return chests;
}

// An unknown slot and an empty one are refused alike. The reference points to the chest of the
// given profile: what is changed through it is what WriteProfile writes, and the profile must
// outlive it.
BattleChest& RequireChest(BattleChestProfile& chests, const Text& slotId) {
    BattleChest* chest = chests.GetBattleChest(slotId);
    if (!chest || chest->chestState == BattleChestState::Empty) throw Error("no chest in " + slotId.Str());
    return *chest;
}

}  // namespace

void ChestRequests::UnlockBattleChest(const Text& slotId) {
    BattleChestProfile chests = Read(*player);
    BattleChest& chest = RequireChest(chests, slotId);
    // One countdown runs at a time, so a chest that waits is refused while another is timing, as
    // is one that is already timing itself.
    if (chest.chestState != BattleChestState::Got || chests.IsAnyOneCountingDown())
        throw Error(slotId.Str() + " can't be unlocked now");
    chest.chestState = BattleChestState::Timing;
    // Whole seconds that have passed: 12999 ms give 12 here, where Seconds() would give 13.
    chest.startTime = std::floor(madeAt / 1000);
    player->Set(Record, chests.WriteProfile());
}

void ChestRequests::OpenBattleChest(const Text& slotId, bool useKey) {
    BattleChestProfile chests = Read(*player);
    BattleChest& chest = RequireChest(chests, slotId);
    // Reckoned from the time left, so this must come before the chest is reset. Without keys the
    // need is 0, and diamonds pay below.
    const int keys =
        useKey ? CfgDataCollection::GetChestCfgData().GetNeedKeyAmt(static_cast<int>(chest.Time2Finish()))
               : 0;
    if (keys > chests.GetOwnKeyAmt()) throw Error("not enough keys for " + slotId.Str());
    if (!useKey) player->Pay({CostType::diamond, chests.GetAdvancePrice(slotId)});
    ChestContent(*player, chest.chestId, chest.league, "fight").Give();
    // Only the slot's id is kept. The content and the price need the chest's type, league and
    // time, so both come before this.
    chest = {slotId};
    player->Set(Record, chests.WriteProfile());
    // The profile still has the old number of keys, so the new one is set after the whole record;
    // the other way round, writing the record would bring back the old number. With 5 keys and 2
    // needed, 3 remain.
    player->Set(Record, "kc", chests.GetOwnKeyAmt() - keys);
}

void ChestRequests::PurchaseBattleChestSlot(const Text& slotId) {
    const MiscCfgData& prices = CfgDataCollection::GetMiscCfgData();
    const bool isFirst = slotId == BattleChestProfile::EXTRA_SLOTS[0];
    if (!isFirst && slotId != BattleChestProfile::EXTRA_SLOTS[1])
        throw Error(slotId.Str() + " is not for sale");
    if ((*player)[Record]["slots"].Contains(slotId)) throw Error(slotId.Str() + " is his already");
    player->Pay({CostType::diamond, isFirst ? prices.Slot5Price : prices.Slot6Price});
    Json slots = (*player)[Record]["slots"];
    // The entry itself marks the slot as bought: the check above finds it and refuses a second
    // purchase. It starts without a chest.
    slots.Set(slotId, Json::Object{{"st", static_cast<int>(BattleChestState::Empty)}});
    player->Set(Record, "slots", std::move(slots));
}

void ChestRequests::ReceiveMapExtraBox(const Text& posId) {
    Json boxes = (*player)["MapStatus"]["box"];
    const Json box = boxes[posId];
    // The chest's values are read before this, as its entry is gone afterwards. Whether something
    // was removed tells whether there was a chest, so nothing is given for an empty place.
    if (!boxes.Remove(posId)) throw Error("no chest at " + posId.Str());
    ChestContent(*player, DataUtil::TryGetInt(box, "box", 0), DataUtil::TryGetInt(box, "lg", 0), "fight")
        .Give();
    player->Set("MapStatus", "box", std::move(boxes));
}

void ChestRequests::PurchaseSupplyIapChest(int chestId) {
    const ChestBasicCfgInfo* chest = CfgDataCollection::GetChestCfgData().GetChestBasicCfgInfo(chestId);
    // Only chests with this tag are sold here, so a request can't buy one that is won in battles.
    if (!chest || chest->tag != "iap") throw Error(Format("chest {0} is not for sale", chestId));
    player->Pay(chest->Price());
    // The rank that the current medals give takes the place of the league that a battle chest
    // carries; without medals it is that of 0.
    const int medals = DataUtil::TryGetInt((*player)["MedalRecord"]["cur"], "T", 0);
    ChestContent(*player, chestId, CfgDataCollection::GetRankEtcCfgData().GetRank(medals), "iap").Give();
}
