/*
 * Loads the list of boosts and searches it by type or by id.
 */
#include "game/equipment/PremiumDataMgr.h"

#include "game/common/DataAsset.h"

using namespace engine;

namespace {

// Gives the first match, so the order of the list decides between offers of the same type. The
// pointer leads into the list itself and holds only as long as the list is unchanged.
template <class Value>
const Premium* Find(const std::vector<Premium>& offers, Value value, Value Premium::* field) {
    const auto found = std::ranges::find(offers, value, field);
    return found != offers.end() ? &*found : nullptr;
}

}  // namespace

void PremiumDataMgr::LoadConfig() { _premiumData = FindDataAsset<PremiumData>("PremiumData"); }

std::span<const PremiumType> PremiumDataMgr::DisplayPremiums() {
    using enum PremiumType;
    // Static, because the returned span only refers to the array.
    static constexpr PremiumType shown[] = {Attack, Armor, MissileReload, EnergyRecover, DamageReduce};
    return shown;
}

const Premium* PremiumDataMgr::GetPremium(PremiumType type) const {
    return Find(_premiumData->Premiums, type, &Premium::Type);
}
const Premium* PremiumDataMgr::GetPremium(int id) const {
    return Find(_premiumData->Premiums, id, &Premium::Id);
}
