/*
 * Translates between equipment types and their letters, and turns a piece's index into the
 * strength of its effect. The strength takes two lookups: type and effect number give the effect,
 * then effect, level and place in the level give the value. LoadConfig must run before these
 * lookups, while the letters and the nature check need no table.
 */
#include "game/equipment/EquipmentDataMgr.h"

#include "engine/core/FindOr.h"
#include "engine/data/Format.h"
#include "game/common/DataAsset.h"

using namespace engine;

namespace {

/// The letters are in the order of EquipmentType.
constexpr std::string_view Letters = "AECR";

}  // namespace

void EquipmentDataMgr::LoadConfig() { _equipmentData = FindDataAsset<EquipmentData>("EquipmentData"); }

Text EquipmentDataMgr::GetEquipmentCode(EquipmentType type) {
    const auto place = static_cast<size_t>(type);
    // The cast to size_t makes a negative value huge, so this one comparison covers both ends of
    // the range.
    if (place < Letters.size()) return Letters.substr(place, 1);
    Log::Error(Format("无效装备类型:{0}", type));
    return "";
}

EquipmentType EquipmentDataMgr::FindEquipmentType(std::string_view code) {
    // The length is checked because find would also accept an empty code, at place 0, and a run of
    // letters such as "EC".
    const size_t place = code.size() == 1 ? Letters.find(code) : Letters.npos;
    return place == Letters.npos ? EquipmentType::none : static_cast<EquipmentType>(place);
}

EquipmentType EquipmentDataMgr::GetEquipmentType(const Text& code) {
    const EquipmentType type = FindEquipmentType(code);
    if (type != EquipmentType::none) return type;
    Log::Error("无效装备代号:" + code);
    return EquipmentType::armor;
}

int EquipmentDataMgr::CountOfEffects(EquipmentType type) const {
    const auto effects = _equipmentData->EffectTypeData.find(type);
    return effects == _equipmentData->EffectTypeData.end() ? 0 : static_cast<int>(effects->second.size());
}

EquipmentEffect EquipmentDataMgr::GetEquipmentEffect(EquipmentType type, int effectIdx) const {
    // Effect numbers start at 1, so 0 is logged and gives Null. A type without an entry has a
    // count of 0, so past this check find cannot return end().
    if (effectIdx >= 1 && effectIdx <= CountOfEffects(type))
        return _equipmentData->EffectTypeData.find(type)->second[effectIdx - 1];
    Log::Error(Format("无效参数{0}_{1}", GetEquipmentCode(type), effectIdx));
    return EquipmentEffect::Null;
}

const std::vector<float>& EquipmentDataMgr::ValuesOf(EquipmentType type, int level, int effectIdx) const {
    static const std::vector<float> none;
    const auto levels = _equipmentData->AttrValueData.find(GetEquipmentEffect(type, effectIdx));
    // The comparison with end() must come first, since the rest reads levels->second. Levels start
    // at 1: level 2 is the list at position 1.
    const bool isKnown =
        levels != _equipmentData->AttrValueData.end() && level >= 1 && level <= std::ssize(levels->second);
    return isKnown ? levels->second[level - 1] : none;
}

int EquipmentDataMgr::CountOfLevel(EquipmentType type, int level, int effectIdx) const {
    return static_cast<int>(ValuesOf(type, level, effectIdx).size());
}

float EquipmentDataMgr::GetEquipmentAttrValue(const EquipmentRecordIndexDetail& piece) const {
    const auto& values = ValuesOf(piece.equipType, piece.level, piece.effectIdx);
    // Unlike level and effect number, idxInLevel starts at 0: with three values, 2 gives the last
    // one and 3 gives 0.
    const bool isKnown = piece.idxInLevel >= 0 && piece.idxInLevel < std::ssize(values);
    return isKnown ? values[piece.idxInLevel] : 0;
}

bool EquipmentDataMgr::IsNatureMatch(EquipmentNature equipment, PlaneNature plane) {
    return equipment == EquipmentNature::Commom ||
           // The values of EquipmentNature are those of PlaneNature, after one for all planes.
           static_cast<int>(equipment) == static_cast<int>(plane) + 1;
}

// Pieces with the same effect add up: a value of 5 and a strengthened 5 make 5 + 10 = 15. A piece
// found only in strengthenList adds nothing.
EquipmentDataMgr::Effects EquipmentDataMgr::CalcTotalEffect(const std::vector<Text>& equipmentList,
                                                            const std::vector<Text>& strengthenList) const {
    Effects total;
    for (const Text& index : equipmentList) {
        const auto piece = EquipmentRecordIndexDetail::DissectToDetail(index);
        if (!piece.isValid) continue;
        const float value = GetEquipmentAttrValue(piece);
        const bool isStrengthened = std::ranges::find(strengthenList, index) != strengthenList.end();
        total[GetEquipmentEffect(piece.equipType, piece.effectIdx)] += isStrengthened ? 2 * value : value;
    }
    return total;
}
