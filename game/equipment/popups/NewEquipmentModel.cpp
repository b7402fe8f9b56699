/*
 * Fills one model in two stages: ShowKind lists the effects a type can have with their range of
 * values, and ShowPiece shows a finished piece, its effect and what it does for the current plane.
 * IsBuy tells the stages apart. ShowPiece stores the index that OnTapRecycle later uses up.
 */
#include "game/equipment/popups/NewEquipmentModel.h"

#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentDataMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/PlaneStrength.h"

using namespace engine;

using Detail = EquipmentRecordIndexDetail;

namespace {

/// The plane's value with this piece, and the part of it that comes from the piece.
Text DescribeGain(const Text& planeCode, const Detail& piece, EquipmentEffect effect) {
    const PlaneAttrType type = PlaneAttrCalc::EquipmentEffectToPlaneAttrType(effect);
    PlaneAttrCalc plane = PlaneStrength::Armed(planeCode, type);
    // The baseline is the plane refitted with a detail that has only its type, so that the gain is
    // the piece's whole contribution and not its lead over what is fitted now. Values of 100
    // without and 130 with it read as 130 and +30.
    PlaneStrength::Refit(plane, planeCode, {.equipType = piece.equipType});
    const float without = plane.GetAttr(type);
    PlaneStrength::Refit(plane, planeCode, piece);
    const float with = plane.GetAttr(type);
    return Format("{0} <color=#8FEBA8>+{1}</color>", UIDataUtils::FormatAttr(type, with),
                  UIDataUtils::FormatAttr(type, with - without));
}

}  // namespace

void NewEquipmentModel::ShowKind(EquipmentType type, int level) {
    Kind = LocalizeUtils::GetEquipmentName(type, level);
    Sketch = UIDataUtils::GetEquipmentSketchIcon(type);
    TabIcon = UIDataUtils::GetEquipmentBgSprite1(level);
    IsBuy = true;

    const EquipmentDataMgr& data = *EquipmentDataMgr::Inst();
    Detail piece{.equipType = type, .level = level};
    Chances.Fill(data.CountOfEffects(type), [&](NameValueItem& chance, int i) {
        // Effects are numbered from 1 and rows from 0, so row 0 shows effect 1. RuleOut in the
        // page that creates equipment counts on this order.
        piece.effectIdx = i + 1;
        piece.idxInLevel = 0;
        const Text least = LocalizeUtils::GetEquipmentEffectValue(piece);
        // The range is read from the first and last entry of the level, for example 0 and 4 when
        // there are 5. This relies on the entries being ordered by value. Since all rows share the
        // same detail, idxInLevel has to be set anew for both ends.
        piece.idxInLevel = data.CountOfLevel(type, piece.level, piece.effectIdx) - 1;
        const Text most = LocalizeUtils::GetEquipmentEffectValue(piece);
        const EquipmentEffect effect = data.GetEquipmentEffect(type, piece.effectIdx);
        chance.SetUp(LocalizeUtils::GetEquipmentEffect(effect), least + " … " + most, true);
    });
}

void NewEquipmentModel::ShowPiece(const Text& index) {
    equipIdx = index;
    const Detail piece = Detail::DissectToDetail(index);
    Icon = UIDataUtils::GetEquipmentIcon(piece);
    IconScale = 0.75f * Vector3::One;
    TabIcon = UIDataUtils::GetEquipmentBgSprite1(piece.level);
    // The page that creates equipment also reads this flag to choose the sound for an Epic piece,
    // so it has to keep that meaning.
    NatureIconActive = piece.level == static_cast<int>(EquipmentRarity::Epic);
    NatureIcon = UIDataUtils::GetEquipmentNatureIcon(piece.nature);
    Name = LocalizeUtils::GetEquipmentName(piece);
    Tip = LocalizeUtils::GetEquipmentIntro(piece);
    ShowEffect(piece);
    const Cost gain = EquipmentSynthesizeMgr::Inst()->GetReclaim(piece.equipType, piece.level);
    RecycleIcon = UIDataUtils::GetCostSprite(gain.costType);
    RecycleValue = gain.costValue;
    IsBuy = false;
}

void NewEquipmentModel::ShowEffect(const Detail& piece) {
    const EquipmentEffect effect =
        EquipmentDataMgr::Inst()->GetEquipmentEffect(piece.equipType, piece.effectIdx);
    const Text value = " " + LocalizeUtils::GetEquipmentEffectValue(piece);
    UIBinding::UIBindingHelper::GetItem(0, AttrItemList)
        ->SetUp(LocalizeUtils::GetEquipmentEffect(effect), value, true);

    const Text plane = Han::Inst()->CurrentPlaneCode();
    // True only when the player owns the current plane and the natures match. The gain is worked
    // out in either case, and this flag is handed to the row along with it.
    const bool fits =
        PlaneRecordMgr::Inst()->IsPlaneOwned(plane) &&
        EquipmentDataMgr::IsNatureMatch(piece.nature, PlaneEtcInfoMgr::Inst()->GetPlaneNature(plane));
    const Text name = LanguageManager::GetValue("OnYourPlane", LocalizeUtils::GetPlaneFullName(plane));
    UIBinding::UIBindingHelper::GetItem(1, AttrItemList)
        ->SetUp(name, DescribeGain(plane, piece, effect), fits);
}

void NewEquipmentModel::OnTapRecycle() {
    // The index is emptied before the piece is taken apart, so a second tap finds nothing to
    // reclaim and just closes the page.
    if (const Text piece = std::exchange(equipIdx, ""); !piece.IsEmpty()) {
        EquipRecordMgr::Inst()->ReclaimEquipment(piece);
        Messenger::Broadcast(MessengerName::MSG_ReclaimEquipmentSuccess);
    }
    OnTapClose();
}
