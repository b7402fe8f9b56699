/*
 * Keeps one period for each type of boost, although records and purchases name offers by id;
 * PremiumDataMgr translates between them. Time left is measured on the server's clock. A battle
 * works with a snapshot, so boosts that start or end later don't change it.
 */
#include "game/equipment/PremiumRecordMgr.h"

#include "engine/core/FindOr.h"
#include "engine/reflect/ClassInfo.h"
#include "game/common/DataUtil.h"
#include "game/common/ValueConversion.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

void PremiumRecordMgr::LoadPremiumRecord(const Text& json) {
    _periods.clear();
    const Json record = DataUtil::ParseRecord(json);
    // Ids that are not offered are skipped. When two ids have the same type, the later entry
    // replaces the earlier one.
    for (const auto& [id, period] : record.Members())
        if (const Premium* offer = PremiumDataMgr::Inst()->GetPremium(NumberIn<int>(id)))
            _periods[offer->Type] = PremiumPeriod::Parse(period.ToText());
}

float PremiumRecordMgr::GetTimeLeft(PremiumType type) const {
    // A type without an entry gets an empty period, which has no time left.
    return static_cast<float>(FindOr(_periods, type, {}).TimeLeft(TimeManager::InstAC()->ServerTime()));
}

void PremiumRecordMgr::PurchasePremium(int id) {
    const Premium* offer = PremiumDataMgr::Inst()->GetPremium(id);
    if (!offer) return;
    // The local period changes at once, without waiting for an answer to the request.
    _periods[offer->Type].Prolong(offer->Time, TimeManager::InstAC()->ServerTime());
    Client::Request("PurchasePremium", {id});
}

const PremiumSnapshot& PremiumRecordMgr::TakeSnapshoot() {
    _isSnapshotTaken = true;
    _snapshot.ActivePremiums.clear();
    for (const EnumValue& type : EnumInfo::Of(typeid(PremiumType))->values)
        if (IsActive(static_cast<PremiumType>(type.value)))
            _snapshot.ActivePremiums.push_back(static_cast<PremiumType>(type.value));
    return _snapshot;
}

// Without an earlier snapshot, the first call takes one, and later calls return the same.
const PremiumSnapshot& PremiumRecordMgr::Snapshot() { return _isSnapshotTaken ? _snapshot : TakeSnapshoot(); }
