/*
 * Draws random equipment and modules. Range leaves out its upper bound, hence the + 1 wherever the
 * last value may be drawn too.
 */
#include "localserver/equipment/NewEquipment.h"

#include "engine/data/Format.h"
#include "engine/maths/Random.h"
#include "game/equipment/EquipmentDataMgr.h"

using namespace engine;

Text DrawEquipment(EquipmentType type, int level) {
    const EquipmentDataMgr& data = *EquipmentDataMgr::Inst();
    Random& random = Random::Shared();
    const int effect = random.Range(1, data.CountOfEffects(type) + 1);
    // The effect is drawn first because the number of strengths depends on it; 4 strengths give 0
    // to 3.
    const int strength = random.Range(0, data.CountOfLevel(type, level, effect));
    // Only the best pieces can be for planes of one nature.
    const bool isEpic = level == static_cast<int>(EquipmentRarity::Epic);
    const int nature = isEpic ? random.Range(0, static_cast<int>(EquipmentNature::Blance) + 1) : 0;
    // Strength stands before effect here: level 3, strength 2, effect 5 and nature 0 end in
    // _3_2_5_0.
    return Format("{0}_{1}_{2}_{3}_{4}", EquipmentDataMgr::GetEquipmentCode(type), level, strength, effect,
                  nature);
}

CostType DrawModule() {
    return static_cast<CostType>(
        Random::Shared().Range(static_cast<int>(CostType::P1), static_cast<int>(CostType::P6) + 1));
}
