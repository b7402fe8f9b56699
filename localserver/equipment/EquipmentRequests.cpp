/*
 * Serves requests to create, reclaim, move, strengthen and exchange what a player has of equipment
 * and parts. A piece travels as its index text; Detail takes that apart into type, level and
 * nature, and Prices() finds the cost for them. Equipment then changes the storage or the plane,
 * and the player pays or is given the amount. A request that can't be met ends in a thrown Error.
 */
#include "localserver/equipment/EquipmentRequests.h"

#include "engine/data/Format.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/equipment/EquipmentDataMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/store/CostHelper.h"
#include "localserver/equipment/Equipment.h"
#include "localserver/equipment/NewEquipment.h"

using namespace engine;

namespace {

using Detail = EquipmentRecordIndexDetail;

const EquipmentSynthesizeMgr& Prices() { return *EquipmentSynthesizeMgr::Inst(); }

}  // namespace

void EquipmentRequests::CreateEquipment(const Text& code, int level) {
    const EquipmentType type = EquipmentDataMgr::FindEquipmentType(code);
    // Cost::None stands for a type and level without a price. The check comes before Pay, so
    // nothing is paid or stored for them.
    const Cost price = Prices().GetPrice(type, level);
    if (price == Cost::None) throw Error(Format("there is no equipment {0}_{1}", code, level));
    player->Pay(price);
    const Text piece = DrawEquipment(type, level);
    Equipment::Store(*player, piece);
    Reply("CreateEquipmentSuccess", Json::Object{{"NewCreatedEquipment", piece}});
}

void EquipmentRequests::ReclaimEquipment(const Text& piece) {
    const Detail detail = Detail::DissectToDetail(piece);
    // Remove fails for a piece that is not in the storage, so it has to come before Give;
    // otherwise an absent piece would still earn its reclaim value.
    Equipment::Remove(*player, piece);
    player->Give(Prices().GetReclaim(detail.equipType, detail.level));
    if (detail.level == static_cast<int>(EquipmentRarity::Epic)) player->Count("ReclEpicCnt", 1);
}

void EquipmentRequests::InstallEquipment(const Text& planeCode, const Text& piece) {
    RequirePlane(planeCode);
    const Detail detail = Detail::DissectToDetail(piece);
    if (!EquipmentDataMgr::IsNatureMatch(detail.nature, PlaneEtcInfoMgr::Inst()->GetPlaneNature(planeCode)))
        throw Error(Format("{0} does not fit plane {1}", piece, planeCode));
    Equipment::Install(*player, planeCode, piece);
    player->Pay(Prices().GetInstallPrice(planeCode, detail.equipType, detail.level));
}

void EquipmentRequests::UninstallEquipment(const Text& planeCode, const Text& piece) {
    const Detail detail = Detail::DissectToDetail(piece);
    Equipment::Uninstall(*player, planeCode, piece);
    player->Pay(Prices().GetUninstalPrice(planeCode, detail.equipType, detail.level));
}

void EquipmentRequests::ExchangeParts(const Text& part) {
    const CostType source = CostHelper::ConvertCostType(part), target = CostHelper::ExchangeTarget(source);
    // Whole division: were ExchangeValue() 10, a player with 37 would receive 3, pay 30 and keep
    // 7. Fewer than 10 give 0 and end in the error below.
    const int received = player->Owned(source) / CostHelper::ExchangeValue();
    if (target == CostType::none || received == 0) throw Error("the player cannot exchange " + part.Str());
    player->Pay({source, received * CostHelper::ExchangeValue()});
    player->Give({target, received});
}

void EquipmentRequests::StrengthenEquipment(const Text& planeCode, const Text& piece, double startTime) {
    const Detail detail = Detail::DissectToDetail(piece);
    const int sustain = Prices().GetStrengthenSustain(detail.equipType, detail.level);
    // A start later than the request is pulled back to it. With madeAt at 5000000, a startTime of
    // 6000 becomes 5000, while 4900 stays.
    Equipment::Strengthen(*player, planeCode, piece, std::min(startTime, madeAt / 1000), sustain);
    const Cost price = Prices().GetStrengthenPrice(detail.equipType, detail.level);
    player->Pay(price);
    if (price.costType == CostType::AX) player->Count("SpendAXCnt", price.costValue);
}
