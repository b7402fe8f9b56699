/*
 * Keeps the indices of pieces in two places, a list for each plane and one for the storage, and
 * moves them between the two. The lists hold only texts, so type, level and nature are parsed from
 * an index whenever they are needed. Installing, uninstalling and reclaiming change the lists at
 * once and then send the request, without waiting for an answer. Strengthening is not in the
 * lists: it is a running timer in TimingMgr. Broadcasts come after the change, so that listeners
 * who query the lists find the new state.
 */
#include "game/equipment/EquipRecordMgr.h"

#include "engine/core/FindOr.h"
#include "game/common/DataUtil.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipmentDataMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/TimingMgr.h"
#include "game/player/net/Client.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

using Detail = EquipmentRecordIndexDetail;
using Pieces = EquipRecordMgr::Pieces;

/// The order in which the hangar lists them.
constexpr EquipmentType Types[] = {EquipmentType::engine, EquipmentType::armor, EquipmentType::radar,
                                   EquipmentType::crane};

Pieces ReadPieces(const Json& list) {
    Pieces pieces;
    for (const Json& piece : list.Items())
        if (Detail::DissectToDetail(piece.ToText()).isValid) pieces.push_back(piece.ToText());
    return pieces;
}

// The type is captured by value because the returned predicate is used after this call has ended.
auto IsOf(EquipmentType type) {
    return [type](const Text& piece) { return Detail::DissectToDetail(piece).equipType == type; };
}

// Erases only the first equal entry, so a second piece with the same index stays. The result tells
// callers whether there was anything to move.
bool Remove(Pieces& pieces, const Text& piece) {
    const auto found = std::ranges::find(pieces, piece);
    if (found == pieces.end()) return false;
    pieces.erase(found);
    return true;
}

/// Tells the hangar to show the pod of this piece below the plane.
void TellOfPod(const Text& planeCode, const Text& piece) {
    if (IsOf(EquipmentType::crane)(piece))
        Messenger::Broadcast(MessengerName::MSG_SwitchPodInMenu, planeCode);
}

}  // namespace

// Replaces what was loaded before. A plane whose value is not a list is logged and gets no entry,
// while the other planes are still read.
void EquipRecordMgr::LoadActiveEquipmentsRecord(const Text& txtRecord) {
    _activeEquipments.clear();
    const Json record = DataUtil::ParseRecord(txtRecord);
    for (const auto& [plane, pieces] : record.Members())
        if (pieces.Is<Json::List>())
            _activeEquipments[plane] = ReadPieces(pieces);
        else
            Log::Error("已激活装备,数据错误:" + pieces.ToText());
}

void EquipRecordMgr::LoadSpareSlotRecord(const Text& txtRecord) {
    _spareEquipList = ReadPieces(DataUtil::ParseRecord(txtRecord));
}

Pieces EquipRecordMgr::GetSpareEquipList(EquipmentType type) const {
    Pieces pieces;
    std::ranges::copy_if(_spareEquipList, std::back_inserter(pieces), IsOf(type));
    return pieces;
}

bool EquipRecordMgr::IsStorageFull() const {
    return std::ssize(_spareEquipList) >= CfgDataCollection::GetMiscCfgData().EquipRepMaxVolume;
}

// Uses find so that asking about an unknown plane adds no entry. The static empty list gives the
// returned reference something that outlives the call.
const Pieces& EquipRecordMgr::GetAllActiveEquipments(const Text& planeCode) const {
    static const Pieces none;
    const auto found = _activeEquipments.find(planeCode);
    return found != _activeEquipments.end() ? found->second : none;
}

Text EquipRecordMgr::GetActiveEquipment(const Text& planeCode, EquipmentType type) const {
    const Pieces& pieces = GetAllActiveEquipments(planeCode);
    const auto found = std::ranges::find_if(pieces, IsOf(type));
    return found != pieces.end() ? *found : nullptr;
}

Pieces EquipRecordMgr::GetAllStrengthenEquipments(const Text& planeCode) const {
    Pieces pieces;
    for (const Text& piece : GetAllActiveEquipments(planeCode))
        if (IsEquipInStrengthen(planeCode, piece)) pieces.push_back(piece);
    return pieces;
}

bool EquipRecordMgr::IsEquipInStrengthen(const Text& planeCode, const Text& equipIdx) const {
    double timeRemain = 0;
    return IsEquipInStrengthen(planeCode, equipIdx, timeRemain);
}

bool EquipRecordMgr::IsEquipInStrengthen(const Text& planeCode, const Text& equipIdx,
                                         double& timeRemain) const {
    return TimingMgr::Inst()->IsTiming(GetStrengthenTimingKey(planeCode, equipIdx), timeRemain);
}

// Starting, stopping and querying must share this key, or a running timer would not be found. For
// plane C01 and piece E_1_0_1_0 it is Equip_C01_E_1_0_1_0.
Text EquipRecordMgr::GetStrengthenTimingKey(const Text& planeCode, const Text& equipIdx) {
    return "Equip_" + planeCode + "_" + equipIdx;
}

