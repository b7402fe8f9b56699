#include "localserver/equipment/EquipmentRequests.h"

#include "engine/data/Format.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentDataMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/store/CostHelper.h"
#include "localserver/equipment/NewEquipment.h"

using namespace engine;

namespace {

using Detail = EquipmentRecordIndexDetail;

const EquipmentSynthesizeMgr& Prices() { return *EquipmentSynthesizeMgr::Inst(); }

/// The list without this piece; an error when it is not there.
Json Without(const Json& pieces, const Text& piece) {
    Json::List rest = pieces.Items();
    const auto found = std::ranges::find(rest, Json(piece));
    if (found == rest.end()) throw Error("the player has no equipment " + piece.Str());
    rest.erase(found);
    return rest;
}

Json With(Json pieces, const Text& piece) {
    pieces.Append(piece);
    return pieces;
}

}  // namespace

void EquipmentRequests::CreateEquipment(const Text& code, int level) {
    const EquipmentType type = EquipmentDataMgr::FindEquipmentType(code);
    const Cost price = Prices().GetPrice(type, level);
    if (price == Cost::None) throw Error(Format("there is no equipment {0}_{1}", code, level));
    player->Pay(price);
    const Text piece = DrawEquipment(type, level);
    player->Set("SpareEquipment", With((*player)["SpareEquipment"], piece));
    Reply("CreateEquipmentSuccess", Json::Object{{"NewCreatedEquipment", piece}});
}

void EquipmentRequests::ReclaimEquipment(const Text& piece) {
    const Detail detail = Detail::DissectToDetail(piece);
    player->Set("SpareEquipment", Without((*player)["SpareEquipment"], piece));
    player->Give(Prices().GetReclaim(detail.equipType, detail.level));
    if (detail.level == static_cast<int>(EquipmentRarity::Epic)) player->Count("ReclEpicCnt", 1);
}

void EquipmentRequests::InstallEquipment(const Text& planeCode, const Text& piece) {
    RequirePlane(planeCode);
    const Detail detail = Detail::DissectToDetail(piece);
    if (!EquipmentDataMgr::IsNatureMatch(detail.nature, PlaneEtcInfoMgr::Inst()->GetPlaneNature(planeCode)))
        throw Error(Format("{0} does not fit plane {1}", piece, planeCode));
    player->Set("SpareEquipment", Without((*player)["SpareEquipment"], piece));
    player->Pay(Prices().GetInstallPrice(planeCode, detail.equipType, detail.level));
    const Json installed = (*player)["Equipment"][planeCode];
    for (const Json& other : installed.Items())
        if (Detail::DissectToDetail(other.ToText()).equipType == detail.equipType)
            Store(planeCode, other.ToText());
    player->Set("Equipment", planeCode, With((*player)["Equipment"][planeCode], piece));
}

void EquipmentRequests::UninstallEquipment(const Text& planeCode, const Text& piece) {
    const Detail detail = Detail::DissectToDetail(piece);
    Store(planeCode, piece);
    player->Pay(Prices().GetUninstalPrice(planeCode, detail.equipType, detail.level));
}

void EquipmentRequests::Store(const Text& planeCode, const Text& piece) {
    player->Set("Equipment", planeCode, Without((*player)["Equipment"][planeCode], piece));
    player->Set("SpareEquipment", With((*player)["SpareEquipment"], piece));
    Json timings = (*player)["Timing"];
    if (timings.Remove(EquipRecordMgr::GetStrengthenTimingKey(planeCode, piece)))
        player->Set("Timing", std::move(timings));
}

void EquipmentRequests::ExchangeParts(const Text& part) {
    const CostType source = CostHelper::ConvertCostType(part), target = CostHelper::ExchangeTarget(source);
    const int received = player->Owned(source) / CostHelper::ExchangeValue();
    if (target == CostType::none || received == 0) throw Error("the player cannot exchange " + part.Str());
    player->Pay({source, received * CostHelper::ExchangeValue()});
    player->Give({target, received});
}

void EquipmentRequests::StrengthenEquipment(const Text& planeCode, const Text& piece, double startTime) {
    Without((*player)["Equipment"][planeCode], piece);
    const Detail detail = Detail::DissectToDetail(piece);
    const Cost price = Prices().GetStrengthenPrice(detail.equipType, detail.level);
    player->Pay(price);
    if (price.costType == CostType::AX) player->Count("SpendAXCnt", price.costValue);
    const int sustain = Prices().GetStrengthenSustain(detail.equipType, detail.level);
    player->Set("Timing", EquipRecordMgr::GetStrengthenTimingKey(planeCode, piece),
                Json::Object{{"s", std::min(startTime, madeAt / 1000)}, {"t", sustain}});
}
