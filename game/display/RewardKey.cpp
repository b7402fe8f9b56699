/*
 * Splits reward keys and equipment codes into fields, with defaults for what a short one leaves
 * out.
 */
#include "game/display/RewardKey.h"

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "game/equipment/EquipmentDataMgr.h"

using namespace engine;

RewardKey::RewardKey(const Text& key) {
    auto fields = Split(key, '-');
    // Padding to three keeps the indexing below in range for "VIP-3".
    fields.resize(std::max<size_t>(fields.size(), 3), "");
    kind = fields[0], choice = fields[1], code = fields[2];
}

RewardKey::Piece::Piece(const Text& text) {
    const auto parts = Split(text, '_');
    type = EquipmentDataMgr::FindEquipmentType(parts[0]);
    if (parts.size() > 1) level = ReadNumber<int>(parts[1]).value_or(0);
}
