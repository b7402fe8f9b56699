/*
 * Keeps the player's battle chests by slot and moves them from Empty through Got to Timing.
 * LoadProfile replaces the whole state with the record, SimulateGenerateBattleChest fills a free
 * slot, and UnlockChest starts its clock. OpenChest and UnlockSlot merely send requests and leave
 * the slot's state as it is. Flags on the device, kept apart from the record, remember which slots
 * still owe the player an arrival animation.
 */
#include "game/chests/BattleChestProfile.h"

#include "game/common/SGData.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"
#include "game/store/VipProfile.h"

using namespace engine;

namespace {

/// The key of a flag on the device: 0 for an empty slot, so that the next chest there arrives with an
/// animation, and -1 after that.
Text ArrivalFlag(const Text& slotId) { return "btSt_" + slotId; }

void ExpectArrival(const Text& slotId) { SGData::Put(ArrivalFlag(slotId), 0, SGData::DataScope::Game); }

}  // namespace

void BattleChestProfile::Fields(RecordFields& record) {
    record("nd", _nextChestOrdId)("kc", _ownKeyAmt)("ep", _extraAddUpProb)("slots", _chests);
    // BattleChest::Fields leaves the slot's id out, so it is restored from the key of the map.
    for (auto& [slotId, chest] : _chests) chest.slotId = slotId;
}

void BattleChestProfile::LoadProfile(const Text& json) {
    *this = ReadRecord<BattleChestProfile>(json);
    for (const auto& [slotId, chest] : _chests)
        if (chest.chestState == BattleChestState::Empty) ExpectArrival(slotId);
    // The record may lack a fixed slot. Its flag is set only when the device has none, so a flag
    // that is there keeps its value.
    for (const char* slotId : FIXED_SLOTS)
        if (!_chests.contains(slotId) && !SGData::HasKey(ArrivalFlag(slotId), SGData::DataScope::Game))
            ExpectArrival(slotId);
}

int BattleChestProfile::SlotCount() const {
    const int owned = static_cast<int>(std::size(FIXED_SLOTS));
    // With s5 owned the page has 6 slots. Before that it has 5: the four fixed ones, and one for
    // sale.
    return _chests.contains(EXTRA_SLOTS[0]) ? owned + 2 : owned + 1;
}

std::vector<Text> BattleChestProfile::GetAllSlots() const {
    std::vector<Text> slots(std::begin(FIXED_SLOTS), std::end(FIXED_SLOTS));
    for (const char* slotId : EXTRA_SLOTS)
        if (_chests.contains(slotId)) slots.emplace_back(slotId);
    return slots;
}

BattleChest* BattleChestProfile::GetBattleChest(const Text& slotId) {
    if (const auto chest = _chests.find(slotId); chest != _chests.end()) return &chest->second;
    if (std::ranges::find(FIXED_SLOTS, slotId) == std::end(FIXED_SLOTS)) return nullptr;
    // A fixed slot that the record lacked is created empty on first use, so null is returned only
    // for ids that are neither fixed nor in the map.
    BattleChest& chest = _chests[slotId];
    chest.slotId = slotId;
    return &chest;
}

bool BattleChestProfile::IsAnyOneCountingDown(double now) const {
    return std::ranges::any_of(_chests, [=](const auto& slot) { return slot.second.IsCountingDown(now); });
}

int BattleChestProfile::CountReady() const {
    return static_cast<int>(
        std::ranges::count_if(_chests, [](const auto& slot) { return slot.second.CanOpen(); }));
}

int BattleChestProfile::CountWaiting() const {
    return static_cast<int>(std::ranges::count_if(
        _chests, [](const auto& slot) { return slot.second.chestState == BattleChestState::Got; }));
}

bool BattleChestProfile::TakeArrival(const Text& slotId) {
    constexpr int Seen = -1;
    const Text flag = ArrivalFlag(slotId);
    // A missing flag counts as seen. The slot's state is not looked at, so a call while the slot
    // is still empty uses the answer up.
    if (SGData::GetInt(flag, Seen, SGData::DataScope::Game) == Seen) return false;
    SGData::Put(flag, Seen, SGData::DataScope::Game);
    return true;
}

int BattleChestProfile::GetAdvancePrice(const Text& slotId) {
    const BattleChest* chest = GetBattleChest(slotId);
    return chest ? chest->GetAdvancePrice(ProfileMgr::VipProfile().IsVip()) : 0;
}

bool BattleChestProfile::UnlockChest(const Text& slotId) {
    BattleChest* chest = GetBattleChest(slotId);
    // A chest whose time is up but which is still unopened is no longer counting down, so it does
    // not block the next one.
    if (!chest || chest->chestState != BattleChestState::Got || IsAnyOneCountingDown()) return false;
    chest->chestState = BattleChestState::Timing;
    chest->startTime = TimeManager::InstAC()->ServerTimestamp();
    chest->sustain = CfgDataCollection::GetChestCfgData().GetUnlockSustain(chest->chestId);
    Client::Request("UnlockBattleChest", {slotId});
    return true;
}

void BattleChestProfile::OpenChest(const Text& slotId, bool useKey) {
    const BattleChest* chest = GetBattleChest(slotId);
    if (chest && chest->chestState != BattleChestState::Empty)
        Client::Request("OpenBattleChest", {slotId, useKey});
}

bool BattleChestProfile::UnlockSlot(const Text& slotId) {
    return Client::Request("PurchaseBattleChestSlot", {slotId});
}

BattleChest* BattleChestProfile::SimulateGenerateBattleChest(int leagueLevel, int randomValue,
                                                             std::string_view battleTag) {
    const ChestCfgData& kinds = CfgDataCollection::GetChestCfgData();
    // The chest is drawn only once a free slot is found. With all slots taken, neither the miss
    // counters nor _nextChestOrdId change.
    for (const Text& slotId : GetAllSlots()) {
        BattleChest& chest = *GetBattleChest(slotId);
        if (chest.chestState != BattleChestState::Empty) continue;
        const int chestId = kinds.CalcBattleChestId(randomValue, _extraAddUpProb, battleTag);
        // The values follow the order of BattleChest's fields. The start time stays 0 until
        // UnlockChest sets it.
        chest = {slotId, leagueLevel, chestId, BattleChestState::Got, 0, kinds.GetUnlockSustain(chestId)};
        ++_nextChestOrdId;
        return &chest;
    }
    return nullptr;
}