bool EquipRecordMgr::IsEnoughResToCreateEquipment(EquipmentType type) const {
    return std::ranges::any_of(std::array{1, 2, 3}, [type](int level) {
        return CostHelper::IsMoneyEnough(EquipmentSynthesizeMgr::Inst()->GetPrice(type, level));
    });
}

// The order of Types decides: with money for a radar and a crane, but not for an engine or armour,
// the result is radar.
EquipmentType EquipRecordMgr::EnoughResToCreateEquipment() const {
    const auto* found = std::ranges::find_if(
        Types, [this](EquipmentType type) { return IsEnoughResToCreateEquipment(type); });
    return found != std::end(Types) ? *found : EquipmentType::none;
}

// Counts types, not pieces: a type counts once if its place is empty and some stored piece of it
// fits the plane's nature. With the radar and crane places empty and two fitting radars as the
// whole storage, the result is 1. A plane that is not owned gives 0.
int EquipRecordMgr::HasUnusedEquipmentForPlane(const Text& planeCode) const {
    if (!PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode)) return 0;
    const PlaneNature nature = PlaneEtcInfoMgr::Inst()->GetPlaneNature(planeCode);
    const auto fits = [nature](const Text& piece) {
        return EquipmentDataMgr::IsNatureMatch(Detail::DissectToDetail(piece).nature, nature);
    };
    return static_cast<int>(std::ranges::count_if(Types, [&](EquipmentType type) {
        return GetActiveEquipment(planeCode, type).IsNone() &&
               std::ranges::any_of(GetSpareEquipList(type), fits);
    }));
}

void EquipRecordMgr::CreateEquipment(EquipmentType type, int level) {
    Client::Request("CreateEquipment", {EquipmentDataMgr::GetEquipmentCode(type), level});
}

bool EquipRecordMgr::Store(const Text& planeCode, const Text& equipIdx) {
    if (!Remove(_activeEquipments[planeCode], equipIdx)) return false;
    _spareEquipList.push_back(equipIdx);
    // The key names plane and piece, so if the timer ran on, putting the piece back into this
    // plane would find it still strengthened.
    TimingMgr::Inst()->StopTiming(GetStrengthenTimingKey(planeCode, equipIdx));
    return true;
}

void EquipRecordMgr::InstallEquipment(const Text& planeCode, const Text& equipIdx) {
    Remove(_spareEquipList, equipIdx);
    // This lookup must precede push_back: afterwards, an empty place would yield the new piece
    // itself, and Store would move it to the storage. The text is held by value because Store
    // erases the entry from the plane's list.
    const Text replaced = GetActiveEquipment(planeCode, Detail::DissectToDetail(equipIdx).equipType);
    if (!replaced.IsNone()) Store(planeCode, replaced);
    _activeEquipments[planeCode].push_back(equipIdx);
    Client::Request("InstallEquipment", {planeCode, equipIdx});
    Messenger::Broadcast(MessengerName::MSG_InstallEquipmentSuccess);
    TellOfPod(planeCode, equipIdx);
}

void EquipRecordMgr::UninstallEquipment(const Text& planeCode, const Text& equipIdx) {
    if (!Store(planeCode, equipIdx)) return;
    Client::Request("UninstallEquipment", {planeCode, equipIdx});
    Messenger::Broadcast(MessengerName::MSG_UninstallEquipmentSuccess);
    TellOfPod(planeCode, equipIdx);
}

void EquipRecordMgr::StrengthenEquipment(const Text& planeCode, const Text& equipIdx) {
    const Detail piece = Detail::DissectToDetail(equipIdx);
    Client::Request("StrengthenEquipment", {planeCode, equipIdx, TimeManager::InstAC()->ServerTime()});
    // The piece counts as strengthened for as long as this timer runs; its type and level set the
    // duration.
    TimingMgr::Inst()->StartTiming(
        GetStrengthenTimingKey(planeCode, equipIdx),
        EquipmentSynthesizeMgr::Inst()->GetStrengthenSustain(piece.equipType, piece.level));
    Messenger::Broadcast(MessengerName::MSG_StrengthenEquipmentSuccess);
}

bool EquipRecordMgr::ReclaimEquipment(const Text& equipmentIdx) {
    // Removal comes first, so a piece that is not in the storage brings no money, no count and no
    // request.
    if (!Remove(_spareEquipList, equipmentIdx)) return false;
    const Detail piece = Detail::DissectToDetail(equipmentIdx);
    const Cost gain = EquipmentSynthesizeMgr::Inst()->GetReclaim(piece.equipType, piece.level);
    CostHelper::IncreaseMoney({gain});
    if (piece.level == 3) ++ProfileMgr::BattleRecordProfile().ReclEpicCnt;
    Client::Request("ReclaimEquipment", {equipmentIdx});
    TipsMar::Create(LanguageManager::GetValue("YouGotThe", LocalizeUtils::GetCostTypeName(gain.costType)),
                    UIDataUtils::GREEN_TXT_COLOR);
    return true;
}
