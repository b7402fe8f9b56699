/*
 * Lists all spare equipment in a fixed order. Refresh reads the records, sorts the dissected
 * pieces and writes them into reused items; it runs when the tab opens, after a piece is taken
 * apart and when the profile changes.
 */
#include "game/equipment/pages/Equipment_Storage.h"

#include "game/common/MessengerName.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentDataMgr.h"

using namespace engine;

namespace {

using Detail = EquipmentRecordIndexDetail;

// The position in the order array: engine is 0, crane is 3. A type that is not in the array gets 4
// and so comes last.
int SortWeight(EquipmentType type) {
    constexpr EquipmentType order[] = {EquipmentType::engine, EquipmentType::armor, EquipmentType::radar,
                                       EquipmentType::crane};
    return static_cast<int>(std::ranges::find(order, type) - order);
}

// Tuples compare from left to right, so the value decides only between pieces of the same type,
// level and effect.
auto SortKey(const Detail& piece) {
    return std::tuple(SortWeight(piece.equipType), piece.level, piece.effectIdx,
                      EquipmentDataMgr::Inst()->GetEquipmentAttrValue(piece));
}

}  // namespace

void Equipment_StorageModel::Refresh() {
    std::vector<Detail> pieces;
    std::ranges::transform(EquipRecordMgr::Inst()->SpareEquipList(), std::back_inserter(pieces),
                           &Detail::DissectToDetail);
    // Stable, so equal pieces keep the order of the records and don't swap places on a refresh.
    std::ranges::stable_sort(pieces, {}, SortKey);
    int count = 0;
    for (const Detail& piece : pieces)
        UIBinding::UIBindingHelper::GetItem(count++, OwnEquipItemList)->SetUp(piece.fullIdx, piece);
    // With 5 items and 3 pieces, items 3 and 4 are hidden.
    for (int i = count; i < OwnEquipItemList.Count(); ++i) OwnEquipItemList.GetItem(i)->DeActive();
    IsEmpty = pieces.empty();
}

void Equipment_Storage::OnBringIn() {
    StandardModel()->Refresh();
    Listen(MessengerName::MSG_ReclaimEquipmentSuccess, &Equipment_StorageModel::Refresh);
    Listen(MessengerName::MSG_UserProfileUpdate, &Equipment_StorageModel::Refresh);
}
